/*
 * Turns the written attributes of one skin element into values sorted by where they belong: set
 * from the start, set in a state, naming a part, or meant for the layout. Which attributes exist
 * and how their text is read comes from the tables of elements and layouts, where an element also
 * has what the one it is like has. The first wrong attribute ends the reading through `fail`,
 * which must not return.
 */
import type { SkinNode } from '../../../src/platform/ui/skin/theme';
import { type Element, elements, type Kind, type LayoutName, layouts } from './elements';
import type { Markup } from './markup';

type Values = Record<string, unknown>;

/** What the attributes of an element say. */
export interface Read {
  /**
   * Holds in all states unless `states` has another value under the same name.
   */
  set: Values;
  states: Record<string, Values>;
  refs: Record<string, string>;
  layout: SkinNode | undefined;
  /** The skins and text styles that it names. */
  skins: string[];
  textStyles: string[];
}

/** The attributes of an element with those that it has from others. */
function attributesOf(type: string): Readonly<Record<string, Kind>> {
  // Its own attributes are spread last and win over those of the same name further up. The chain
  // of `like` has to end, or this never returns.
  const element = elements[type];
  return element ? { ...(element.like && attributesOf(element.like)), ...element.attributes } : {};
}

/** What an element or one of those it is like says of itself. */
export function inherited<K extends 'layout' | 'content'>(type: string, key: K): Element[K] {
  const element = elements[type];
  return element?.[key] ?? (element?.like ? inherited(element.like, key) : undefined);
}

/**
 * The names are compared before any lookup, so a type is like itself even if the table doesn't
 * have it.
 */
const isLike = (type: string, other: string): boolean =>
  type === other || isLikeOf(elements[type]?.like, other);
const isLikeOf = (type: string | undefined, other: string): boolean => !!type && isLike(type, other);

/** The value behind an attribute's text, or the reason why it has none. */
function readValue(kind: Kind, text: string): { value: unknown } | { reason: string } {
  if (typeof kind !== 'string') {
    return kind.includes(text) ? { value: text } : { reason: `is one of ${kind.join(', ')}` };
  }
  if (kind === 'boolean') {
    return text === 'true' || text === 'false' ? { value: text === 'true' } : { reason: 'is true or false' };
  }
  if (kind === 'color') {
    // Exactly six digits are taken: #c9a25a becomes 0xc9a25a, or 13214298, while a short form such
    // as #fff is refused.
    const hex = /^#([0-9a-f]{6})$/i.exec(text)?.[1];
    return hex ? { value: Number.parseInt(hex, 16) } : { reason: 'is a colour like #c9a25a' };
  }
  if (kind === 'number') {
    const value = Number(text);
    // `Number` makes 0 of blank text, so that has to be refused separately.
    return text.trim() !== '' && Number.isFinite(value) ? { value } : { reason: 'is a number' };
  }
  return { value: text };
}

const layoutOf = (name: string): (typeof layouts)[LayoutName] | undefined =>
  name in layouts ? layouts[name as LayoutName] : undefined;

/** Reads `source="a"`, `source.down="b"`, `width="50%"`, `in="full"` and `layout="row" gap="4"`. */
export function readAttributes(markup: Markup, type: string, fail: (reason: string) => never): Read {
  const read: Read = { set: {}, states: {}, refs: {}, layout: undefined, skins: [], textStyles: [] };
  const { in: shownIn, layout: chosen, ...attributes } = Object.fromEntries(markup.attributes);
  if (shownIn !== undefined) {
    // Hidden at first and shown in each state listed. This comes before the loop, which adds to
    // the records made here: `in="down" source.down="b"` ends as one record for "down" with both
    // values.
    read.set.visible = false;
    for (const state of shownIn.split(/\s+/)) read.states[state] = { visible: true };
  }
  // Anything but a group gets no layout here, so writing one on it fails below just like an
  // unknown name.
  const layoutName = isLike(type, 'Group') ? (chosen ?? inherited(type, 'layout')) : undefined;
  const layout = layoutName ? layoutOf(layoutName) : undefined;
  if (chosen !== undefined && !layout) fail(`there is no layout "${chosen}" for <${markup.name}>`);
  const layoutSet: Values = {};

  const known = attributesOf(type);
  for (const [key, text] of Object.entries(attributes)) {
    // `source.down` gives "source" and "down"; a second dot fills `more` and is refused below.
    const [written = '', state, more] = key.split('.');
    // `width="50%"` is read as `percentWidth` with the number 50, so the element must know that
    // name.
    const share = /^(width|height)$/.test(written) && text.endsWith('%');
    const name = share ? `percent${written[0]?.toUpperCase()}${written.slice(1)}` : written;
    const kind = known[name] ?? layout?.attributes[name];
    if (!kind || more !== undefined) return fail(`<${markup.name}> has no attribute "${key}"`);
    const result = readValue(kind, share ? text.slice(0, -1) : text);
    if ('reason' in result) return fail(`${key}="${text}": it ${result.reason}`);
    if (kind === 'skin') read.skins.push(text);
    if (kind === 'textStyle') read.textStyles.push(text);
    // Kept as text, since the part it names can't be looked up from a single element.
    if (kind === 'part') read.refs[name] = text;
    else if (state) (read.states[state] ??= {})[name] = result.value;
    else if (name in known) read.set[name] = result.value;
    else layoutSet[name] = result.value;
  }
  // A text style brings many values: those given beside it come after it.
  const { textStyle, ...others } = read.set;
  // Keys keep the order in which they were added, so building the record anew is enough to move
  // the style to the front.
  if (textStyle !== undefined) read.set = { textStyle, ...others };
  // A layout that is merely inherited gives no node until one of its attributes is written here,
  // such as `gap="4"` alone.
  if (layout && (chosen !== undefined || Object.keys(layoutSet).length > 0)) {
    read.layout = { type: layout.type, ...filled({ set: layoutSet }), slot: 'layout' };
  }
  return read;
}

/** Without the records that hold nothing. */
export function filled<T extends Record<string, object>>(records: T): Partial<T> {
  // With `layout="row"` and nothing else, `set` is empty and drops out, leaving only type and
  // slot.
  return Object.fromEntries(
    Object.entries(records).filter(([, record]) => Object.keys(record).length > 0),
  ) as Partial<T>;
}
