import { present } from '../lists';
import { kindOf, nameOf } from '../items';
import type { GridData } from './GridData';

/** What single pieces are beyond their item ids. Whatever picks pieces by kind, grade or quality asks here, too. */

type Pair = { key: number; value: number };
/** A record of a piece: of the bag, of a worn slot, or of a cell. */
export type Piece = Partial<Omit<GridData, 'longHunMix'>> & {
  longHunMix?: readonly (Pair | null)[] | null;
};

/** How it came to a piece: it was raised by work, something was set into it that can come out again, or it turned out so. */
const Source = { RAISED: 2, SET: 1, ROLLED: 0 } as const;

interface Trait {
  source: (typeof Source)[keyof typeof Source];
  much: number;
  /** For a question: "精炼12级". */
  words: () => string;
}

const TALENT = 7;
const PET_GEAR = 10;
/** What an appraised piece of pet gear has: its skill, and the rate of its attributes in ten-thousandths. */
export const PieceData = { SKILL: 1, RATE: 2 } as const;

export const pieceValue = (data: unknown, key: number): number =>
  present(data as readonly (Pair | null)[] | null | undefined).find((entry) => entry.key === key)?.value ?? 0;

/** The level of a talent; they begin with 1. */
const talentLevel = ({ itemId = 0, improveLevel = 0 }: Piece): number =>
  improveLevel > 1 && kindOf(itemId) === TALENT ? improveLevel : 0;

/** In ten-thousandths: how well a piece of pet gear, a magic weapon or a beast soul has turned out; 0 for others. */
export function rateOf({ itemId = 0, otherData, magicWeaponAttributeRate = 0 }: Piece): number {
  if (magicWeaponAttributeRate) return magicWeaponAttributeRate;
  return otherData && kindOf(itemId) === PET_GEAR ? pieceValue(otherData, PieceData.RATE) : 0;
}

/** What is set into a piece: souls, stones, fires and dragon gems, by their item ids. */
export const insetsOf = (piece: Piece): number[] => {
  const { gemId, tiTanGemId, hunDunGemId, strangeFireId, longHunMix } = piece;
  const gems = present(longHunMix).map(({ value }) => value);
  return [gemId, tiTanGemId, hunDunGemId, strangeFireId, ...gems].flatMap((itemId) => itemId || []);
};

/** Everything about a piece that its kind doesn't have. */
function traitsOf(piece: Piece): Trait[] {
  const { itemStarBean, jingLianLevel, refineSoulLevel, identifyBean, jiPinBean } = piece;
  const raised = (much: number | undefined, words: string): Trait[] =>
    much ? [{ source: Source.RAISED, much, words: () => words }] : [];
  const rolled = jiPinBean?.attributeType.length ?? 0;
  const rate = rateOf(piece);
  return [
    ...raised(itemStarBean?.level, `${itemStarBean?.level}星`),
    ...raised(jingLianLevel, `精炼${jingLianLevel}级`),
    ...raised(refineSoulLevel, `炼魂${refineSoulLevel}级`),
    ...raised(talentLevel(piece), `${piece.improveLevel}级`),
    ...raised(identifyBean?.length, '有专属属性'),
    ...insetsOf(piece).map((itemId) => ({
      source: Source.SET,
      much: 1,
      words: () => `镶着${nameOf(itemId)}`,
    })),
    ...(rolled ? [{ source: Source.ROLLED, much: rolled, words: () => '有极品属性' }] : []),
    ...(rate ? [{ source: Source.ROLLED, much: rate / 10_000, words: () => `成色${rate / 100}%` }] : []),
  ];
}

const sum = (traits: readonly Trait[], source: number): number =>
  traits.reduce((all, trait) => all + (trait.source === source ? trait.much : 0), 0);

/** It was raised by work, which is lost with it. What is only set in comes back. */
export const isRaised = (piece: Piece): boolean => sum(traitsOf(piece), Source.RAISED) > 0;

/** It is more than its kind in some way. */
export const isSpecial = (piece: Piece): boolean => traitsOf(piece).length > 0;

/** Somebody has put something into a piece. */
export const isWorkedOn = (piece: Piece): boolean =>
  traitsOf(piece).some(({ source }) => source !== Source.ROLLED);

/** What a question tells of a piece beside its name; empty for one like all others of its kind. */
export const traitWords = (piece: Piece): string =>
  traitsOf(piece)
    .map(({ words }) => words())
    .join('，');

/** For sorting: the plainest piece of a kind first, the one that would be missed most last. */
export function plainestFirst(a: Piece, b: Piece): number {
  const [one, other] = [traitsOf(a), traitsOf(b)];
  const by = (source: number): number => sum(one, source) - sum(other, source);
  return by(Source.RAISED) || by(Source.SET) || by(Source.ROLLED);
}

/** What tells a piece from its like on a cell: "+6" or "113%"; empty without. */
export function markOf(piece: Piece): string {
  const level = talentLevel(piece) || piece.jingLianLevel || piece.itemStarBean?.level;
  const rate = rateOf(piece);
  return level ? `+${level}` : rate ? `${Math.round(rate / 100)}%` : '';
}
