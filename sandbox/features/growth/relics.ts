import { ItemColumn } from '#config/rows/item';
import { lastReached, withLevel } from '#logic/rows';
import { addAttributes, atRate, parseAttributes, writeAttributes } from '#logic/text/attributes';
import { entries, numbers } from '#logic/text/joined';
import { HallowsModel } from '#net/models/HallowsModel';
import { content } from '../../content';
import { on } from '../../server/messages';
import { boon } from '../../world/boons';
import { missing } from '../../world/conditions';
import type { Hero } from '../../world/Hero';
import { itemRow } from '../../world/items';
import { ofHero } from '../../world/ofHero';
import { Ladder } from '../../world/Ladder';
import { fillLevels } from './fillLevels';

/** The holy artifacts, by their groups: stars make them the hero's, levels strengthen them. */
const Track = { LEVEL: 1, STAR: 2 } as const;

const stars = new Ladder({
  rows: (group) => Object.values(content.tables.shengqi[Track.STAR]?.[group] ?? {}),
  price: ({ costShow, condition }) => ({ cost: costShow, condition }),
  gives: (row) => [itemRow(row.items)?.[ItemColumn.attributes], row.attribute].filter(Boolean).join('|'),
  fromBelow: true,
});
const levels = new Ladder({
  rows: (group) => Object.values(content.tables.shengqi[Track.LEVEL]?.[group] ?? {}),
  price: ({ cost, condition }) => ({ cost, condition }),
  gives: (row) => row.attribute,
  fromBelow: true,
});
const tracks = { [Track.LEVEL]: levels, [Track.STAR]: stars };

/** Each artifact has thirteen nodes: a centre, and four lines of three. */
const LINE = 1000;
const GROUP = 10_000;
const nodes = new Ladder({
  rows: (node) => {
    const lines = content.tables.shengqishenzhu[Math.floor(node / GROUP)];
    return Object.values(lines?.[Math.floor((node % GROUP) / LINE)]?.[node % LINE] ?? {});
  },
  price: ({ cost }) => ({ cost }),
  gives: (row) => [row.attribute, row.attributeExtra].filter(Boolean).join('|'),
  fromBelow: true,
});

export const isActive = (hero: Hero, group: number): boolean => !!stars.rowOf(hero, group);

const tempering = ofHero(() => new Map<number, { level: number; exp: number }>());
const temperRow = (group: number, level: number) => withLevel(content.tables.shengqi_cuilian[group], level);

function tell(hero: Hero): void {
  const list = stars.reached(hero).map(([group, { id }]) => {
    const level = levels.rowOf(hero, group);
    const tempered = tempering(hero).get(group);
    return {
      group,
      cfgId: [
        ...(level ? [{ key: Track.LEVEL as number, value: level.id }] : []),
        { key: Track.STAR, value: id },
      ],
      shenZhu: nodes
        .reached(hero)
        .flatMap(([node, row]) => (row.group === group ? { key: node % GROUP, value: row.id } : [])),
      cuiLianExp: tempered?.exp ?? 0,
      cuiLianId: temperRow(group, tempered?.level ?? 0)?.id ?? 0,
    };
  });
  hero.send(HallowsModel, 2, list);
}
on(HallowsModel, 1, tell);

on(HallowsModel, 3, (hero, { type, group }) => {
  const track = tracks[type as keyof typeof tracks];
  if (type === Track.LEVEL && !isActive(hero, group)) return hero.warn('圣器未激活');
  if (!track?.climb(hero, group)) return;
  tell(hero);
  hero.send(HallowsModel, 4, { type, group, cfgId: track.rowOf(hero, group)!.id });
});

on(HallowsModel, 5, (hero, { group, line, part }) => {
  const node = group * GROUP + line * LINE + part;
  if (!isActive(hero, group)) return hero.warn('圣器未激活');
  if (!nodes.climb(hero, node)) return;
  tell(hero);
  hero.send(HallowsModel, 6, { group, line, part, cfgId: nodes.rowOf(hero, node)!.id });
});

/** Gear from the bag tempers an artifact. */
on(HallowsModel, 7, (hero, { group, materials }) => {
  const state = { ...(tempering(hero).get(group) ?? { level: 0, exp: 0 }) };
  const pieces = [...new Set(materials.flatMap((lid) => hero.bag.find(lid) ?? []))];
  const worth = pieces.map(({ itemId }) => itemRow(itemId)?.[ItemColumn.relicExperience] ?? 0);
  const row = temperRow(group, state.level);
  if (!isActive(hero, group)) return hero.warn('圣器未激活');
  if (!row?.next) return hero.warn('已满级');
  const refusal = missing(hero, row.condition);
  if (refusal || pieces.length === 0 || worth.includes(0)) return hero.warn(refusal ?? '这些不能用来淬炼');
  for (const piece of pieces) hero.bag.remove(piece);
  state.exp += worth.reduce((sum, exp) => sum + exp, 0);
  fillLevels(state, (level) => (temperRow(group, level)?.next ? temperRow(group, level)?.exp : undefined));
  tempering(hero).set(group, state);
  hero.refresh();
  tell(hero);
});

/** Tempering raises what the artifact gives, and adds some; all together reach tiers. */
boon((hero) => {
  const tempered = [...tempering(hero)];
  const total = tempered.reduce((sum, [, { level }]) => sum + level, 0);
  return [
    ...tempered.map(([group, { level }]) => {
      const [row, star] = [temperRow(group, level), stars.rowOf(hero, group)];
      if (!row || !star) return undefined;
      const item = itemRow(star.items)?.[ItemColumn.attributes];
      const own = addAttributes(parseAttributes(item), parseAttributes(star.attribute));
      const more = numbers(row.attribute).map(
        (id) => [id, atRate(own.get(id) ?? 0, row.attributeUp)] as const,
      );
      const extra = entries(row.extraAttribute);
      return [writeAttributes(new Map(more)), extra[hero.career - 1] ?? extra[0]].filter(Boolean).join('|');
    }),
    lastReached(content.tables.shengqi_cuilian_suit, ({ totalLevel }) => totalLevel <= total)?.attribute,
  ];
});
