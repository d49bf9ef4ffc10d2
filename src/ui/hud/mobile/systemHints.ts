/*
 * Answers for each system button, and for the bag, whether something waits behind it. The checks
 * keep nothing: they ask the models in gd anew at each call, so whoever draws the dots has to call
 * again after a change. Conditions are joined by "or" and stop at the first that holds, so the
 * later ones may not run at all. btn_option and btn_paimai have no entry, and a caller must expect
 * that.
 */
import { shengZhuangHint } from '#logic/gear/holyGear';
import { checkOpenLevel } from '#logic/conditions/openLevel';
import { gd } from '#registry';
import type { SystemButtonName } from './systemButtons';

const TREASURE_HUNT = 280023;
/**
 * The same window that btn_shangcheng opens in systemButtons; the two numbers have to agree.
 */
const STORE = 520;
const DISCOUNTS = 3;
const ALL_LOOKS = -1;
const DIVINE_GENERALS = 1;

/** With its page of discounts the mall tells of those, else of what is sold daily. */
const mallWaits = (): boolean =>
  checkOpenLevel(STORE, DISCOUNTS)
    ? gd.recharged.showStoreLeiJiRedpoint() || gd.store.getStoreDiscountHint()
    : gd.gifts.checkDailyPurchaseHint();

function guildWaits(): boolean {
  // The first and the last of these count with any truthy value, the three between them only when
  // they are exactly 1.
  const { unionDonateHint, union_active, union_apply, union_redpackage, yaoqianshuHint } = gd.rewardDots;
  const isCalled =
    !!unionDonateHint || [union_active, union_apply, union_redpackage].includes(1) || !!yaoqianshuHint;
  return isCalled || gd.task.hasGuildReward() || gd.baodi.hasFreeTurn() || gd.union.CanUpShenhuang();
}

/** When the red dot of a system button is lit. */
export const systemHints: Partial<Record<SystemButtonName | 'btn_bag', () => boolean>> = {
  btn_bag: () => gd.makingDots.bag_hasItemCanBeUse === 1,
  btn_hecheng: () => gd.makingDots.getCompoundAnglerInHomeUI(),
  btn_union: guildWaits,
  // A 1 in email_read or baodian_read lights the dot, whatever the names suggest.
  btn_friend: () =>
    gd.rewardDots.email_read === 1 || gd.rewardDots.baodian_read === 1 || !!gd.rewardDots.guajiaHint,
  // The last check, of fuxiData, is also asked for btn_jianghun: one cause can light both buttons.
  btn_zhenfa: () =>
    gd.zhenfa.getZhenFaLevelUpHint() ||
    gd.zhenfa.getZuJiLevelUpHint() ||
    gd.zhenfa.checkZhenHunUpgradeHint() ||
    gd.zhenfa.checkZhenHunRewardHint() ||
    gd.zhenfa2.checkShenBingAllHint() ||
    gd.jueji.checkRedPoint() ||
    gd.jianghunData.isUpgradable() ||
    gd.fuxiData.checkHint(),
  // SystemFace asks checkCuiTiHint too, to choose the arguments with which the rebirth window
  // opens.
  btn_zhuansheng: () =>
    gd.zhuansheng.checkCuiTiHint() ||
    gd.zhuansheng.checkHaoLiHint() ||
    gd.zhuansheng.checkShenLongHint() ||
    gd.liantiData.checkRedPoint() ||
    gd.longHunData.longHunRedHint(),
  btn_skill: () => gd.skill.checkSkillJueXinRedHint() || gd.skillJinJieData.checkJinJieHint(),
  btn_chongwu: () =>
    gd.chongWu.getSelectHit() ||
    gd.chongWu.getLevelUpHint() ||
    gd.shouJue.getQiangHuaHint() ||
    gd.chongWuEquip.getStrengthenHint(),
  // The hint needn't be a boolean, so it is turned into one.
  btn_tiangong: () => gd.upgrades.teJieCuiLianRed() || !!gd.gearDots.baoshiHint,
  btn_tulu: () => gd.tulu.getTuLuLevelUpHint() || gd.store.checkHandbookHint(),
  btn_cosplay2: () =>
    gd.mochong.checkHint(DIVINE_GENERALS) || gd.lianyaohuData.lianYaoHuHint() || shengZhuangHint(),
  btn_jianghun: () => gd.crafting.updateAllZhuHunHint() || gd.fuxiData.checkHint(),
  btn_cuiti: () => gd.cuitiData.checkRed(),
  btn_shengqi: () =>
    gd.shengqi.checkStarRedHint() ||
    gd.shengqi.checkUpRedHint() ||
    gd.shengqi.checkCastingHint() ||
    gd.xinfa.checkHunshiHint() ||
    gd.tianguanData.checkRedHint() ||
    gd.mingwenData.checkRedDot() ||
    gd.digs.checkNewWaBaoHint(TREASURE_HUNT),
  btn_duanzao: () =>
    gd.equipJuexing.checkJueXinRedHint() ||
    gd.upgrades.qiLingFuHunHint() ||
    gd.upgrades.yiHuoFuHunHint() ||
    gd.gearDots.runeHint ||
    gd.zhuangbeishenzhuData.checkZhaungBeiShenZhuRedHint(),
  btn_fenghao: () => gd.cuitiData.checkFenghaoUpdateHint(),
  btn_cuiti_new: () => gd.liantiData.anyBodyHint() || gd.shenmo.anyHint() || gd.xinfa2.checkRed(),
  btn_shangcheng: mallWaits,
  btn_zuoqi: () => gd.shouJue.mountWaits(),
  btn_unionCamp: () =>
    gd.rewardDots.union_zhenying === 1 ||
    gd.weiwang.getLevelUpHint() ||
    gd.weiwang.getLingQuHint() ||
    gd.weiwang.getTaskHint(),
  btn_cosplay: () => gd.fame.checkSelectAnger(ALL_LOOKS) || gd.fame.checkAllTitleHint(),
};
