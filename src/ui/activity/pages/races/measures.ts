import { gd } from '#registry';

/** The attribute that counts as attack, by career. */
const ATTACK = [0, 5, 93, 95];
const PENDANT = 322;

interface Measure {
  /** The player's own value; `ranked` is the one that the ranking knows. */
  text(activity: number, ranked: number): string;
  /** The button that leads to more of it. */
  way: string;
}

const refinement = (): number => Object.values(gd.forge.refineDic).reduce((sum, level) => sum + level, 0);

function level(): string {
  const { lv } = gd.zhuansheng;
  return `等级：${lv ? `${lv}重` : ''}${gd.player.level}级`;
}

/** What races are about, by the type of their activity. */
export const measures: Readonly<Record<number, Measure | undefined>> = {
  430: { text: level, way: '提升等级' },
  432: { text: () => `精炼总等级：${refinement()}级`, way: '提升精炼' },
  435: { text: () => `转生等级：${gd.zhuansheng.lv}转`, way: '提升转生' },
  438: { text: (id) => `套装总战力：${gd.races.suitPowers[id] ?? 0}`, way: '提升套装' },
  44: { text: () => `战力：${gd.player.power}`, way: '提升战力' },
  42: {
    text: () => `攻击：${gd.player.attribute[ATTACK[gd.player.career] ?? 0] ?? 0}`,
    way: '提升攻击',
  },
  267: { text: (id) => `神兵总战力：${gd.races.ShenBingPowers[id] ?? 0}`, way: '提升神兵' },
  29: { text: (id, ranked) => `已消耗：${gd.races.yuanbaoNum[id] || ranked}`, way: '前往消费' },
  20009: { text: (id, ranked) => `已消耗：${gd.races.getLingFuCount(id) || ranked}`, way: '前往消费' },
  117: { text: () => `玉佩等级：${gd.worn.getEquipLevelBySubType(PENDANT)}`, way: '前往提升' },
  43: { text: () => `我的特戒总等级：${gd.worn.getTejieTotalLv()}`, way: '前往提升' },
  4200: { text: (id) => `寻宝次数：${gd.races.getLingFuCount(id)}`, way: '前往寻宝' },
  40101: { text: (_, ranked) => (ranked > 0 ? `我的挑战次数：${ranked}` : ''), way: '前往挑战' },
};
