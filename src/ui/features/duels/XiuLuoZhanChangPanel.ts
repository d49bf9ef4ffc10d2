/*
 * Draws the hero's standing in the arena and starts his search for a match. Nearly everything
 * shown comes from wzzbCountInfo, which each refresh asks for, combined with the table of ranks
 * and steps. Buying tries and signing up only send requests; the page changes when new data
 * arrives. Reports, ranking, rewards and gifts are windows opened by number.
 */
import { DaKuafuType } from '#data/battles/HonourBattleData';
import { arenaChests } from '#data/battles/arenaChests';
import { checkCondition } from '#logic/conditions/check';
import { entries, numberAt } from '#logic/text/joined';
import { GamepvpModel } from '#net/models/GamepvpModel';
import { RoleModel } from '#net/models/RoleModel';
import { onTap } from '#platform/ui/touch';
import { skinned } from '#platform/ui/skin/skinned';
import { AlertDialog, cm, gd, ncm, uim } from '#registry';
import { UIBase } from '#ui/framework/UIBase';
import { canPay } from '#ui/units/common/Act';
import { celebrate } from '#ui/units/common/celebrate';
import { rules } from '#ui/units/common/rules';
import { leavesFirst } from '#ui/framework/manager/innerParts';
import { stepOf, winRate } from './steps';

const ARENA = 318;
const [MATCHING, REPORTS, RANKING, RANK_REWARDS, GIFTS] = [582, 580, 581, 587, 3590];
const [MATCH_RULES, POINT_RULES] = [2771, 2773];
/** The row of `duplicate` of the fights; the second of its limits is how many more a day sells. */
const INSTANCE = 121352;
const SOLD_A_DAY = 5;
const [PRICES, CONDITION] = [46083, 43158];
const USUAL_PRICE = 500;
const MONEY = 2;
/** The setting that tells of a new rank until the player has seen it. */
const NEW_RANK = 3019;
const TEAM = 3;

/** The fights of the arena: the hero's rank, what the day still has for him, and the way to a match. */
export class XiuLuoZhanChangPanel extends skinned(UIBase, 'XiuLuoZhanChangPanelSkin') {
  protected override subjects = () => [gd.activity, gd.honourbattle, gd.player, gd.setting];
  /**
   * The value of the NEW_RANK setting last told on this page. It starts at 0, so a setting of 0 is
   * never announced.
   */
  private toldRank = 0;

  protected override myCreated(): void {
    super.myCreated();
    rules(this.btn_gz, MATCH_RULES);
    rules(this.btn_rule, POINT_RULES);
    this.links.show([
      { caption: '战报', run: () => uim.showOrHide(REPORTS) },
      { caption: '排行', run: () => uim.showOrHide(RANKING) },
      { caption: '段位奖励', run: () => uim.showOrHide(RANK_REWARDS) },
      { caption: '礼包', run: () => uim.showOrHide(GIFTS) },
    ]);
    onTap(this.btn_piPei, () => this.match());
    onTap(this.grp_dwtsTip, () => (this.grp_dwtsTip.visible = false));
    leavesFirst(this.grp_dwtsTip);
  }

  override refr(): void {
    super.refr();
    // The notice of a new rank starts hidden; tellRank brings it up when there is something to
    // tell, and a tap puts it away.
    this.grp_dwtsTip.visible = false;
    GamepvpModel.ins().send17();
  }

  protected override draw(): void {
    const { playerBean, leftCount, leftBuyCount, matchState, todayCount } = gd.honourbattle.wzzbCountInfo;
    // Before the hero's record has arrived, the page shows the first step of the first rank with
    // zero points.
    const { dan = 1, stars = 1, score = 0, leijiScore = 0, winCount = 0 } = playerBean ?? {};
    const step = stepOf(dan, stars);
    // On the highest step there is no following row, and next being empty is what the bar below
    // takes as the end.
    const next = gd.honourbattle.getXiuLuoDuanWeiConfigByID(step?.nextId ?? 0);
    this.img_rank.source = `arena_rank_${dan || 1}`;
    this.txt_rank.text = step?.name ?? '';
    // The number of steps in the rank is the number of stars there can be, so ranks may differ in
    // length.
    this.stars.show(stars || 1, Object.keys(cm.xiuluoduanwei[dan || 1] ?? {}).length);
    this.bar.visible = !!step;
    this.bar.labelFunction = (value, most) => (next ? `${value}/${most}` : 'MAX');
    // The bar runs to the score that the next step needs: 130 points towards 100 stop at 100.
    // Without a next step the maximum is the present step's score, or at least 1, and the bar is
    // full and labelled MAX.
    this.bar.maximum = next?.score ?? (step?.score || 1);
    this.bar.value = next ? Math.min(score, next.score) : this.bar.maximum;
    this.txt_rate.text = winRate(playerBean ?? {});
    this.txt_wins.text = winCount;
    this.txt_score.text = score;
    this.txt_total.text = leijiScore;
    this.txt_today.text = `今日已战${todayCount}场`;
    this.chests.show(arenaChests());
    this.tries.show({ name: '剩余次数', left: leftCount, more: leftBuyCount, buy: () => this.buy() });
    // Any state but 0 counts as a search under way, the same rule by which match reopens the
    // search window.
    this.btn_piPei.label = matchState ? '匹配中…' : '开始匹配';
    this.tellRank();
  }

  /** Tells of a new rank, once. */
  private tellRank(): void {
    const { state, value = 0 } = gd.setting.settingDic[NEW_RANK] ?? {};
    if (!state || value === this.toldRank) return;
    // Remembered before the request goes out, so a redraw that still sees the old setting does not
    // tell the same rank twice.
    this.toldRank = value;
    RoleModel.ins().send23(NEW_RANK, false, false, value, 0);
    // The notice takes the rank from the hero's record; the setting's value only decides whether
    // there is something to tell.
    const { dan = 1 } = gd.honourbattle.wzzbCountInfo.playerBean ?? {};
    this.img_newRank.source = `arena_rank_${dan || 1}`;
    this.txt_newRank.text = stepOf(dan, 1)?.bigname ?? '';
    this.grp_dwtsTip.visible = true;
    celebrate(this.grp_dwtsTip, 'celebrate/stars');
  }

  private buy(): void {
    const left = gd.honourbattle.wzzbCountInfo.leftBuyCount;
    if (left <= 0) return ncm.err('剩余购买次数不足');
    const limits = cm.duplicate[INSTANCE]?.limitTimes;
    const prices = entries(cm.global[PRICES]?.value);
    const bought = (limits ? numberAt(limits, 1) : SOLD_A_DAY) - left;
    // The price rises with the number already bought today. With a limit of 5 and 2 left, 3 were
    // bought, so the entry at index 3 applies; past the end of the list the last price stays.
    // Without a row of limits the usual price is asked.
    const price = limits ? numberAt(prices[Math.min(bought, prices.length - 1)], 1) : USUAL_PRICE;
    const run = (answer: number): void => {
      // Both ways of agreeing count, with or without the box in the dialog ticked; any other
      // answer sends nothing.
      const isAgreed = answer === AlertDialog.AGREE || answer === AlertDialog.AGREE_SELECT;
      if (isAgreed) GamepvpModel.ins().send23();
    };
    const text = `确认花费 <font color='0x01F801'>${price}</font> 灵符购买1次神魔乱斗挑战次数吗?`;
    // The question is put only to somebody who can pay, and the purchase itself waits for his
    // answer.
    if (canPay(`${MONEY}#${price}`)) AlertDialog.showAlert(text, '', ['取 消', '确 认'], { run }, true);
  }

  /**
   * The checks go from a running search over the level of access and the place to the tries left,
   * and the first that fails ends it with no request sent.
   */
  private match(): void {
    const { honourbattle, arpgInst } = gd;
    // Whoever has lost the window of his search finds it again.
    if (honourbattle.wzzbCountInfo.matchState !== 0) return void uim.show(MATCHING);
    if (!checkCondition(cm.global[CONDITION]?.value, true)) return;
    if (!arpgInst.issafe) return ncm.err('请使用回城石回到安全区匹配');
    // More of them are sold in this window.
    const { playerBean: told, leftCount } = honourbattle.wzzbCountInfo;
    // While the hero's record has not arrived, a count of 0 proves nothing, so the request goes
    // out and the server decides.
    if (told && leftCount <= 0) return ncm.err('挑战次数不足');
    if (signUp()) uim.hide(ARENA);
  }
}

/** Asks for a match, alone or for the team. False: nothing was done about it. */
function signUp(): boolean {
  // Without a team the hero signs up alone, with the kind of fight named. In a team only the
  // captain's tap sends the request for all; a team whose captain is not known is treated as led
  // by somebody else.
  const { myTeam, capTain, teamMember } = gd.group;
  if (!myTeam) GamepvpModel.ins().send1(DaKuafuType.wzzb);
  else if (!capTain?.basicPlayerBean.rid.equals(gd.player.uid)) ncm.err('请由队长申请组队匹配');
  else if (teamMember.length > TEAM) {
    // Three members pass, four do not. The false result keeps the arena window open, so the team
    // can be made smaller and the button tried again.
    ncm.err('最多可允许三名玩家进行组队匹配');
    return false;
  } else GamepvpModel.ins().send30();
  return true;
}
