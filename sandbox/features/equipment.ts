/*
 * Puts gear on and takes it off for a hero, and tells him and those around him of the change.
 * Requests go first to the handlers registered through `wearsApart`, and become a matter of
 * ordinary gear if none of them accepts. Then `dress` checks the piece with `refusalOf`, while
 * `takeOff` asks for room in the bag. Both end in `change`, which moves the items, refreshes the
 * hero and sends the news.
 */
import { ItemColumn } from '#config/rows/item';
import { HOLY, INTO_GEAR, SECOND_SLOTS } from '#logic/gear/slots';
import { EquipModel } from '#net/models/EquipModel';
import { MapModel } from '#net/models/MapModel';
import { on } from '../server/messages';
import type { Long } from '#platform/Long';
import { missing } from '../world/conditions';
import { happened, when } from '../world/happenings';
import type { Hero } from '../world/Hero';
import { passOn } from '../world/insets';
import { type BagItem, itemRow, worn } from '../world/items';

when('entered', (hero) => {
  const equipList = [...hero.worn].map(([slot, item]) => worn(item, slot));
  hero.send(EquipModel, 1, { equipList, fightPower: hero.totalPower });
});

function refusalOf(hero: Hero, item: BagItem, slot: number): string | undefined {
  const row = itemRow(item.itemId)!;
  const own = INTO_GEAR.includes(row[ItemColumn.craftKind]) ? 0 : row[ItemColumn.slot];
  // A holy piece also fits slots that lie a whole number of sets from its own: with own slot s and
  // p pieces to a set, s + p and s + 2p pass up to HOLY.last, but s + 1 doesn't if p is larger
  // than 1.
  const isInSet = own >= HOLY.first && slot <= HOLY.last && (slot - own) % HOLY.pieces === 0;
  if (!own || (slot !== own && slot !== SECOND_SLOTS[own] && !isInSet)) return '穿不到这个位置';
  // A career or sex of 0 in the row means that anybody may wear it.
  if (row[ItemColumn.career] && row[ItemColumn.career] !== hero.career) return '职业不符合！';
  if (row[ItemColumn.sex] && row[ItemColumn.sex] !== hero.sex) return '角色性别不符';
  if (hero.level < row[ItemColumn.level]) return '角色等级不足';
  return missing(hero, row[ItemColumn.condition]);
}

/** Puts a piece into a slot, or nothing; what was there goes into the bag, where the piece has lain. */
function change(hero: Hero, slot: number, piece?: BagItem): void {
  const before = hero.worn.get(slot);
  if (piece) {
    if (before) passOn(hero, before, piece);
    // The new piece leaves the bag before the old one is put there, so that its cell is free for
    // the exchange.
    hero.bag.remove(piece);
    hero.worn.set(slot, piece);
  } else hero.worn.delete(slot);
  if (before) hero.bag.put(before, piece?.gridIndex);
  hero.refresh();
  const changeEquip = piece && worn(piece, slot);
  hero.send(EquipModel, 5, { equipChange: [{ equipIndex: slot, changeEquip }], fightPower: hero.totalPower });
  hero.place?.tell(hero, MapModel, 16, { lid: hero.lid, ...hero.looks });
  happened('dressed', hero);
}

/** What is worn apart from gear. Each says whether it was asked for. */
interface Apart {
  wear?: (hero: Hero, slot: number, lid: Long) => boolean;
  takeOff: (hero: Hero, slot: number, roleId: Long) => boolean;
}
const apart: Apart[] = [];
export const wearsApart = (what: Apart): void => void apart.push(what);

on(EquipModel, 17, (hero, { index, lid }) => {
  // Asks in the order of registration and stops at the first that returns true, so a handler must
  // return false for what isn't its own.
  if (apart.some(({ wear }) => wear?.(hero, index, lid))) return;
  const piece = hero.bag.find(lid);
  if (piece) dress(hero, index, piece);
});

/** Puts a piece on, or tells why not. */
export function dress(hero: Hero, slot: number, piece: BagItem): boolean {
  const refusal = refusalOf(hero, piece, slot);
  if (refusal) hero.warn(refusal);
  else change(hero, slot, piece);
  return !refusal;
}

function takeOff(hero: Hero, slot: number): void {
  const piece = hero.worn.get(slot);
  if (!piece) return;
  // Needed here because nothing leaves the bag in return, unlike when one piece replaces another.
  if (!hero.bag.hasRoom(piece.itemId)) hero.warn('背包已满');
  else change(hero, slot);
}
on(EquipModel, 3, (hero, { roleId, index }) => {
  if (!apart.some((what) => what.takeOff(hero, index, roleId))) takeOff(hero, index);
});
// Goes straight to ordinary gear, without asking the handlers in `apart`.
on(EquipModel, 78, (hero, { index }) => takeOff(hero, index.toNumber()));

// Nothing is strengthened yet.
on(EquipModel, 58, (hero) => hero.send(EquipModel, 51, []));
