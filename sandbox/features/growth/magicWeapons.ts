/*
 * Lets heroes craft pieces, open slots on their gear positions, set pieces in or take them out,
 * and strengthen them by infusion and refining. The per-hero state holds the open slots, the piece
 * in each filled slot, and the infusion count of each slot. Handlers check first, then take the
 * price, then change that state or the bag, and send the result. The boon at the end turns the
 * filled slots into attributes, so handlers that alter them refresh the hero.
 */
import { ItemColumn } from '#config/rows/item';
import type { RowOf } from '#config/tables';
import { lastReached } from '#logic/rows';
import { attributesAtRate, writeAttributes } from '#logic/text/attributes';
import { itemCount, itemCounts } from '#logic/text/items';
import type { Reply } from '#net/defineModel';
import { MagicweaponModel } from '#net/models/MagicweaponModel';
import { Long } from '#platform/Long';
import { content } from '../../content';
import { on } from '../../server/messages';
import { attributesFor, boon } from '../../world/boons';
import { happened } from '../../world/happenings';
import type { Hero } from '../../world/Hero';
import { itemRow, newItem } from '../../world/items';
import { ofHero } from '../../world/ofHero';
import { reveal } from '../../world/views';

/**
 * The record of a filled slot has the shape of the reply, so it is sent as it stands. Infusion and
 * refining change these objects in place.
 */
type Inlay = NonNullable<Reply<typeof MagicweaponModel, 5>['weaponList'][number]>;

/** The kind of pieces that go into the slots of gear. */
const MAGIC = 7;
const TWINS: Readonly<Record<number, number>> = { 9: 2, 10: 3 };
/**
 * Tells the refining handler where to look for the piece; whatever isn't BAG is looked up by slot.
 */
const Source = { SLOT: 1, BAG: 2 } as const;

const allSlots = () => Object.values(content.tables.fabaokong).flatMap((slots) => Object.values(slots));
const slotRow = (slotId: number) => allSlots().find(({ id }) => id === slotId);

/** The slots that are open, and what is in them. The first of each position is open from the start. */
const inlays = ofHero(() => ({
  open: new Set(allSlots().flatMap(({ id, index }) => (index === 1 ? id : []))),
  held: new Map<number, Inlay>(),
  /** How often each was infused: that stays when another soul moves in. */
  infused: new Map<number, number>(),
}));

const held = (hero: Hero) => ({ weaponList: [...inlays(hero).held.values()] });
reveal(held);

const tell = (hero: Hero): void =>
  hero.send(MagicweaponModel, 5, { configIdList: [...inlays(hero).open], ...held(hero) });
on(MagicweaponModel, 4, tell);

/** What is made has a rate for its attributes, and beast souls have a gift. */
on(MagicweaponModel, 1, (hero, { recipeId }) => {
  const recipes = Object.values(content.tables.fabaohecheng).flatMap((group) => Object.values(group));
  const row = recipes.find(({ id }) => id === recipeId);
  // Checked before paying, so that a full bag costs nothing.
  if (hero.bag.free === 0) return hero.warn('背包已满');
  if (!row || !hero.pays(row.cost)) return;
  // Only the item id of the pick is used; one piece is made whatever its count says.
  const { itemId } = hero.world.pick(itemCounts(row.random, '|'));
  // A gifted piece starts at the first row of the refining table; 0 marks one without a gift.
  const hasGift = !!itemRow(itemId)?.[ItemColumn.buffs];
  const piece = {
    ...newItem(itemId, 1),
    magicWeaponAttributeRate: hero.world.whole(5000, 15_000),
    magicWeaponBuffId: hasGift ? (Object.values(content.tables.shouhunlianhun)[0]?.id ?? 0) : 0,
  };
  hero.bag.put(piece);
  happened('gained', hero, itemId, 1);
  const { magicWeaponAttributeRate, magicWeaponBuffId } = piece;
  hero.send(MagicweaponModel, 2, { itemConfigId: itemId, magicWeaponAttributeRate, magicWeaponBuffId });
});

on(MagicweaponModel, 3, (hero, { slotId }) => {
  const row = slotRow(slotId);
  // A slot without a cost can't be opened by request. Paying comes last, so a slot that is already
  // open takes nothing.
  if (!row?.cost || inlays(hero).open.has(slotId) || !hero.pays(row.cost, row.condition)) return;
  inlays(hero).open.add(slotId);
  tell(hero);
});

/** A position takes one piece of each kind. */
function setIn(hero: Hero, weaponId: Long, slotId: number): void {
  // Within this function held is the hero's map, not the function of that name above.
  const { open, held, infused } = inlays(hero);
  const [piece, row] = [hero.bag.find(weaponId), slotRow(slotId)];
  const item = piece && itemRow(piece.itemId);
  // A filled slot refuses silently: its piece has to be taken out first.
  if (!piece || !row || item?.[ItemColumn.craftKind] !== MAGIC || !open.has(slotId) || held.has(slotId))
    return;
  const kind = item[ItemColumn.subKind];
  // Neighbours are compared by their real position, before twins are mapped, so positions 2 and 9
  // may each hold a piece of the same kind.
  const isThere = [...held.values()].some(({ slotConfigId, itemConfigId }) => {
    const isNeighbour = slotRow(slotConfigId)?.pos1 === row.pos1;
    return isNeighbour && itemRow(itemConfigId)?.[ItemColumn.subKind] === kind;
  });
  // The second ring and the second bracelet take what the first ones do.
  const slot = TWINS[row.pos1] ?? row.pos1;
  if (isThere || item[ItemColumn.slot] !== slot) return hero.warn('这里放不进去');
  if (!hero.pays(row.incost)) return;
  hero.bag.remove(piece);
  // The count comes from the slot, not the piece: in a slot infused to 12, a new piece starts at
  // 12.
  held.set(slotId, {
    slotConfigId: slotId,
    itemConfigId: piece.itemId,
    magicWeaponRate: piece.magicWeaponAttributeRate,
    magicWeaponBuffId: piece.magicWeaponBuffId,
    count: infused.get(slotId) ?? 0,
  });
}

on(MagicweaponModel, 5, (hero, { inlays: wanted }) => {
  // Pieces go in one after another, so of two that exclude each other the earlier in the request
  // wins.
  for (const one of wanted) if (one) setIn(hero, one.weaponId, one.slotConfigId);
  hero.refresh();
  tell(hero);
});

on(MagicweaponModel, 6, (hero, { slotIds }) => {
  for (const slotId of slotIds) {
    const inlay = inlays(hero).held.get(slotId);
    if (!inlay) continue;
    // Each piece taken out may use up the last space, so this is asked every time. Breaking
    // instead of returning still reports the pieces already out.
    if (hero.bag.free === 0) {
      hero.warn('背包已满');
      break;
    }
    if (!hero.pays(slotRow(slotId)?.outcost ?? '')) continue;
    // The infused count is left alone, for the next piece in this slot.
    inlays(hero).held.delete(slotId);
    hero.bag.put({
      ...newItem(inlay.itemConfigId, 1),
      magicWeaponAttributeRate: inlay.magicWeaponRate,
      magicWeaponBuffId: inlay.magicWeaponBuffId,
    });
  }
  hero.refresh();
  tell(hero);
});

// ---- beast souls: injected in their slots, refined anywhere

const injection = ({ slotConfigId, count }: Inlay) => {
  const rows = content.tables.shouhunzhuling[slotConfigId];
  return lastReached(rows, ({ zlz }) => zlz <= count);
};

/** One infusion: rows tell what it adds in tenths of a percent, and what a point is worth in hundredths. */
const pointsOf = ({ world }: Hero, { min, max, zlzjz }: RowOf<'shouhunzhuling'>[number]): number =>
  Math.max(1, Math.round((world.whole(min, max) * 10) / zlzjz));

on(MagicweaponModel, 7, (hero, { slotId }) => {
  const inlay = inlays(hero).held.get(slotId);
  // The last row sets the limit, so rows must ascend by zlz. A slot without rows has limit 0 and
  // counts as full before anything is paid.
  const most = content.tables.shouhunzhuling[slotId]?.at(-1)?.zlz ?? 0;
  if (!inlay) return hero.warn('未融合');
  if (inlay.count >= most) return hero.warn('已满级');
  const row = injection(inlay);
  if (!row || !hero.pays(row.cost)) return;
  // A draw of 30 with zlzjz 50 gives 30 * 10 / 50 = 6 points. From 98 with a limit of 100, only 2
  // of them count.
  inlay.count = Math.min(most, inlay.count + pointsOf(hero, row));
  // Kept in step with the inlay, since setting in a later piece reads this copy.
  inlays(hero).infused.set(slotId, inlay.count);
  hero.refresh();
  tell(hero);
});

on(MagicweaponModel, 8, (hero, { source, slotId, itemId }) => {
  const piece = source === Source.BAG ? hero.bag.find(itemId) : inlays(hero).held.get(slotId);
  const row = content.tables.shouhunlianhun[piece?.magicWeaponBuffId ?? 0];
  if (!piece || !row) return hero.warn('当前装备不能炼魂!');
  if (!itemCount(row.cost) || !row.nextId) return hero.warn('当前装备炼魂已满级!');
  // The price is gone even if the roll fails; a probability of 2500 succeeds one time in four.
  // Failure leaves the gift as it was.
  if (!hero.pays(row.cost)) return;
  const succeed = hero.world.chance(row.probability / 10_000);
  if (succeed) piece.magicWeaponBuffId = row.nextId;
  // Only a piece from the bag has a lid, which tells it from an inlay and decides which update is
  // sent.
  if ('lid' in piece) hero.bag.touch(piece);
  else tell(hero);
  hero.refresh();
  const weaponId = 'lid' in piece ? piece.lid : Long.Zero;
  hero.send(MagicweaponModel, 9, { type: source, slotConfigId: slotId, weaponId, succeed });
});

/** What is set into a piece counts while that piece is worn. */
boon((hero) =>
  [...inlays(hero).held.values()].flatMap((inlay) => {
    if (!hero.worn.has(slotRow(inlay.slotConfigId)?.pos1 ?? 0)) return [];
    const injected = injection(inlay);
    // All points are valued by the current row, so reaching a new row revalues the earlier ones
    // too. A rate of 8000 with 6 points at 50 becomes 8300. It scales only the piece's own
    // attributes; those of infusion and gift are added unscaled.
    const rate = inlay.magicWeaponRate + inlay.count * (injected?.zlzjz ?? 0);
    const own = attributesFor(hero, itemRow(inlay.itemConfigId)?.[ItemColumn.attributes]);
    return [
      writeAttributes(attributesAtRate(own, rate)),
      injected?.attribute,
      content.tables.shouhunlianhun[inlay.magicWeaponBuffId]?.attribute,
    ];
  }),
);
