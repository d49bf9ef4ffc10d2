/*
 * Decides for single windows whether their button in the activity column has a red dot. The caller
 * takes the window's number from the button's row, looks up its rule in the table at the end and
 * passes it the row, which most rules ignore. A window without a rule falls back to the general
 * hint of the game data. The rules keep no state here; they ask the game data anew at each call.
 */
import { TONGTIAN_TYPE } from '#data/towers/TongTianRoadData';
import { Vars } from '#platform/Vars';
import { gd } from '#registry';
import { Capability } from '../Capability';
import { checkOpenLevel, checkShowPageBtn } from '../conditions/openLevel';
import { numberAt } from '../text/joined';
import type { ButtonRow } from './buttonRules';

/**
 * The answer must be a real boolean: the caller takes false as final, but undefined would send it
 * on to the general hint.
 */
type Dot = (row: ButtonRow) => boolean;

const BOSSES = 549;
const BOSS_HUB = 'BOSS挑战';
const WELFARE_BOSSES = 5;
/** The quest book, and its pages of the siege, which has a button of its own, and of the fire tower. */
const [QUESTS, SIEGE, FIRE_TOWER] = [301, 2, 3];
const ADVENTURES = 173001;
/**
 * The page whose opening level is asked for each of the two windows that show privileges.
 */
const PRIVILEGE_PAGE = { 237: 0, 244: 3 } as const;
const FIRST_SPONSOR = 455;
/** The activity of the towers' wheel. */
const TOWER_WHEEL = 100004;

/**
 * The second number of the row's data, so 9 for "536#9".
 */
const group = ({ data }: ButtonRow): number => numberAt(data, 1);
const surprise: Dot = (row) => gd.activity.checkXsjxHint(group(row));
const privileges = (window: keyof typeof PRIVILEGE_PAGE): boolean =>
  checkOpenLevel(window, PRIVILEGE_PAGE[window]) && gd.privilege.checkRedHint();

const mailWaits: Dot = () => gd.rewardDots.email_read === 1 || gd.rewardDots.baodian_read === 1;

/**
 * Buttons can share this window, so the name picks the one that gets the dot. Two of the hints
 * count only once their page is open to the player.
 */
function bossWaits({ name }: ButtonRow): boolean {
  if (name !== BOSS_HUB) return false;
  return (
    (checkOpenLevel(BOSSES, 1) && gd.xuanShang.checkTiaoZhanHint()) ||
    (gd.xiongshou.checkListAll() && gd.xiongshou.redHints()) ||
    (checkShowPageBtn(BOSSES, WELFARE_BOSSES) && gd.hostGifts.checkFuLiBossHint()) ||
    gd.bossChallengeData.checkZuoQiBossHint() >= 0
  );
}

/**
 * The siege page gets no dot from here, whatever else waits. The fire tower counts only while the
 * bounties are unfinished and its page is open; the other three hints count by themselves.
 */
const questsWait: Dot = (row) =>
  group(row) !== SIEGE &&
  ((!gd.xuanShang.finishXuanShang &&
    checkOpenLevel(QUESTS, FIRE_TOWER) &&
    gd.linglongtouziData.rewardWaits(TONGTIAN_TYPE.YIHUO)) ||
    gd.rewardDots.txdyHint ||
    gd.xuanShang.checkHint() ||
    gd.rewardDots.getAllZJTaskRewardHint());

function wildsWait(): boolean {
  const { generalHalls, fairyRealms, training } = gd;
  return generalHalls.zonesWait() || fairyRealms.checkXianLingMiJingHint() || training.chuanGongAllRedPoint();
}

/** When the button of a window has a red dot. Groups of activities have rules of their own. */
export const dotOfWindow: Record<number, Dot | undefined> = {
  526: mailWaits,
  // The rules are functions so that the game data is read when a dot is asked for, not when this
  // table is built.
  291: () => gd.upgrades.teJieCuiLianRed(),
  318: () =>
    gd.honourbattle.XiuLuoDailyRewardHint() ||
    gd.xiuluoxunzhang.redHint ||
    gd.xiuLuoAchievement.getAchievementPanelRedHint_2(),
  550: () => gd.rewardDots.first_charge === 1,
  // Here the state 0 is the one that gives a dot, unlike the neighbouring rules that wait for 1.
  565: () => Vars.client !== 1 && gd.hostGifts.wdState === 0,
  // The check comes first and its result is not used; the answer is read from the field
  // afterwards, so the order matters.
  314: () => {
    gd.rewardDots.checkKuafuHint();
    return gd.rewardDots.kuafuHint;
  },
  586: () => gd.yupeiData.checkHint(),
  604: () => gd.yupeiData.checkAllHint(),
  595: () => gd.xuanShang.checkHint(),
  566: () => Capability.mobileUI && gd.hostGifts.sdState === 1,
  549: bossWaits,
  614: () => gd.activityDots.sevenDayLuxury,
  546: () => gd.goalVipData.checkRedhint(),
  422: () => gd.goalVipData.checkGRewardHint(),
  641: surprise,
  650: surprise,
  561: surprise,
  374: () => gd.kuafusbk.checkUpRedHint(),
  410: () => gd.activity.checkQianghuashiHit(),
  301: questsWait,
  239: () => gd.xiakeData.checkTaskAndReward(),
  299: () => gd.zanZhu.getHuiShouRedHint() || gd.zanZhu.getGeRenShouBaoHint(FIRST_SPONSOR),
  237: () => privileges(237),
  // A row without a group of its own asks for the default one.
  429: (row) => gd.funds.getQiYuRedHint(group(row) || ADVENTURES),
  399: () => gd.shenzhuangcollect.checkRedHint(),
  244: () =>
    gd.freeVipData.checkRedHint() ||
    gd.funds.checkChaoZhiShuangKaHint() ||
    gd.ring.checkActivityHunHuanHint() ||
    gd.newGuaji.checkRedHint() ||
    privileges(244),
  401: () => gd.offers.checkMeiRiTeHuiRedPoint(),
  598: () => gd.yupeiData.checkAllHint(),
  354: () =>
    gd.milestones.checkAllHint() ||
    gd.zhenfamijing.checkAllHint() ||
    gd.linglongtouziData.getRedPoint() ||
    gd.tongtianroad.checkDailyHint(),
  356: () => gd.linglongtouziData.getRedPoint(TONGTIAN_TYPE.LINGLONG),
  // A wheel that the data doesn't hold yet counts as 0 draws, which gives no dot.
  3480: () => (gd.draws.fuliWheelInfo[TOWER_WHEEL]?.canDrawCount ?? 0) > 0,
  592: () => gd.digs.checkDailyWaBaoHint(280021) || gd.digs.checkDailyWaBaoHint(280022),
  590: () => gd.mingwenData.checkRedDot() || gd.digs.checkNewWaBaoHint(280023),
  402: wildsWait,
  601: () => gd.xiongshou.redHints(),
  610: () => gd.task.qiRiFengShenRedHint(),
  // Written out as false on purpose of the lookup: without an entry the general hint would decide
  // for this window and the next.
  567: () => false,
  570: () => false,
  // Asks for one activity, where window 244 asks the same check without naming any.
  622: () => gd.ring.checkActivityHunHuanHint(461001),
  779: () => gd.wuxianhongbao.checkHint(),
  600: () => gd.offers.checkShenJiangHaoLiHint(),
  522: () => gd.recharge.vipfuliHint === 1,
  545: () => gd.gearDots.fashion === 1,
  // One waiting hint is enough; the later checks are not even called once an earlier one holds.
  3503: () =>
    gd.activity.checkFeedbackHint() ||
    gd.recharge.checkDayPayState() ||
    gd.activity.checkRebateHint() ||
    gd.activity.checkOpeningHint(),
};
