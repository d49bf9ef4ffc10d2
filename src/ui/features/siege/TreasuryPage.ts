/*
 * Lets the player draw prizes from a treasury that donations open, one draw for each full 10,000.
 * The request goes out through `luck`; the answer arrives as a notice, `update` works out which
 * keys are new and hands them back to `luck`, and `play` moves a light over the four lines before
 * the result is shown. `taken` holds the keys known so far and is what makes a new prize
 * recognisable. While a draw is busy, `draw` leaves the prize lines as they were.
 */
import { inOrder } from '#logic/rows';
import { ShachengjuanxianModel } from '#net/models/ShachengjuanxianModel';
import { clock } from '#platform/services/Clock';
import { skinned } from '#platform/ui/skin/skinned';
import { cm, gd } from '#registry';
import { UIBase } from '#ui/framework/UIBase';
import { rules } from '#ui/units/common/rules';
import { Draw } from '#ui/units/draws/Draw';
import type { Prize } from '#ui/units/draws/Prize';
import { DONATIONS } from './DonationPage';

const RULES = 2814;
const DRAWN = 606;
/** What a draw takes, and how many there are. */
const DRAW = 10_000;
const DRAWS = 18;
/** The light jumps so often, so many milliseconds apart. */
const JUMPS = 40;
/**
 * Forty jumps take 2000 ms, and the tick after the last one ends the play.
 */
const PACE = 50;

/** Prizes that donations open: a light jumps about among those that are left. */
export class TreasuryPage extends skinned(UIBase, 'TreasuryPageSkin') {
  protected override subjects = () => [gd.kuafusbk];
  private readonly lines = [this.line1, this.line2, this.line3, this.line4];
  private taken: readonly number[] = [];
  private stopJumping: (() => void) | undefined;

  private readonly luck = new Draw<number[]>(this, {
    send: () => ShachengjuanxianModel.ins().send4(DONATIONS),
    play: (won, done) => this.play(won, done),
    over: (won) => {
      for (const line of this.lines) line.fly(won);
    },
    changed: () => this.redraw(),
  });

  protected override myCreated(): void {
    super.myCreated();
    rules(this.btn_help, RULES);
    // The box means "skip" while the stored flag means "animate", so the two are opposites here
    // and in `refr`.
    this.btn_skip.onChange((on) => void (gd.kuafusbk.shachengbaoku_ani = !on));
  }

  override refr(): void {
    super.refr();
    this.btn_skip.selected = !gd.kuafusbk.shachengbaoku_ani;
    // The starting point for `update`: without it, prizes drawn earlier would count as newly won.
    this.taken = gd.kuafusbk.resShaChengJuanXianInfoMessage.baoKuReward;
  }

  override update(id: number): void {
    if (id !== DRAWN) return;
    const { baoKuReward } = gd.kuafusbk.resShaChengJuanXianInfoMessage;
    // Compared before `taken` is replaced: with [3, 9] known and [3, 9, 5] received, `won` is [5].
    // A notice that brings no new key starts nothing.
    const won = baoKuReward.filter((key) => !this.taken.includes(key));
    this.taken = baoKuReward;
    if (won.length > 0) this.luck.take(won);
  }

  private get prizes(): (Prize & { line: number })[] {
    const { mergeCount, baoKuReward } = gd.kuafusbk.resShaChengJuanXianInfoMessage;
    return inOrder(cm.shachengbaoku[mergeCount]).map(({ id, showGroup, itemId }) => ({
      key: id,
      item: itemId,
      line: showGroup - 1,
      taken: baoKuReward.includes(id),
    }));
  }

  private play(won: readonly number[], done: () => void): void {
    const end = (): void => {
      this.stopJumping?.();
      for (const line of this.lines) {
        line.point(-1);
        line.light(won);
      }
      done();
    };
    if (this.btn_skip.selected) return end();
    // The model already marks the won prizes as taken, so they are put back for the light to pass
    // over; leaving them out would betray the result.
    const left = this.prizes.filter(({ key, taken }) => !taken || won.includes(key));
    let jumps = JUMPS;
    let last = 0;
    const jump = (): void => {
      if (jumps-- <= 0) return end();
      // Leaving out the last key makes the light move on every jump. With a single prize left
      // `others` is empty, and the light falls back to that prize.
      const others = left.filter(({ key }) => key !== last);
      const lit = others[Math.floor(Math.random() * others.length)] ?? left[0];
      last = lit?.key ?? 0;
      this.lines.forEach((line, place) =>
        line.point(place === lit?.line ? (line.placesOf([last])[0] ?? -1) : -1),
      );
    };
    this.stopJumping = clock.every(PACE, jump, this);
  }

  protected override draw(): void {
    const { count, baoKuReward } = gd.kuafusbk.resShaChengJuanXianInfoMessage;
    const isBusy = this.luck.busy;
    // The new state would give the result away.
    if (!isBusy) {
      const { prizes } = this;
      for (const [place, line] of this.lines.entries()) {
        line.light([]);
        line.show(prizes.filter((prize) => prize.line === place));
      }
      this.txt_round.text = `当前宝库轮次：${baoKuReward.length}`;
    }
    // With 42,000 given and two prizes drawn, min(4, 18) - 2 leaves 2 draws. Beyond 180,000
    // further donations add none.
    const left = Math.min(Math.floor(count / DRAW), DRAWS) - baoKuReward.length;
    this.txt_given.text = `本轮已捐灵符：${count}`;
    this.txt_left.text = `剩余抽奖次数：${left}`;
    const hint = left > 0 || isBusy ? undefined : '没有可用的抽奖次数！';
    if (!isBusy && baoKuReward.length >= DRAWS)
      this.btn_cj.show({ caption: '已搬空', hint: '宝库里的东西都归你了' });
    else if (hint) this.btn_cj.show({ caption: '抽 奖', hint });
    else this.luck.offer(this.btn_cj, { caption: '抽 奖', dot: true });
  }
}
