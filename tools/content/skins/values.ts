import { type Element, elements, type Kind, type LayoutName, layouts } from './elements';

/** The attributes of an element with those that it has from others. */
export function attributesOf(type: string): Readonly<Record<string, Kind>> {
  const element = elements[type];
  return element ? { ...(element.like && attributesOf(element.like)), ...element.attributes } : {};
}

/** What an element or one of those it is like says of itself. */
export function inherited<K extends 'layout' | 'content'>(type: string, key: K): Element[K] {
  const element = elements[type];
  return element?.[key] ?? (element?.like ? inherited(element.like, key) : undefined);
}

export const isLike = (type: string, other: string): boolean =>
  type === other || isLikeOf(elements[type]?.like, other);
const isLikeOf = (type: string | undefined, other: string): boolean => !!type && isLike(type, other);

/** The value behind an attribute's text, or the reason why it has none. */
export function readValue(kind: Kind, text: string): { value: unknown } | { reason: string } {
  if (typeof kind !== 'string') {
    return kind.includes(text) ? { value: text } : { reason: `is one of ${kind.join(', ')}` };
  }
  if (kind === 'boolean') {
    return text === 'true' || text === 'false' ? { value: text === 'true' } : { reason: 'is true or false' };
  }
  if (kind === 'color') {
    const hex = /^#([0-9a-f]{6})$/i.exec(text)?.[1];
    return hex ? { value: Number.parseInt(hex, 16) } : { reason: 'is a colour like #c9a25a' };
  }
  if (kind === 'number') {
    const value = Number(text);
    return text.trim() !== '' && Number.isFinite(value) ? { value } : { reason: 'is a number' };
  }
  return { value: text };
}

export const layoutOf = (name: string): (typeof layouts)[LayoutName] | undefined =>
  name in layouts ? layouts[name as LayoutName] : undefined;
