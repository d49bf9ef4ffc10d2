import { CommonUtils } from '#logic/CommonUtils';
import { checkCondition } from '#logic/conditions/check';
import { checkOpenLevel } from '#logic/openLevel';
import { cm, gd } from '#registry';
import type { SystemButtonName } from './systemButtons';

const TALENTS = 43230;
const TREASURE_HUNT = 280023;
const STORE = 520;
const DISCOUNTS = 3;
/** Bodies that can be refined. */
const BODIES = [102, 101, 103, 104, 105];
const ALL_LOOKS = -1;
const DIVINE_GENERALS = 1;

const talentWaits = (): boolean =>
  checkCondition(cm.global[TALENTS]?.value) && gd.cuitiData.getFenghaoTianfuHint();

/** With its page of discounts the mall tells of those, else of what is sold daily. */
const mallWaits = (): boolean =>
  checkOpenLevel(STORE, DISCOUNTS)
    ? gd.activity.showStoreLeiJiRedpoint() || gd.store.getStoreDiscountHint()
    : gd.zhuansheng.checkDailyPurchaseHint();

/** When the red dot of a system button is lit, besides those that all touch bars have. */
export const systemHints: Partial<Record<SystemButtonName, () => boolean>> = {
  btn_zhenfa: () =>
    gd.zhenfa.getZhenFaLevelUpHint() ||
    gd.zhenfa.getZuJiLevelUpHint() ||
    gd.zhenfa.checkZhenHunUpgradeHint() ||
    gd.zhenfa.checkZhenHunRewardHint() ||
    gd.zhenfa2.checkShenBingAllHint() ||
    gd.jueji.checkRedPoint() ||
    gd.jianghunData.isUpgradable() ||
    gd.fuxiData.checkHint() ||
    gd.cuitiData.canFengHaoUpLevel() ||
    talentWaits(),
  btn_zhuansheng: () =>
    gd.zhuansheng.checkCuiTiHint() ||
    gd.zhuansheng.checkHaoLiHint() ||
    gd.zhuansheng.checkShenLongHint() ||
    gd.longHunData.longHunRedHint(),
  btn_skill: () => gd.skill.checkSkillJueXinRedHint() || gd.skillJinJieData.checkJinJieHint(),
  btn_chongwu: () =>
    gd.chongWu.getSelectHit() ||
    gd.chongWu.getLevelUpHint() ||
    gd.shouJue.getQiangHuaHint() ||
    gd.chongWuEquip.getStrengthenHint(),
  btn_tiangong: () => gd.player.teJieCuiLianRed() || !!gd.angler.baoshiHint,
  btn_tulu: () => gd.tulu.getTuLuLevelUpHint() || gd.store.checkHandbookHint(),
  btn_cosplay2: () =>
    gd.mochong.checkHint(DIVINE_GENERALS) ||
    gd.lianyaohuData.lianYaoHuHint() ||
    CommonUtils.shengZhuangHint(),
  btn_jianghun: () => gd.bag.updateAllZhuHunHint() || gd.fuxiData.checkHint(),
  btn_cuiti: () => gd.cuitiData.checkRed(),
  btn_shengqi: () =>
    gd.shengqi.checkStarRedHint() ||
    gd.shengqi.checkUpRedHint() ||
    gd.xinfa.checkHunshiHint() ||
    gd.tianguanData.checkRedHint() ||
    gd.mingwenData.checkRedDot() ||
    gd.activity.checkNewWaBaoHint(TREASURE_HUNT),
  btn_duanzao: () =>
    !!gd.angler.equipJueXingHint ||
    gd.player.qiLingFuHunHint() ||
    gd.player.yiHuoFuHunHint() ||
    gd.zhuangbeishenzhuData.checkZhaungBeiShenZhuRedHint(),
  btn_fenghao: () => gd.cuitiData.canFengHaoUpLevel() || gd.cuitiData.getFenghaoTianfuHint(),
  btn_cuiti_new: () =>
    gd.liantiData.checkRedPoint() ||
    BODIES.some((body) => gd.liantiData.getRedPoint(body)) ||
    gd.xinfa2.checkRed(),
  btn_shangcheng: mallWaits,
  btn_zuoqi: () => gd.zuoqi.checkHint(),
  btn_unionCamp: () => gd.weiwang.getLevelUpHint() || gd.weiwang.getLingQuHint() || gd.weiwang.getTaskHint(),
  btn_cosplay: () => gd.fame.checkSelectAnger(ALL_LOOKS) || gd.fame.checkAllTitleHint(),
};

/** After these notifications only some dots can have changed. */
export const hintsChangedBy: Readonly<Record<number, readonly SystemButtonName[] | undefined>> = {
  5: ['btn_chongwu', 'btn_tulu', 'btn_tiangong', 'btn_duanzao', 'btn_zuoqi'],
  609: ['btn_shangcheng'],
  627: ['btn_chongwu'],
  634: ['btn_chongwu'],
  692: ['btn_tiangong'],
  785: ['btn_zuoqi'],
  819: ['btn_skill'],
  830: ['btn_cuiti_new'],
};
