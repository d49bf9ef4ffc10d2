import { ItemColumn } from '#config/rows/item';
import { lastReached, withLevel } from '#logic/rows';
import { atRate, parseAttributes, writeAttributes } from '#logic/text/attributes';
import { entries, numbers } from '#logic/text/joined';
import { JianghunModel } from '#net/models/JianghunModel';
import { content } from '../../content';
import { on } from '../../server/messages';
import { boon } from '../../world/boons';
import { missing } from '../../world/conditions';
import type { Hero } from '../../world/Hero';
import { itemRow } from '../../world/items';
import { ofHero } from '../../world/ofHero';
import { Ladder } from '../../world/Ladder';

/** The general souls, and how far gear from the bag has tempered each of them. */
const souls = new Ladder({
  rows: (type) => Object.values(content.tables.jiang[type] ?? {}),
  price: ({ cost }) => ({ cost }),
  gives: (row) => row.attribute,
});
const tempering = ofHero(() => new Map<number, { level: number; exp: number }>());
const temperingOf = (hero: Hero, type: number) => tempering(hero).get(type) ?? { level: 0, exp: 0 };
const temperingRow = (type: number, level: number) => withLevel(content.tables.jianghun_cuiling[type], level);

function tell(hero: Hero): void {
  const list = souls.reached(hero).map(([type, { lv }]) => {
    const { level, exp } = temperingOf(hero, type);
    return { type, level: lv, cuiLianExp: exp, cuiLianLevel: level };
  });
  hero.send(JianghunModel, 2, list);
}
on(JianghunModel, 1, tell);
on(JianghunModel, 3, (hero, { type }) => {
  if (souls.climb(hero, type)) tell(hero);
});

on(JianghunModel, 4, (hero, { type, materials }) => {
  const state = { ...temperingOf(hero, type) };
  const row = temperingRow(type, state.level);
  const pieces = materials.flatMap((lid) => hero.bag.find(lid) ?? []);
  const gained = pieces.map(({ itemId }) => itemRow(itemId)?.[ItemColumn.soulExperience] ?? 0);
  if (souls.placeOf(hero, type) === 0) return hero.warn('将魂未激活！');
  if (!row?.next) return hero.warn('已淬灵至最大等级');
  const refusal = missing(hero, row.condition);
  if (refusal) return hero.warn(refusal);
  if (pieces.length === 0 || gained.includes(0)) return hero.warn('这些不能用来淬灵');
  for (const piece of new Set(pieces)) {
    state.exp += gained[pieces.indexOf(piece)]!;
    hero.bag.remove(piece);
  }
  for (let at = row; at?.next && state.exp >= at.exp; at = temperingRow(type, state.level)!) {
    state.exp -= at.exp;
    state.level++;
  }
  tempering(hero).set(type, state);
  hero.refresh();
  tell(hero);
});

/** A tempered soul gives more of its own attributes, and some besides. */
boon((hero) =>
  souls.reached(hero).map(([type, soul]) => {
    const row = temperingRow(type, temperingOf(hero, type).level);
    if (!row?.attributeUp) return undefined;
    const own = parseAttributes(soul.attribute);
    const raised = numbers(row.attribute).map(
      (id) => [id, atRate(own.get(id) ?? 0, row.attributeUp)] as const,
    );
    return [writeAttributes(new Map(raised)), row.extraAttribute].filter(Boolean).join('|');
  }),
);
boon((hero) => {
  const sum = souls.reached(hero).reduce((all, [type]) => all + temperingOf(hero, type).level, 0);
  const tier = lastReached(content.tables.jianghun_cuiling_suit, ({ totalLevel }) => totalLevel <= sum);
  return [entries(tier?.attribute)[hero.career - 1]];
});
