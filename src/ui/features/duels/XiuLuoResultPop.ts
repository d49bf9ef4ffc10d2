/*
 * Tells how an arena fight ended: victory, defeat or draw, the score, up to six fighters with
 * their deeds, and what the hero has gained. It is drawn from wzzbResultInfo together with the
 * hero's camp. There are two ways out: the button closes the window and leaves the instance, while
 * a change of map only closes it.
 */
import { Notif } from '#data/Notif';
import { present } from '#logic/lists';
import { GridFactory } from '#logic/items/GridFactory';
import { skinned } from '#platform/ui/skin/skinned';
import { comesUnasked, onTap } from '#platform/ui/touch';
import { gd } from '#registry';
import { PopUpBase } from '#ui/framework/PopUpBase';
import { celebrate } from '#ui/units/common/celebrate';
import { leaveInstance } from '#ui/units/panels/leaveInstance';
import { type Fighter, FighterCard } from './FighterCard';

type Result = NonNullable<typeof gd.honourbattle.wzzbResultInfo>;
type Row = NonNullable<Result['rankList'][number]>;

const SIDES = 6;
/**
 * The index is the number of kills in a row of one fighter; the empty words at 0 to 2 mean no
 * praise.
 */
const KILLS = ['', '', '', '3杀', '4杀', '五杀'];

/** What a fighter is praised for. */
function praise({ mvp, multiKillCount }: Row): string {
  // MVP goes before any multiple kill. Higher counts use the last word: 7 becomes index 5, while 2
  // gives an empty mark, which the card hides.
  return mvp ? 'MVP' : (KILLS[Math.min(multiKillCount, KILLS.length - 1)] ?? '');
}

const cardOf = (row: Row, winner: number): Fighter => ({
  name: row.roleName,
  job: row.job || 1,
  sex: row.sex || 1,
  own: row.roleId.equals(gd.player.uid),
  note: `击杀 ${row.killPlayerCount}\n夺旗 ${row.duoQiCount}`,
  mark: praise(row),
  won: row.camp === winner,
});

/** How a fight in the arena has ended. Closing it leads out. */
export class XiuLuoResultPop extends skinned(PopUpBase, 'XiuLuoResultPopSkin') {
  override readonly showsGains = true;

  protected override subjects = () => [gd.honourbattle, gd.map];

  protected override createBlackRect(): void {
    this.addBackdrop();
  }

  /**
   * A tap beside the window does nothing, so it cannot be lost by accident before the button is
   * used.
   */
  protected override tappedBeside(): void {}

  protected override myCreated(): void {
    super.myCreated();
    this.fighters.itemRenderer = FighterCard;
    onTap(this.btn_leave, () => {
      this.closeUI();
      leaveInstance();
    });
  }

  override refr(): void {
    super.refr();
    comesUnasked(this);
    const { wzzbResultInfo: result, myCamp } = gd.honourbattle;
    // Equal kills are a draw even when winCamp names the hero's camp, so there is no celebration
    // then.
    if (result?.winCamp === myCamp && result.winKillCount !== result.loseKillCount) {
      celebrate(this, 'celebrate/burst');
    }
  }

  /** The time has led him out. */
  override update(id: number): void {
    if (id === Notif.MAP) this.closeUI();
  }

  protected override draw(): void {
    const { wzzbResultInfo: result, myCamp } = gd.honourbattle;
    if (!result) return;
    const { winCamp, winKillCount, loseKillCount } = result;
    const isWon = winCamp === myCamp;
    const isDrawn = winKillCount === loseKillCount;
    // The draw is tested first, since winCamp may name either camp in that case. With 12 kills to
    // 9 the winning side reads "victory" and 12, the other "failure" and 9.
    this.img_word.source = `word_xl_${isDrawn ? 'peace' : isWon ? 'victory' : 'failure'}_1`;
    this.img_light.visible = isWon || isDrawn;
    this.txt_score.text = `本方得分 ${isWon ? winKillCount : loseKillCount}`;
    // Sorting by camp puts each side together, and fighters of one camp keep their order among
    // themselves.
    const rows = present(result.rankList).toSorted((a, b) => a.camp - b.camp);
    this.fighters.show(rows.slice(0, SIDES).map((row) => cardOf(row, winCamp)));
    // Searched in all rows, not just in the six shown, so the hero's gains appear even if his card
    // does not.
    const own = rows.find(({ roleId }) => roleId.equals(gd.player.uid));
    const won = present(own?.showReward);
    this.rewards.show(won.map(({ itemId, count }) => GridFactory.createItemGridVo(itemId, null, count)));
    this.txt_rewards.text = won.length > 0 ? '获得奖励' : '';
  }
}
