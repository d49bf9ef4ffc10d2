/*
 * Runs a game of rounds in which each draw takes one prize off the ring. A tap leads through
 * `ready()`, which checks for prizes left and for the price, to the request; `update()` gives the
 * answer to `luck`, `play()` shows it, and `over()` settles it. `round` is the round on the ring
 * and may lag behind `luckyDrawData.round`, the newest one known. While `luck.busy` or `turns`
 * holds, `draw()` refreshes only the button, so that the old round stays in view until it has been
 * celebrated.
 */
import { SKIPS_LUCKY_DRAW } from '#data/bag/drawn';
import { Html } from '#logic/Html';
import { Lang } from '#logic/Lang';
import { nameOf } from '#logic/items';
import { present } from '#logic/lists';
import { itemCount } from '#logic/text/items';
import { ActivityModel } from '#net/models/ActivityModel';
import { RoleModel } from '#net/models/RoleModel';
import { clock } from '#platform/services/Clock';
import { skinned } from '#platform/ui/skin/skinned';
import { cm, gd, ncm } from '#registry';
import { ActivityPage } from '#ui/activity/ActivityPage';
import { celebrate } from '#ui/units/common/celebrate';
import { Draw } from '#ui/units/draws/Draw';
import { paysHunt } from '../hunting';
import { LogLine } from '../LogLine';

const WON = 804;
/** What the setting of the box is kept as. */
const [ON, OFF] = [1, -1];
/** Holds the hub's tabs. */
const DRAWING = 430001;
const NEXT_ROUND = 900;

/** Rounds of twelve prizes: each is won once, and every further draw of a round costs more. */
export class LuckyDraw extends skinned(ActivityPage, 'LuckyDrawSkin') {
  static readonly showTypes = [43001];
  protected override subjects = () => [gd.draws, gd.bag, gd.player, gd.kept, gd.angler];
  private readonly luck = new Draw<number>(this, {
    ready: () => this.ready(),
    send: () => ActivityModel.ins().send311(this.row.id),
    play: (won, done) => this.play(won, done),
    told: () => (gd.hubs.curRadioSelectedValue = 0),
    over: (won) => this.over(won),
    changed: () => this.redraw(),
  });
  /** The round that the ring shows. */
  private round = 0;
  /** The last prize of a round is celebrated before the next one comes. */
  private turns = false;

  private get rounds() {
    return gd.draws.chouJiangCfgs[this.row.id] ?? {};
  }

  private get cost(): string | undefined {
    const { id } = this.row;
    // The count from `getDrawAllRewardCount` is the index into the activity's costs, so the price
    // follows it; undefined where no entry is found.
    return gd.draws.luckyDrawCost[id]?.[gd.draws.getDrawAllRewardCount(id)]?.cost;
  }

  private get skips(): boolean {
    return gd.kept.getClientSet(SKIPS_LUCKY_DRAW) === ON;
  }

  protected override myCreated(): void {
    super.myCreated();
    this.list_log.itemRenderer = LogLine;
    this.check_skip.onChange((on) => {
      RoleModel.ins().send77(SKIPS_LUCKY_DRAW, on ? ON : OFF);
      if (on) this.board.finish();
    });
  }

  override refr(): void {
    super.refr();
    ActivityModel.ins().send309(this.row.id);
    ActivityModel.ins().send307(this.row.id);
    this.check_skip.selected = this.skips;
  }

  override update(id: number, result?: unknown): void {
    if (id === WON) this.luck.take((result as { configId: number }).configId);
  }

  private ready(): boolean {
    if (!gd.draws.isDrawAllRewards(this.row.id)) return paysHunt(this.cost);
    ncm.err('已抽完所有奖励');
    return false;
  }

  private play(won: number, done: () => void): void {
    // Set for as long as the draw plays; `told` puts it back to 0.
    gd.hubs.curRadioSelectedValue = DRAWING;
    if (!this.check_skip.selected) return this.board.run([won], done);
    this.board.light([won]);
    done();
  }

  private over(won: number): void {
    this.board.fly([won]);
    // Shown against the old `round`: once the server is a round ahead, every prize on the ring
    // counts as taken.
    this.showRound();
    if ((gd.draws.luckyDrawData?.round ?? 0) <= this.round) return;
    this.turns = true;
    if (!this.check_skip.selected) celebrate(this.board, 'celebrate/burst');
    clock.after(
      NEXT_ROUND,
      () => {
        // Must come before `redraw()`, since `draw()` stops early while `turns` is set and the new
        // round would not appear.
        this.turns = false;
        this.board.light([]);
        this.redraw();
      },
      this,
    );
  }

  private showRound(): void {
    const { rewardList = [], round = 0 } = gd.draws.luckyDrawData ?? {};
    const prizes = this.rounds[this.round] ?? [];
    this.board.show(
      prizes.map(({ id, item, judgment }) => ({
        key: id,
        item,
        special: judgment > 0,
        taken: round > this.round || rewardList.includes(id),
      })),
    );
  }

  protected override draw(): void {
    const { id } = this.row;
    const isOver = gd.draws.isDrawAllRewards(id);
    const dot = gd.draws.luckyDrawRedPoint(id);
    // Offered before the early return, so that the button follows a draw while it runs.
    this.luck.offer(this.btn_go, isOver ? undefined : { caption: '抽 奖', price: this.cost, dot });
    if (this.luck.busy || this.turns) return;
    // With six rounds in the tables, a server round of 7 still shows the sixth.
    this.round = Math.min(gd.draws.luckyDrawData?.round ?? 0, Object.keys(this.rounds).length);
    this.showRound();
    this.txt_count.text = isOver ? '轮次已尽' : `当前轮次：${this.round}`;
    this.img_all.visible = isOver;
    this.txt_desc.visible = !isOver;
    this.txt_desc.text = '十二样奖品，抽中的不再出现';
    const log = this.log();
    this.list_log.show(log);
    this.txt_none.visible = log.length === 0;
  }

  private log(): string[] {
    const wins = present(gd.draws.luckyDrawRecord?.beanList ?? []);
    // Newest first, sorted on a copy, so the kept record isn't reordered.
    return wins
      .toSorted((a, b) => Number(b.time) - Number(a.time))
      .flatMap(({ cfgId, name }) => {
        // A win whose row is unknown or has no text id leaves no line.
        const { display = 0, item = '' } = cm.choujiang[cfgId] ?? {};
        const prize = nameOf(itemCount(item)?.itemId ?? 0);
        // The name is escaped for HTML, and it comes from a function so that a "$&" in it isn't
        // read as a replacement pattern.
        return display
          ? Lang.getId(display)
              .replace('{u}', () => Html.escape(name))
              .replace('{s}', prize)
          : [];
      });
  }
}
