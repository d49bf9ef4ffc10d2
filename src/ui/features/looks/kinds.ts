import type { RowOf } from '#config/tables';
import { checkCondition } from '#logic/conditions/check';
import { inOrder } from '#logic/rows';
import { title_type as Kind } from '#logic/states';
import { TitleModel } from '#net/models/TitleModel';
import { ZuoqiModel } from '#net/models/ZuoqiModel';
import { cm, gd } from '#registry';

export type Look = NonNullable<RowOf<'title'>>;

/** The suits have a tab of their own among the kinds. */
export const SUITS = -1;

/** The kinds of looks in the order of their tabs. */
export const KINDS: readonly { key: number; name: string }[] = [
  { key: Kind.weapon, name: '幻武' },
  { key: Kind.cloth, name: '时装' },
  { key: Kind.title, name: '称号' },
  { key: Kind.fazhen, name: '阵法' },
  { key: Kind.pet, name: '宠物' },
  { key: Kind.douli, name: '斗笠' },
  { key: Kind.zuji, name: '足迹' },
  { key: Kind.zuoqi, name: '坐骑' },
  { key: Kind.mochong, name: '神将' },
  { key: Kind.xiaojingling, name: '精灵' },
  { key: SUITS, name: '套装' },
  { key: Kind.qicheng, name: '骑战' },
];

/** The looks that the hero owns, in the order in which they are listed. */
export const ownedLooks = (): Look[] =>
  Object.keys(gd.fame.titleDic)
    .flatMap((id) => (gd.fame.titleDic[id] && cm.title[id] ? [cm.title[id]] : []))
    .toSorted((a, b) => a.index - b.index);

/** The look of a kind that the hero wears; 0 without one. */
export function wornLook(kind: number): number {
  const { player } = gd;
  const worn: Readonly<Record<number, number>> = {
    [Kind.weapon]: player.weaponId,
    [Kind.cloth]: player.fashionId,
    [Kind.title]: player.titleId,
    [Kind.fazhen]: player.fazhenId,
    [Kind.zuoqi]: gd.zuoqi.zuoqiId,
    [Kind.pet]: player.petId,
    [Kind.douli]: player.douliId,
    [Kind.zuji]: player.zujiId,
    [Kind.mochong]: player.mochongId,
    [Kind.xiaojingling]: player.xjinglingId,
  };
  return worn[kind] ?? 0;
}

export const isWorn = ({ id, type }: Look): boolean => !!gd.fame.titleDic[id] && wornLook(type) === id;

/** Puts a look on, or takes it off. A mount is called first. */
export function changeLook(look: Look): void {
  const worn = isWorn(look);
  if (look.type === Kind.zuoqi) ZuoqiModel.ins().send3(worn ? 0 : look.id);
  if (worn) TitleModel.ins().send8(look.id);
  else TitleModel.ins().send6(look.id);
}

/** What stands for the last level. */
export const TOP = 'Max';

/** The level of a look that has levels: "Lv:3", or "Max" at the end. */
export function levelText({ id }: Look): string {
  const rows = cm.titlelevel[id];
  if (!rows) return '';
  const level = gd.fame.titleLevelInfo[id] ?? 0;
  const next = inOrder(rows)[level];
  if (!next || !checkCondition(next.condition2)) return TOP;
  return level > 0 ? `Lv:${rows[level - 1]?.level ?? level}` : '';
}

/** An item that stands for a look, else a picture of its kind. */
export const signOf = ({ itemsId, needItem, type }: Look): { item?: number; icon?: string } =>
  itemsId || needItem ? { item: itemsId || needItem } : { icon: `look_${type}` };
