/*
 * Works out what the two suit panels beside a gear tooltip say. suitsOf picks the kind of suit by
 * the slot and row of the shown piece and hands over to one builder for each kind, which reads the
 * config tables and the wearer's state and returns a finished Suit. Null means that a panel has
 * nothing to show. Nothing is stored between calls, so the counts are those of the moment of the
 * call.
 */
import { ItemColumn } from '#config/rows/item';
import { RelicTrack } from '#config/rows/shengqi';
import type { RowOf } from '#config/tables';
import { ARTIFACTS } from '#data/relics/ShengQiBase';
import { getAttrByDisplay3 } from '#logic/text/attributeText';
import { nameOf, slotOf } from '#logic/items';
import { type SuitInfo, SuitUtil } from '#logic/gear/SuitUtil';
import { SECOND_SLOTS, slotFamilies } from '#logic/gear/slots';
import { careerPart } from '#logic/text/career';
import { fields, numberAt, numbers, toNumber } from '#logic/text/joined';
import { cm, gd } from '#registry';
import { TipStyle } from '../TipColumn';
import { HolyGear, type ShownPiece } from './ShownPiece';

/** A suit as its panel tells it: which pieces count, and what they give together. */
export interface Suit {
  name: string;
  /**
   * Can exceed the number of pieces, since an exclusive suit counts souls as well.
   */
  count: number;
  need: number;
  pieces: readonly { name: string; counts: boolean }[];
  /** The colours of the count and of missing pieces, where they differ. */
  countStyle?: number;
  missing?: number;
  bonus: string;
  /** The heading of the bonus, when it is no plain count of pieces. */
  bonusTitle?: string;
}

/** The colour of pieces that are missing. */
export const MISSING = 4058;

type SuitRow = RowOf<'equipsuit'>;

/** The names of a suit's pieces stand in the order of its slots. */
function piecesOf(suit: SuitRow, names: string, counts: (slot: number) => boolean): Suit['pieces'] {
  // Names and slots are matched by position alone, so both lists must keep the same order. With
  // slots 1, 2, 3 and only two names, the third piece gets an empty name.
  const list = fields(names);
  return numbers(suit.subType).map((slot, i) => ({ name: list[i] ?? '', counts: counts(slot) }));
}

/**
 * Takes the state that SuitUtil found and gives null when it has no needed number or no row. The
 * count is capped: 7 worn of 6 needed reads 6. The suit's own text for the career goes before its
 * plain attributes, which are styled by whether the uncapped count reaches the need.
 */
function ordinarySuit(info: SuitInfo | null, slot: number): Suit | null {
  const suit = cm.equipsuit[info?.showId ?? 0];
  if (!info?.needNum || !suit) return null;
  const names = slotFamilies.isNewTeJie(slot) ? careerPart(suit.name1, '|') : suit.name1;
  return {
    name: suit.name,
    count: Math.min(info.curNum, info.needNum),
    need: suit.num,
    pieces: piecesOf(suit, names, (place) => info.equipedPosMap[place] === true),
    bonus: careerPart(suit.desc, '|', 'strict') || attributes(suit.attribute, info.curNum >= info.needNum),
  };
}

const attributes = (text: string, reached = true): string => {
  const style = reached ? TipStyle.good : TipStyle.plain;
  return getAttrByDisplay3(text, { colour: style });
};

/** Holy gear counts for a suit from the rank of the shown piece on. */
function holyGearSuit({ slot, record, isDrop }: ShownPiece): Suit | null {
  // The first key of the relic table; the group and then the config id follow below it.
  const { STARS: stars } = RelicTrack;
  const owner = record.from === HolyGear.own ? gd.shengqi : gd.shengqiOther;
  // The row that the owner has now for a relic group, or undefined. The drop flag is passed on for
  // the player's own gear only, never for the gear of another player.
  const rowOf = (group: number) =>
    cm.shengqi[stars]?.[group]?.[
      owner.getCfgIdByGroupId(stars, group, isDrop && record.from === HolyGear.own)
    ];
  const star = rowOf(slot);
  const suit = cm.equipsuit[star?.equipSuit ?? 0];
  if (!star || !suit) return null;
  // The rank of the shown piece is the bar: if it is 3, active relics of ranks 2, 3 and 5 give a
  // count of two. A group without a row falls back to -1 and so stays below any rank from 0 up.
  const counting = ARTIFACTS.filter(
    (group) => owner.checkIsActivate(stars, group) && (rowOf(group)?.rank ?? -1) >= star.rank,
  );
  const suits = counting.flatMap((group) => cm.equipsuit[rowOf(group)?.equipSuit ?? 0] ?? []);
  // A fallback for when no relic counts: the first listed row of the first artifact group.
  const first = Object.values(cm.shengqi[stars]?.[ARTIFACTS[0] ?? 0] ?? {})[0];
  // The counting relics may belong to different suits, and the one of lowest level supplies the
  // piece names and the cap on the count, while name, need and bonus stay those of the shown
  // piece. The sort works in place, which is harmless here because flatMap has just made the
  // array.
  const lowest = suits.sort((a, b) => a.level - b.level)[0] ?? cm.equipsuit[first?.equipSuit ?? 0] ?? suit;
  return {
    name: suit.name,
    count: Math.min(counting.length, lowest.num),
    need: suit.num,
    pieces: piecesOf(lowest, lowest.name1, (group) => counting.includes(group)),
    bonus: careerPart(suit.desc, '|', 'strict'),
  };
}

/** The exclusive suit that an item names; 0 for none. */
const exclusiveId = (itemId: number | undefined): number => {
  // The id counts only if the suit table has a row for it, as other items may use the same column
  // for something else.
  const id = toNumber(cm.item[itemId ?? 0]?.[ItemColumn.useParam]);
  return cm.xialvShenYuanSuit[id] ? id : 0;
};

/** A worn piece and the soul in it each count for their own suit and all lower ones. */
function exclusiveSuit(itemId: number | undefined, { owner }: ShownPiece): Suit | null {
  const id = exclusiveId(itemId);
  const suit = cm.xialvShenYuanSuit[id];
  if (!suit) return null;
  const worn = owner.pieces();
  const members = numbers(suit.equipid);
  let count = 0;
  // The count grows as a side effect of this map, so it must run before the result is put
  // together.
  const pieces = numbers(suit.subType).map((slot) => {
    // The second slot of a pair is looked at only when the first holds nothing.
    const piece = worn[slot] ?? worn[SECOND_SLOTS[slot] ?? slot];
    const counts = exclusiveId(piece?.itemId) >= id;
    // The soul is compared by itself. For suit 3, a piece of suit 4 holding a soul of suit 2 adds
    // one, and with a soul of suit 3 it adds two. Only the piece decides whether its name is
    // marked as counting.
    count += Number(counts) + Number(exclusiveId(piece?.gemId) >= id);
    return { name: nameOf(members.find((member) => slotOf(member) === slot) ?? 0), counts };
  });
  return {
    name: suit.name,
    count,
    need: suit.param,
    pieces,
    missing: TipStyle.bad,
    bonus: suit.desc,
  };
}

/**
 * Both panels describe one set with one shared count. The second has no name and no pieces, so it
 * adds only the bonus for ten.
 */
function fuxiSuits(): [Suit, Suit] {
  const pieces = gd.fuxiData.getFuxiEquipsData();
  const count = pieces.filter(({ isHave }) => isHave).length;
  const rowOf = (need: number, place: number) => cm.fuxitaozhuang[gd.fuxiData.getMinLv(need)]?.[place]?.[0];
  const [six, ten] = [rowOf(6, 1), rowOf(10, 2)];
  const bonus = (row: typeof six) => [attributes(row?.attribute ?? ''), row?.desc].filter(Boolean).join('\n');
  // The style turns at the smaller bonus: with 7 pieces both panels show the count in the good
  // style, though ten are needed for the second.
  const countStyle = count >= (six?.num ?? 6) ? TipStyle.good : MISSING;
  const named = pieces.map(({ data, isHave }) => ({ name: nameOf(data?.item ?? 0), counts: isHave }));
  const common = { name: '伏羲套装', count, need: 10, countStyle };
  return [
    { ...common, pieces: named, bonus: bonus(six), bonusTitle: '[伏羲6件套装属性]' },
    { ...common, name: '', pieces: [], bonus: bonus(ten), bonusTitle: '[伏羲10件套装属性]' },
  ];
}

/** What stands in the two panels beside the tooltip. */
export function suitsOf(piece: ShownPiece): [Suit | null, Suit | null] {
  const { row, slot, record, owner } = piece;
  const isHolyGear =
    slotFamilies.isShengQi(slot) && (record.from === HolyGear.own || record.from === HolyGear.viewed);
  const ids = row[ItemColumn.suits];
  const own = isHolyGear
    ? holyGearSuit(piece)
    : ordinarySuit(SuitUtil.getEqupSuitInfoByArr(ids, owner.suitPieces(), row[ItemColumn.slot]), slot);
  // Without suit ids in the row the first panel has no suit of this kind, whichever way it was
  // worked out.
  const first = ids ? own : null;
  // This has to come before the craft check, which would otherwise return early for a row without
  // a craft kind.
  if (slotFamilies.isEquipFuxi(slot)) return fuxiSuits();
  const isUltimate = slotFamilies.isJueji(slot);
  if (!row[ItemColumn.craftKind] && !isUltimate) return [first, null];
  const ultimate = isUltimate ? gd.jueji.getConfigByItemId(record.itemId) : undefined;
  const suitId = numberAt((ultimate as { suitId?: string } | undefined)?.suitId, 1, '&');
  // On the left an exclusive suit of the item displaces the ordinary one. On the right the suit of
  // an ultimate comes first, and the exclusive suit of the soul fills in when there is none.
  return [
    exclusiveSuit(record.itemId, piece) ?? first,
    (suitId ? ordinarySuit(SuitUtil.getEqupSuitInfo(suitId, owner.suitPieces()), slot) : null) ??
      exclusiveSuit(record.gemId, piece),
  ];
}
