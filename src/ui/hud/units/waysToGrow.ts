/*
 * Pairs each way of growing with the address of a window and a check for whether a step is
 * possible now. The table is built once, but it keeps no results: the checks are functions that
 * read the game's data when called, so a caller must ask again after something changes. Addresses
 * are fixed strings, except for three functions that put in a page or index read at the moment of
 * opening. Entries that differ only in their slot come from a helper, which keeps address and
 * check in step.
 */
import { shengZhuangHint } from '#logic/gear/holyGear';
import { cm, gd } from '#registry';

/** A way for the hero to grow, and whether he can take a step on it now. */
export interface UpgradeHint {
  name: string;
  /** Leads to its window. */
  link: string | (() => string);
  /**
   * Answers with a real boolean, so entries whose source gives a number or an object convert it
   * first, with `> 0` or `!!`.
   */
  lit(): boolean;
}

/** The recipes for rings with powers of their own. */
const RINGS = 413;

/** A piece that is cast by its slot. */
const cast = (name: string, slot: number): UpgradeHint => ({
  name,
  link: `1#378#${slot}`,
  // The slot goes into both the address and the check, so the two can't drift apart: 321 gives
  // "1#378#321" and asks about slot 321.
  lit: () => gd.makingDots.checkEquipduanzaoHint(slot),
});

/** Every way for the hero to grow, in the order of the list. */
export const waysToGrow: readonly UpgradeHint[] = [
  { name: '新技能', link: '1#501#2', lit: () => gd.skill.canLearn },
  { name: '转生', link: '1#300#1', lit: () => gd.zhuansheng.checkCuiTiHint() },
  { name: '龙魂', link: '1#300#3', lit: () => gd.longHunData.longHunRedHint() },
  { name: '炼体', link: '1#300#2', lit: () => gd.liantiData.checkRedPoint() },
  { name: '称号', link: '1#557', lit: () => !!gd.gearDots.fenghao },
  { name: '淬体', link: '1#398', lit: () => gd.liantiData.anyBodyHint() },
  { name: '神魔锻体', link: '1#398#1', lit: () => gd.shenmo.anyHint() },
  { name: '炼妖', link: '1#555#2', lit: () => gd.lianyaohuData.checkUpRed() },
  { name: '圣装', link: '1#555#3', lit: shengZhuangHint },
  { name: '四大传承', link: '1#451', lit: () => gd.inherit.checkRed() },
  {
    name: '天命灵根',
    // A function, since the page can change after this table is built; a plain string would keep
    // the page of load time.
    link: () => `1#377#0#${gd.linggentianmingData.getPage()}`,
    // The check gives a number here, and zero or less counts as nothing to do.
    lit: () => gd.linggentianmingData.checkupHint() > 0,
  },
  {
    name: '天命升华',
    // Shares the page with the entry above; only the third part, 1 in place of 0, tells the two
    // addresses apart.
    link: () => `1#377#1#${gd.linggentianmingData.getPage()}`,
    lit: () => gd.linggenshenghua.checkRed(),
  },
  cast('七星灯', 321),
  cast('招魂幡', 320),
  cast('雷灵珠', 322),
  cast('翻天印', 323),
  cast('炼妖壶', 319),
  { name: '时装', link: '1#378#0', lit: () => gd.makingDots.fashionduanzaoHint },
  cast('面纱', 406),
  cast('盾牌', 402),
  { name: '注灵', link: '1#242', lit: () => gd.zhulingdata.checkHint() },
  { name: '门派技能', link: '1#454', lit: () => gd.sectSkill.checkRedHint() },
  { name: '阵法', link: '1#241#0', lit: () => gd.gearDots.checkZhenFaHint() },
  { name: '龙装融合', link: '1#455', lit: () => gd.longzhuangdata.checkLongZhuangAllRed() },
  { name: '足迹', link: '1#241#1', lit: () => gd.zhenfa.getZuJiLevelUpHint() },
  { name: '时装升阶', link: '1#313', lit: () => gd.shizhuangdunpaiup.shiZhuangCostEnough() },
  { name: '盾牌升阶', link: '1#315', lit: () => gd.shizhuangdunpaiup.duiPaiCostEnough() },
  { name: '英雄勋章', link: '1#318#2', lit: () => gd.xiuluoxunzhang.redHint },
  { name: '天命', link: '1#319', lit: () => gd.tianming.h5updateHin() },
  { name: '万字诀附灵', link: '1#324#1', lit: () => !!gd.gearDots.equip_strangefire },
  { name: '兽魂打造', link: '1#383#0', lit: () => gd.crafting.checkFaBaoAllRed() },
  { name: '兽魂融合', link: '1#383#1', lit: () => gd.magicweapon.checkAllRed() },
  { name: '兽魂注灵', link: '1#383#2', lit: () => gd.magicweapon.checkShouHunZhuLingAllRed() },
  { name: '兽魂炼魂', link: '1#383#3', lit: () => gd.magicweapon.checkLianHunAllRed() },
  { name: '异火融合', link: '1#392#0', lit: () => !!gd.gearDots.yihuoRedPoint() },
  { name: '神器合成', link: '1#386#1', lit: () => gd.strangeFireData.checkShenQiAllLevelUpHint() },
  { name: '阵魂', link: '1#241#2', lit: () => gd.zhenfa.checkZhenHunUpgradeHint() },
  { name: '神将', link: () => `1#555#${gd.mochong.getAllHintIndex()}`, lit: () => gd.mochong.checkAllHint() },
  { name: '装备觉醒', link: '1#589#0', lit: () => gd.equipJuexing.checkJueXinRedHint() },
  { name: '强散融合', link: '1#589#2', lit: () => gd.upgrades.yiHuoFuHunHint() },
  { name: '圣器升星', link: '1#245#0', lit: () => gd.shengqi.checkStarRedHint() },
  { name: '将魂', link: '1#241#5', lit: () => gd.jianghunData.isUpgradable() },
  { name: '神铸', link: '1#589#3', lit: () => gd.zhuangbeishenzhuData.checkZhaungBeiShenZhuRedHint() },
  { name: '坐骑', link: '1#596#0', lit: () => gd.shouJue.mountWaits() },
  { name: '绝技', link: '1#241#4', lit: () => gd.jueji.checkRedPoint() },
  { name: '伏羲装备', link: '1#241#6', lit: () => gd.fuxiData.checkHint() },
  {
    name: '特戒合成',
    link: `1#518#5#${RINGS}`,
    // Looks the recipes up under the same number that ends the address. Without such a row an
    // empty object is checked, so the call still gets something to go through.
    lit: () => !!gd.crafting.checkCompound(cm.compound[RINGS] ?? {}),
  },
];
