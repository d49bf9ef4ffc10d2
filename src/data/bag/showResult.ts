import { clock } from '#platform/services/Clock';
import { AlertDialog, gd, ncm, uim } from '#registry';
import { Drawn, Opened, SKIPS_LUCKY_DRAW } from './drawn';
import { type BagLine, writeLine } from './lines';

const REWARDS_WINDOW = 671;
const SINGLE_REWARD = 3531;
const INGOTS_WINDOW = 835;
const BOX_ALERT = 60;
const SHOW_REWARDS = 1248;
const REWARD_ACTIONS = [140, 422, 423];
const RECYCLE_ACTION = 675;

/** What a draw has won comes so soon after it. */
const SAME_DRAW = 300;
/** Milliseconds by which lines wait for the picture that shows the same gain. */
const delays: Readonly<Record<number, (() => number) | undefined>> = {
  [Drawn.WHEEL]: () => (clock.now - gd.hubs.wheelSkippedAt < SAME_DRAW ? 0 : 3000),
  [Drawn.LONG_WHEEL]: () => 4000,
  [Drawn.LUCKY_DRAW]: () => (gd.kept.getClientSet(SKIPS_LUCKY_DRAW) === 1 ? 0 : 3000),
  [Drawn.TREASURY]: () => (gd.kuafusbk.shachengbaoku_ani ? 2500 : 0),
};

/** Shows what a change of the bag brought and took, as its cause wants it: in lines, an alert or a window. */
export function showResult(
  owner: object,
  action: number,
  lines: readonly BagLine[],
  gains: ReadonlyMap<number, number>,
): void {
  const openRewards = () =>
    clock.after(
      200,
      () => {
        // Who wants no window, or reads the last one, is told in lines.
        if (uim.getUI(REWARDS_WINDOW) || gd.setting.getSetState(SHOW_REWARDS) === false)
          return ncm.show(lines.filter(({ gain }) => gain).map(writeLine));
        // A single kind of things takes a small notice.
        const [[itemId, count] = []] = gains;
        if (gains.size === 1) uim.show(SINGLE_REWARD, { data: `${itemId}#${count}`, args: [] });
        else uim.show(REWARDS_WINDOW, { data: Object.fromEntries(gains), args: [] });
      },
      owner,
    );
  if (action === RECYCLE_ACTION && gains.size > 0) return void openRewards();
  if (lines.length === 0) return;
  if (REWARD_ACTIONS.includes(action)) return void openRewards();
  if (action === Opened.INGOTS) {
    if ((gains.has(20) || gains.has(41)) && !uim.getUI(INGOTS_WINDOW)) {
      uim.show(INGOTS_WINDOW, { data: Object.fromEntries(gains), args: [] });
    }
    return;
  }
  if (action === Opened.BOX) {
    const gained = lines.filter(({ gain }) => gain).map(({ text }) => text);
    AlertDialog.showAlertById(BOX_ALERT, null, [gained.join('')]);
    return;
  }
  const show = () => ncm.show(lines.map(writeLine));
  const delay = delays[action]?.() ?? 0;
  if (delay > 0) clock.after(delay, show, owner);
  else show();
}
