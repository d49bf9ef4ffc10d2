/*
 * Decides whether a button of the activity column is shown. checkShow first applies the gates that
 * hold for every row (condition, review flag, platform, channel), then asks a rule keyed by the
 * button's id, and only without an answer from it one keyed by the window, the first number of the
 * row's data. The rules keep no state of their own: they read the managers behind gd and the
 * tables in cm at each call. buttonOf goes the other way, from a group to its button.
 */
import type { RowOf } from '#config/tables';
import { launchSettings, Vars } from '#platform/Vars';
import { cm, gd } from '#registry';
import { Capability } from '../Capability';
import { checkCondition } from '../conditions/check';
import { checkFuBenBtn, FBButtonID } from '../maps/mapButtons';
import { rowsWith } from '../rows';
import { lists, numberAt } from '../text/joined';
import { isMiniGame } from '../windows';
import { isOpen, isRunning } from './running';

export type ButtonRow = RowOf<'activebuttons'>;
/** Nothing: the next rules decide. */
type Rule = (row: ButtonRow) => boolean | undefined;

const SHARES_A_DAY = 3;
const SEVEN_DAYS = 143;
const ADVENTURES = 173001;
const HERO_LEGEND = 108;
const CLAIMED = 2;
const ALL_REWARDS = 4;

/**
 * Text that isn't a number becomes NaN and then 0, so comparisons and the row lookup get a number
 * either way.
 */
const channel = (): number => Math.trunc(Number(Vars.$channel)) || 0;
const channelRow = () => gd.trials.getSuperDataByQuDao(channel());
const group = ({ data }: ButtonRow): number => numberAt(data, 1);

/** What the host says of a button. */
function askHost(id: number): boolean {
  const { platform } = globalThis as { platform?: { isActiveBtnShow?(id: number): boolean } };
  return !!platform?.isActiveBtnShow?.(id);
}
const byHost: Rule = ({ id }) => askHost(id);

/** Presents of a channel, each behind a button of its own. */
const presents =
  (icons: 'icon1' | 'icon2'): Rule =>
  () =>
    channel() === 106 && !!channelRow()?.[icons];

const byId: Record<number, Rule | undefined> = {
  // On other channels undefined hands the choice on to the window's rule; false would hide the
  // button there.
  10020: () => (channel() === 113 ? !gd.operData.checkHideActBtn(0) : undefined),
  10014: () => gd.trials.showOperQuorButton === 1,
  27: () => Vars.$focusbonus > 0 && !Vars.$focus,
  28: () => Vars.$sharebonus === 1 && gd.hostGifts.shareCount < SHARES_A_DAY,
  29: () => Vars.$verifybonus > 0 && !gd.hostGifts.isAndiGet,
  145: presents('icon1'),
  146: presents('icon2'),
  // A channel without a row gives undefined, which differs from 1, so a missing row alone doesn't
  // hide the button.
  1003: () => !Capability.mobileUI && channelRow()?.terminal !== 1 && gd.hostGifts.wdState !== 1,
  111: () => channelRow()?.collection !== 1 && gd.hostGifts.scState !== 1,
  43: byHost,
  44: byHost,
  45: byHost,
  // The count comes first: after three shares the host isn't asked any more.
  46: (row) => gd.hostGifts.shareCount < SHARES_A_DAY && byHost(row),
  999: () => checkFuBenBtn(FBButtonID.hj),
  1002: () => gd.hubs.isShowAdvanceBtn,
  229: () => Capability.mobileUI && !gd.operData.wxShareState,
  228: () => Capability.mobileUI,
  1001: () =>
    launchSettings().banshu
      ? undefined
      : rowsWith(cm.activitys, 'showType', SEVEN_DAYS).some(
          (row) => isRunning(row) && !gd.sevenDays.sevenDayAllReceived(row.id),
        ),
  // An open gift isn't enough to show the button, it only passes the question on; a closed one is
  // final.
  100034: () => (gd.timeGift.giftIsOpen ? undefined : false),
};

/** Some running activity of a type and group still sells something. */
const sells: Rule = ({ data }) =>
  rowsWith(cm.activitys, 'showType', numberAt(data, 1)).some(
    (row) => row.group === numberAt(data, 2) && isOpen(row) && gd.recharge.hasPurchaseLeft(row.id),
  );

function surprise({ data }: ButtonRow): boolean {
  const id = numberAt(data, 1);
  if (id !== gd.openings.xianShiJingxiId || !isOpen(id)) return false;
  // Only the first goal counts. An activity without goals leaves both goal and known undefined,
  // which differs from CLAIMED, so the button shows.
  const [goal] = Object.values(cm.activitygoals[id] ?? {});
  const known = goal && gd.activity.getActivityBean(id, goal.goal, goal.type);
  return known?.rewardState !== CLAIMED;
}

/** The beasts are gone with the last stage, once all is claimed or the time is over. */
function beasts(): boolean {
  const { xiongShouInfo } = gd.xiongshou;
  if (!xiongShouInfo) return true;
  // The table is nested, so the inner entries are summed: groups of 3 and 4 make 7 stages.
  const stages = Object.values(cm.xiongshoutiaozhan).reduce((sum, one) => sum + Object.keys(one).length, 0);
  const { duplicate, reward } = xiongShouInfo;
  // With 7 stages, 6 entries in duplicate show the button whatever the time. With 7 entries and 3
  // rewards it stays until the time ends, and the fourth reward removes it.
  return duplicate.length < stages || (reward.length < ALL_REWARDS && !gd.xiongshou.isTimeEnd());
}

function helpOfChannel(): boolean {
  const row = channelRow();
  return !!row && !!(row.add || row.ios) && !(Capability.mobileUI && gd.hostGifts.sdState === 2);
}

/** Buttons that lead to the same window go by the condition of the first. */
const holdsFor = (id: number): boolean => checkCondition(cm.activebuttons[id]?.showCondition);

/** By the window that a button opens; what has no rule shows. */
const byWindow: Record<number, Rule | undefined> = {
  527: () => !gd.fcm.statue,
  526: () => gd.email.emails.length > 0 || gd.email.baodians.length > 0,
  422: (row) => gd.openings.checkActivityGroupOpen(group(row)),
  536: (row) => gd.openings.checkActivityPopOpen(group(row)),
  390: (row) =>
    gd.openings.checkActivityGroupOpen(group(row)) || gd.yupeiData.checkHint() || gd.lilian.firstLogin,
  550: () => gd.recharge.firstTotalGetBol !== 1,
  429: () => !gd.funds.isQiYuFinish(ADVENTURES),
  595: () => !gd.xuanShang.finishXuanShang,
  567: () => !!cm.vipkeFu?.show && checkCondition(cm.vipkeFu.conditions),
  566: helpOfChannel,
  641: sells,
  650: sells,
  728: sells,
  239: () => gd.xiakeData.checkTime(cm.activitys[HERO_LEGEND]),
  561: surprise,
  600: () => !gd.offers.isCloseMoChongGiftPop(),
  601: beasts,
  570: () => !!cm.wailianManage?.show,
  // The row's own condition has passed in checkShow already; that of button 100048 comes on top.
  610: () => gd.task.getQiRiFengShenOpen() && holdsFor(100048),
};

/** Windows that a review build does without. */
const REVIEW_CLOSED = [550, 536, 614];

/** The channels with a button, for the layout in use. */
function isOnChannel({ oper, h5Oper, wechatoper, channel: only }: ButtonRow): boolean {
  const own = isMiniGame() ? wechatoper : h5Oper;
  const list = Capability.mobileUI ? own : oper;
  // A row with none of the three lists is open to every channel. Once any is filled, the list of
  // the current layout must name the channel, even if that list itself is empty.
  if ((oper || h5Oper || wechatoper) && !lists(list, channel(), '&')) return false;
  return !only || only === channel();
}

const HUB = 536;

/** The button that opens a group's hub; 0 for none. */
export function buttonOf(group: number): number {
  // Both numbers must match: data that starts with 536 and 12 answers buttonOf(12).
  const leadsThere = ({ data }: ButtonRow) => numberAt(data, 0) === HUB && numberAt(data, 1) === group;
  return Object.values(cm.activebuttons).find(leadsThere)?.id ?? 0;
}

/** Whether a button of the activity column shows now. */
export function checkShow(row: ButtonRow | undefined): boolean {
  if (!row || !checkCondition(row.showCondition)) return false;
  if (row.banshu && launchSettings().banshu) return false;
  if (row.unopen && lists(row.unopen, Vars.platform, '&')) return false;
  if (!isOnChannel(row)) return false;
  const answer = byId[row.id]?.(row);
  // Compared with undefined because false is an answer too, and must not fall through to the
  // window's rule.
  if (answer !== undefined) return answer;
  const window = numberAt(row.data, 0);
  // Comes after the rules by id, so a button that got its answer there isn't held back by this
  // list.
  if (Vars.banshu && REVIEW_CLOSED.includes(window)) return false;
  return byWindow[window]?.(row) ?? true;
}
