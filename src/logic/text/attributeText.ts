import { cm } from '#registry';
import { Html } from '../Html';
import { addAttributes, type Attributes, parseAttributes, writeAttributes } from './attributes';
import { careerPart } from './career';
import type { Joined } from './joined';
import type { RolledAttributes } from '../items/GridData';

/** A lower and an upper value that are shown as one; some names stand for themselves alone. */
const PARTNERS: Record<number, number> = {
  4: 5,
  6: 7,
  20: 21,
  92: 93,
  94: 95,
  121: 120,
  1004: 1004,
  1092: 1092,
  1094: 1094,
  1006: 1006,
  1020: 1020,
};

const PAIR_NAMES: Record<number, string> = {
  4: '攻　　击',
  6: '防　　御',
  20: '魔　　防',
  92: '魔　　法',
  94: '道　　术',
  121: '攻 魔 道',
  1004: '攻击加成',
  1092: '魔法加成',
  1094: '道术加成',
  1006: '防御加成',
  1020: '魔防加成',
};

/** The upper value's attribute for the lower one; 0 when it stands alone. */
export const getMaxAttrId = (id: number): number => PARTNERS[id] ?? 0;
export const isSpecialAttr = (id: number): boolean => id in PARTNERS;
export const isSpecialAttrMax = (id: number): boolean =>
  Object.entries(PARTNERS).some(([lower, upper]) => upper === id && Number(lower) !== id);
export const getSpecialAttrName = (id: number): string => PAIR_NAMES[id] ?? '';

/** Life and inner power, then what strikes, then what protects. */
const FOREMOST = [1, 36, 4, 5, 92, 93, 94, 95, 121, 120, 6, 7, 20, 21];
const placeOf = (id: number): number => (FOREMOST.includes(id) ? FOREMOST.indexOf(id) : FOREMOST.length);

/** Attribute ids in the order in which they are shown: what matters most, then the others by their number. */
export function getAttrIndex(ids: Iterable<number | string>): number[] {
  return [...ids].map(Number).sort((a, b) => placeOf(a) - placeOf(b) || a - b);
}

/** A value as its attribute writes it: whole, or hundredths of a percent. */
function valueText(id: number, value: number): string {
  return (cm.attribute_score[id]?.type ?? 1) === 1
    ? String(Math.round(value))
    : `${(value / 100).toFixed(2)}%`;
}

export interface AttributeLine {
  id: number;
  name: string;
  value: string;
}

/** The lines of attributes, with a lower and an upper value in one. `growth` is told behind the value. */
export function attributeLines(
  attributes: Attributes,
  shown: (row: (typeof cm.attribute_score)[number]) => unknown,
  growth?: Attributes,
): AttributeLine[] {
  const lines: AttributeLine[] = [];
  for (const [id, value] of attributes) {
    const row = cm.attribute_score[id];
    const upper = getMaxAttrId(id);
    const isUpperOfPair =
      isSpecialAttrMax(id) && [...attributes.keys()].some((other) => getMaxAttrId(other) === id);
    if (!row || !shown(row) || isUpperOfPair) continue;
    const top = upper && upper !== id ? attributes.get(upper) : undefined;
    const grown = growth?.get(id) ?? 0;
    lines.push({
      id,
      name: top === undefined ? row.description : getSpecialAttrName(id),
      value:
        valueText(id, value) +
        (top === undefined ? '' : `-${valueText(upper, top)}`) +
        (grown ? `(+${valueText(id, grown)})` : ''),
    });
  }
  return lines;
}

/** A colour, or the id of a text style. */
const colourOf = (colour: number): number => {
  const style = cm.textstyle[colour];
  return style ? Number.parseInt(style.textColor, 16) : colour;
};

/** The text style of attributes. */
const PLAIN = 4007;

/** How attributes are written. Colours may also be ids of text styles. */
interface AttributeFormat {
  colour?: number | undefined;
  /** That of the names, where it differs. */
  nameColour?: number | undefined;
  perLine?: number;
}

function writeLines(
  lines: readonly AttributeLine[],
  { colour = PLAIN, nameColour = colour, perLine = 1 }: AttributeFormat = {},
): string {
  const texts = lines.map(
    ({ name, value }) => Html.str(`${name}：`, colourOf(nameColour)) + Html.str(value, colourOf(colour)),
  );
  return texts.reduce((all, text, i) => all + (i === 0 ? '' : i % perLine === 0 ? '\n' : '　') + text, '');
}

/** The attributes that a text has for the player's career. */
const attributesOf = (text: Joined): Attributes => parseAttributes(careerPart(text, '&'));

const sorted = (attributes: Attributes): Attributes =>
  new Map(getAttrIndex(attributes.keys()).map((id) => [id, attributes.get(id) ?? 0]));

/** Attributes as marked-up lines in their own order of display; `all` also lists those that are not meant for item texts. */
export function getAttr(
  attributes: Joined,
  { all = false, ...format }: AttributeFormat & { all?: boolean } = {},
): string {
  return writeLines(
    attributeLines(sorted(attributesOf(attributes)), (row) => all || row?.display2),
    format,
  );
}

/** The same in the text's own order, with the attributes that are meant for growth pages. */
export function getAttrByDisplay3(attributes: Joined, format?: AttributeFormat): string {
  return writeLines(
    attributeLines(attributesOf(attributes), (row) => (row?.display3 ?? 0) >= 1),
    format,
  );
}

/** The attributes that growth pages list, one by one. */
export const gainLines = (attributes: Joined): AttributeLine[] =>
  attributeLines(sorted(attributesOf(attributes)), (row) => row?.display2 || row?.display3);

/** Rolled attributes by id; none without a record. */
function getJiPinMap(rolled: RolledAttributes | null | undefined): Attributes {
  return new Map(rolled?.attributeType.map((id, i) => [id, Number(rolled.attributeValue[i] ?? 0)]));
}

export interface TipAttributes {
  /** Whose part of the text: the item's own career, else the player's. */
  career?: number;
  rolled?: RolledAttributes | null;
  colour?: number;
  /** That of the values, where it differs. */
  valueColour?: number;
}

/** A tooltip's attributes: the ordinary ones, and those that it lists apart. */
export function getTipsAttr(
  attributes: Joined,
  { career, rolled, colour = PLAIN, valueColour = colour }: TipAttributes = {},
): [ordinary: string, apart: string] {
  const own = sorted(parseAttributes(careerPart(attributes, '&', 'orFirst', career || undefined)));
  const growth = getJiPinMap(rolled);
  const part = (group: number) =>
    writeLines(
      attributeLines(own, (row) => row?.display2 && Number(row.group === 1) === group, growth),
      { colour: valueColour, nameColour: colour },
    );
  return [part(0), part(1)];
}

/** Several attribute texts as one, with the values of equal attributes added. */
export function getNewAttr(texts: readonly Joined[]): string {
  return writeAttributes(addAttributes(...texts.map((text) => attributesOf(text))));
}
