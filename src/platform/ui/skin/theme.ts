import { defineTextStyles, type TextFormat } from '../text/format';

type Values = Readonly<Record<string, unknown>>;

/** A part of a skin: what it is, its name in the class that wears the skin, its values, and what stands in it. */
export interface SkinNode {
  type: string;
  name?: string;
  /** The skin that the part wears. */
  skin?: string;
  set?: Values;
  /** Values that are other parts, by their names: a radio button's group. */
  refs?: Readonly<Record<string, string>>;
  /** Values by state. In other states those of `set` hold. */
  states?: Readonly<Record<string, Values>>;
  children?: readonly SkinNode[];
  /** The field of the node around it that takes this one, when it is no plain child: a scroller's content. */
  slot?: string;
}

/** A skin. Its own values are those of the view that wears it; its size is that view's natural size. */
export interface SkinData {
  width?: number;
  height?: number;
  set?: Values;
  states?: Readonly<Record<string, Values>>;
  children?: readonly SkinNode[];
}

/** The theme file: data made from the markup in `content/skins`. Nothing in it is run. */
export interface ThemeData {
  skins: Readonly<Record<string, SkinData>>;
  textStyles: Readonly<Record<string, TextFormat>>;
}

/** Views that wear a skin take its name; nothing else is given. */
type ElementClass = new (...args: never[]) => object;

const skins = new Map<string, SkinData>();
const elements = new Map<string, ElementClass>();
const told = new Set<string>();

function tellOnce(text: string): void {
  if (!told.has(text)) console.error(text);
  told.add(text);
}

/** The skins, and the classes of which they are made. Filled at start, before the first view that wears one. */
export const theme = {
  /** The classes behind the element names of skins; the content build lists them. */
  defineElements(classes: Readonly<Record<string, ElementClass>>): void {
    for (const [name, type] of Object.entries(classes)) elements.set(name, type);
  },

  load(data: ThemeData): void {
    defineTextStyles(data.textStyles);
    for (const [name, skin] of Object.entries(data.skins)) {
      const old = skins.get(name);
      // Loaded again while a skin is being written: what is the same stays the same object.
      if (!old || JSON.stringify(old) !== JSON.stringify(skin)) skins.set(name, skin);
    }
  },

  /** An unknown skin is told once; its wearer stays bare. */
  skin(name: string): SkinData {
    const skin = skins.get(name);
    if (!skin) tellOnce(`skin "${name}" is not in the theme`);
    return skin ?? {};
  },

  create(type: string, skinName?: string): object | undefined {
    const Element = elements.get(type) as (new (skinName?: string) => object) | undefined;
    if (!Element) tellOnce(`skin element "${type}" is not known`);
    return Element && new Element(skinName);
  },
};
