/*
 * Manages the relics of a hero on four tracks: stars, levels, nodes and tempering. A first star
 * makes a relic active, and the handlers for the other three refuse a group without one. The
 * ladders hold what has been climbed, listOf gathers all tracks into one record for each relic,
 * and both the owner's message and the public view use it. For a Walker the stars are worked out
 * from his level instead of being read from the ladder.
 */
import { ItemColumn } from '#config/rows/item';
import { RelicTrack } from '#config/rows/shengqi';
import type { RowOf } from '#config/tables';
import { HallowsModel } from '#net/models/HallowsModel';
import { content } from '../../content';
import { on } from '../../server/messages';
import { boon } from '../../world/boons';
import { happened } from '../../world/happenings';
import type { Hero } from '../../world/Hero';
import { itemRow } from '../../world/items';
import { Ladder } from '../../world/Ladder';
import { Tempering } from '../../world/Tempering';
import { reveal } from '../../world/views';
import { Walker } from '../../world/Walker';

/** An artifact gives what it does as an item, and more with every star. */
function ofStar({ items, attribute }: RowOf<'shengqi'>[number][number]): string[] {
  return [itemRow(items)?.[ItemColumn.attributes] ?? '', attribute];
}
const stars = new Ladder({
  rows: (group) => Object.values(content.tables.shengqi[RelicTrack.STARS]?.[group] ?? {}),
  price: ({ costShow, condition }) => ({ cost: costShow, condition }),
  gives: ofStar,
  fromBelow: true,
});
const levels = new Ladder({
  rows: (group) => Object.values(content.tables.shengqi[RelicTrack.LEVELS]?.[group] ?? {}),
  price: ({ cost, condition }) => ({ cost, condition }),
  gives: (row) => row.attribute,
  fromBelow: true,
});
/**
 * Looked up by the type in the message; an unknown type finds no track and is dropped.
 */
const tracks = { [RelicTrack.LEVELS]: levels, [RelicTrack.STARS]: stars };

/** Each artifact has thirteen nodes: a centre, and four lines of three. */
const LINE = 1000;
const GROUP = 10_000;
const nodes = new Ladder({
  rows: (node) => {
    const lines = content.tables.shengqishenzhu[Math.floor(node / GROUP)];
    return Object.values(lines?.[Math.floor((node % GROUP) / LINE)]?.[node % LINE] ?? {});
  },
  price: ({ cost }) => ({ cost }),
  gives: (row) => [row.attribute, row.attributeExtra],
  fromBelow: true,
});

/** A hero's relics. Somebody who plays by himself has as many stars as his level lets him, spread over all. */
function relicsOf(hero: Hero): ReturnType<typeof stars.reached> {
  if (!(hero instanceof Walker)) return stars.reached(hero);
  const groups = Object.entries(content.tables.shengqi[RelicTrack.STARS] ?? {});
  return groups.flatMap(([group, rows], place) => {
    // Half the level is dealt out over the groups in turn. At level 50 with 10 groups there are 25
    // stars: the first five groups get their third row, the others their second. A group whose
    // turn hasn't come has index -1 and is left out.
    const row = Object.values(rows)[Math.ceil((hero.level / 2 - place) / groups.length) - 1];
    return row ? [[Number(group), row]] : [];
  });
}
export const starsOf = (hero: Hero): number => relicsOf(hero).reduce((sum, [, { rank }]) => sum + rank, 0);

/**
 * Counts what is on the ladder, so the stars worked out for a Walker don't enter here.
 */
export const activeRelics = (hero: Hero): number => [...stars.reached(hero)].length;
export const isActive = (hero: Hero, group: number): boolean => !!stars.rowOf(hero, group);

/** Enough active relics make a suit: the best tier that so many have reached. */
boon((hero) => {
  const suits = stars.reached(hero).flatMap(([, row]) => content.tables.equipsuit[row.equipSuit] ?? []);
  const best = suits.toSorted((a, b) => b.level - a.level);
  // With the highest level first, the entry at num is the level that num relics reach. For levels
  // 5, 4, 4, 2 and a num of 3 it is the second 4. With too few relics, or none, there is no such
  // entry and no attribute.
  return [best[(best[0]?.num ?? 0) - 1]?.attribute];
});

const tempering = new Tempering({
  levels: (group) => content.tables.shengqi_cuilian[group],
  worth: (item) => item[ItemColumn.relicExperience],
  // Tempering builds on what the current star gives; an inactive relic offers an empty list.
  own: (hero, group) => {
    const star = stars.rowOf(hero, group);
    return star ? ofStar(star) : [];
  },
  tiers: () => content.tables.shengqi_cuilian_suit,
});

const listOf = (hero: Hero) =>
  relicsOf(hero).map(([group, { id }]) => {
    const level = levels.rowOf(hero, group);
    return {
      group,
      cfgId: [
        ...(level ? [{ key: RelicTrack.LEVELS as number, value: level.id }] : []),
        { key: RelicTrack.STARS, value: id },
      ],
      shenZhu: nodes
        .reached(hero)
        .flatMap(([node, row]) => (row.group === group ? { key: node % GROUP, value: row.id } : [])),
      cuiLianExp: tempering.stateOf(hero, group).exp,
      cuiLianId: tempering.rowOf(hero, group)?.id ?? 0,
    };
  });
reveal((hero) => ({ hallowsList: listOf(hero) }));

const tell = (hero: Hero): void => hero.send(HallowsModel, 2, listOf(hero));
on(HallowsModel, 1, tell);

// Stars may be climbed without an active relic, since that is how it becomes active; levels may
// not.
on(HallowsModel, 3, (hero, { type, group }) => {
  const track = tracks[type as keyof typeof tracks];
  if (type === RelicTrack.LEVELS && !isActive(hero, group)) return hero.warn('圣器未激活');
  if (!track?.climb(hero, group)) return;
  tell(hero);
  // A climb that succeeded has left a row for the group, hence the assertion.
  hero.send(HallowsModel, 4, { type, group, cfgId: track.rowOf(hero, group)!.id });
  if (type === RelicTrack.STARS) happened('starred', hero, group);
});

on(HallowsModel, 5, (hero, { group, line, part }) => {
  // Must be put together just as the nodes ladder takes it apart, or the climb would look up
  // another node.
  const node = group * GROUP + line * LINE + part;
  if (!isActive(hero, group)) return hero.warn('圣器未激活');
  if (!nodes.climb(hero, node)) return;
  tell(hero);
  hero.send(HallowsModel, 6, { group, line, part, cfgId: nodes.rowOf(hero, node)!.id });
});

on(HallowsModel, 7, (hero, { group, materials }) => {
  if (!isActive(hero, group)) return hero.warn('圣器未激活');
  // Checked before feeding, so that no materials go into a relic without a next level.
  if (!tempering.rowOf(hero, group)?.next) return hero.warn('已满级');
  if (tempering.feed(hero, group, materials)) tell(hero);
});
