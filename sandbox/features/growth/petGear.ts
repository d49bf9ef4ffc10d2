/*
 * Keeps the gear of the pet: which special pieces are worn, how strong each place is, and what
 * appraisal and rerolling have put on a piece. A piece lies either in the bag or in the worn map,
 * and change moves it between them. Appraisal and rerolls alter the piece itself, after which
 * changed sends it to the client from whichever side holds it. The strength of a place belongs to
 * the position and not to the piece, so it stays when the gear is swapped. Both boons at the end
 * read the worn pieces, hence the refresh after a change.
 */
import { ItemColumn } from '#config/rows/item';
import { attributesAtRate, writeAttributes } from '#logic/text/attributes';
import { BagModel } from '#net/models/BagModel';
import { ChongWuEquipModel } from '#net/models/ChongWuEquipModel';
import type { Long } from '#platform/Long';
import { content, setting } from '../../content';
import { on } from '../../server/messages';
import type { Special } from '../../world/Bag';
import { PIECES_OF_A_SKILL, petSkillGains } from '../../world/balance';
import { attributesFor, boon } from '../../world/boons';
import { when } from '../../world/happenings';
import type { Hero } from '../../world/Hero';
import { itemRow } from '../../world/items';
import { ofHero } from '../../world/ofHero';
import { wearsApart } from '../equipment';
import { Ladder } from '../../world/Ladder';

/** What an appraised piece has: its skill, and the rate of its attributes in ten-thousandths. */
const Data = { SKILL: 1, RATE: 2 } as const;
/** The row of `global` with the price of a skill for a piece that has none. */
const FIRST_SKILL = 43113;
/**
 * The chance that an appraisal brings a skill along with the rate.
 */
const SKILLED = 0.6;

const worn = ofHero(() => new Map<number, Special>());
/**
 * The rows are keyed by id in their table, so the key is copied in as a string; tellPlaces turns
 * it back into a number.
 */
const places = new Ladder({
  rows: (pos) =>
    Object.entries(content.tables.petEquipStreng[pos] ?? {}).map(([id, row]) => ({ id, ...row })),
  price: ({ cost }) => ({ cost }),
  gives: (row) => row.attribute,
});

const bean = ({ itemId, ...piece }: Special) => ({ ...piece, configId: itemId });
const slotOf = (piece: Special): number => itemRow(piece.itemId)?.[ItemColumn.slot] ?? 0;
const rowOf = (piece: Special) => content.tables.petEquip[piece.itemId];

const tellPlaces = (hero: Hero, success = true): void => {
  const pos = places.reached(hero).map(([place, { id }]) => ({ pos: place, cfgId: Number(id) }));
  hero.send(ChongWuEquipModel, 2, { success, pos });
};
const tellWorn = (hero: Hero): void =>
  hero.send(
    ChongWuEquipModel,
    8,
    [...worn(hero)].map(([pos, piece]) => ({ pos, equipItem: bean(piece) })),
  );
when('entered', (hero) => {
  tellWorn(hero);
  tellPlaces(hero);
});
on(ChongWuEquipModel, 7, tellWorn);

on(ChongWuEquipModel, 1, (hero, { pos }) => {
  if (!worn(hero).has(pos)) return hero.warn('未穿戴装备');
  if (places.climb(hero, pos)) tellPlaces(hero);
});

/** Puts a piece on, or nothing; the one before goes back into the bag. */
function change(hero: Hero, pos: number, piece?: Special): void {
  // Read first, because the set below overwrites it. The new piece leaves the bag before the old
  // one returns, so neither is in both places.
  const before = worn(hero).get(pos);
  if (piece) {
    hero.bag.removeSpecial(piece);
    worn(hero).set(pos, piece);
  } else worn(hero).delete(pos);
  if (before) hero.bag.putSpecial(before);
  hero.refresh();
  // Without a piece equipItem is undefined, which stands for an emptied place.
  hero.send(BagModel, 60, { pos, equipItem: piece && bean(piece) });
}

wearsApart({
  wear(hero, slot, lid) {
    const piece = hero.bag.specials.get(lid.toString());
    // False means that this isn't pet gear for that slot; an unappraised piece is refused with a
    // warning but still counts as dealt with.
    if (!piece || !rowOf(piece) || slotOf(piece) !== slot) return false;
    if (rowOf(piece)?.app) change(hero, slot, piece);
    else hero.warn('宠物装备未鉴定');
    return true;
  },
  takeOff(hero, slot) {
    if (!worn(hero).has(slot)) return false;
    change(hero, slot);
    return true;
  },
});

/**
 * Looks in the bag first and then among the worn pieces, so both can be appraised and rerolled.
 */
const find = (hero: Hero, lid: Long): Special | undefined =>
  hero.bag.specials.get(lid.toString()) ??
  [...worn(hero).values()].find(({ uniqueId }) => uniqueId.equals(lid));

/** Something about a piece is new, wherever it is. */
function changed(hero: Hero, piece: Special): void {
  // The bag takes its piece again under the same id; a worn one is sent with its slot, as in
  // change.
  if (hero.bag.specials.has(piece.uniqueId.toString())) hero.bag.putSpecial(piece);
  else hero.send(BagModel, 60, { pos: slotOf(piece), equipItem: bean(piece) });
  hero.refresh();
  hero.send(ChongWuEquipModel, 5, bean(piece));
}

const valueOf = ({ data }: Special, wanted: number) => data.find(({ key }) => key === wanted)?.value;

/** Always another one than the piece has. */
function rollSkill({ world }: Hero, piece: Special) {
  // A piece without a skill gives undefined here, and then every skill can be drawn.
  const before = valueOf(piece, Data.SKILL);
  const others = Object.values(content.tables.petSkill).filter(({ id }) => id !== before);
  return { key: Data.SKILL, value: world.pick(others).id };
}

on(ChongWuEquipModel, 3, (hero, { uniqueId }) => {
  const piece = find(hero, uniqueId);
  const row = piece && rowOf(piece);
  // A row with app is already appraised, so a piece is appraised and paid for once.
  if (!piece || !row || row.app || !hero.pays(row.cost)) return;
  // From here on rowOf finds the appraised row, while row still holds the one that was paid for.
  piece.itemId = row.itemid;
  // The rate lies between 80% and 130% of the attributes in the row.
  piece.data = [{ key: Data.RATE, value: hero.world.whole(8000, 13_000) }];
  if (hero.world.chance(SKILLED)) piece.data.push(rollSkill(hero, piece));
  changed(hero, piece);
});

function reroll(hero: Hero, uniqueId: Long): void {
  const piece = find(hero, uniqueId);
  const row = piece && rowOf(piece);
  if (!piece || !row?.app || !row.xiLianCost) return hero.warn('品质不足');
  const hasSkill = piece.data.some(({ key }) => key === Data.SKILL);
  if (!hero.pays(hasSkill ? row.xiLianCost : setting(FIRST_SKILL))) return;
  // The right side is worked out before piece.data changes, so rollSkill still sees the old skill
  // and avoids it. The rate is kept.
  piece.data = [...piece.data.filter(({ key }) => key !== Data.SKILL), rollSkill(hero, piece)];
  changed(hero, piece);
}
on(ChongWuEquipModel, 4, (hero, { uniqueId }) => reroll(hero, uniqueId));
on(ChongWuEquipModel, 6, (hero, { uniqueId }) => reroll(hero, uniqueId));

// A skill wakes when enough worn pieces share it, and counts once however many more there are.
// Pieces without a skill count as 0.
boon((hero) => {
  const skills = [...worn(hero).values()].map((piece) => valueOf(piece, Data.SKILL) ?? 0);
  const awake = Object.keys(petSkillGains).map(Number);
  return awake
    .filter((skill) => skills.filter((one) => one === skill).length >= PIECES_OF_A_SKILL)
    .map((skill) => petSkillGains[skill]);
});

boon((hero) =>
  [...worn(hero).values()].flatMap((piece) => {
    // The rate touches the attributes of the petEquip row but not those of the item: at 12,000 an
    // attribute of 500 becomes 600. A piece without a rate counts in full.
    const rate = valueOf(piece, Data.RATE) ?? 10_000;
    const rolled = attributesAtRate(attributesFor(hero, rowOf(piece)?.attribute), rate);
    return [itemRow(piece.itemId)?.[ItemColumn.attributes], writeAttributes(rolled)];
  }),
);
