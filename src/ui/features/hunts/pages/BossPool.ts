/*
 * Shows how far bosses have filled a pool and lets the player draw once for each stage reached.
 * The state comes from `gd.eventBosses`; `stage` picks the first stage not yet drawn for, and
 * `ready()`, the request and `draw()` all go by it. A tap goes to `luck.ask()`, and the answer
 * comes back through `update()`, which hands the won `cfgId` to `luck.take()` for the board to
 * play.
 */
import { Html } from '#logic/Html';
import { inOrder } from '#logic/rows';
import { ActivityModel } from '#net/models/ActivityModel';
import { skinned } from '#platform/ui/skin/skinned';
import { onTap } from '#platform/ui/touch';
import { cm, gd, ncm } from '#registry';
import { ActivityPage } from '#ui/activity/ActivityPage';
import { Draw } from '#ui/units/draws/Draw';

const WON = 776;
/** Draws that a player has in all. */
const MOST = 5;

/** A pool that bosses fill: each stage that it reaches gives a draw. */
export class BossPool extends skinned(ActivityPage, 'BossPoolSkin') {
  static readonly showTypes = [12005];
  protected override subjects = () => [gd.eventBosses];
  private readonly luck = new Draw<number>(this, {
    ready: () => this.ready(),
    send: () => ActivityModel.ins().send292(this.stage?.id ?? 0),
    play: (won, done) => this.board.run([won], done),
    over: (won) => this.board.fly([won]),
    changed: () => this.redraw(),
  });

  /** The first one that hasn't been drawn for. */
  private get stage() {
    const drawn = gd.eventBosses.bossShenYan?.jinDuList ?? [];
    // Undefined once every stage is drawn for; callers take that as no draws left.
    return inOrder(cm.lfboss).find(({ id }) => !drawn.includes(id));
  }

  protected override myCreated(): void {
    super.myCreated();
    onTap(this.btn_go, () => this.luck.ask());
    this.bar.labelFunction = () => '';
  }

  override refr(): void {
    super.refr();
    ActivityModel.ins().send291();
  }

  override update(id: number, result?: unknown): void {
    if (id === WON) this.luck.take((result as { cfgId: number }).cfgId);
  }

  private ready(): boolean {
    const { stage } = this;
    const isReached = !!stage && (gd.eventBosses.bossShenYan?.kaoShang ?? 0) >= stage.sub;
    if (!isReached) ncm.err(stage ? '进度不足' : '抽奖次数已用完');
    return isReached;
  }

  protected override draw(): void {
    const { stage, luck, txt_progress, bar } = this;
    this.btn_go.enabled = !luck.busy;
    // A running draw owns the board, so prizes, texts and bar wait until it is over.
    if (luck.busy) return;
    this.board.show(inOrder(cm.lfbossReward).map(({ id, item, pic }) => ({ key: id, item, picture: pic })));
    this.txt_info.textFlow = Html.toEle(this.row.description);
    const { kaoShang = 0, rewardList = [] } = gd.eventBosses.bossShenYan ?? {};
    // The progress never shows more than the highest stage needs: 530 with a top stage of 500
    // reads 500.
    const now = Math.min(kaoShang, Math.max(...inOrder(cm.lfboss).map(({ sub }) => sub)));
    this.txt_count.text = `抽奖次数：${rewardList.length}/${MOST}`;
    this.stars.show(rewardList.length, MOST);
    txt_progress.text = stage ? `灵符奖池进度：${now}/${stage.sub}` : '抽奖次数已用完';
    bar.maximum = stage?.sub ?? 1;
    // With no stage left, 1 of 1 keeps the bar full.
    bar.value = stage ? now : 1;
    this.updateHint(this.btn_go, !!stage && gd.eventBosses.checkBossSyRed(), -8, 8);
  }
}
