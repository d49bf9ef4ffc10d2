/*
 * Compiles skin markup in two stages. `add` reads each file, keeps its skins as markup and turns
 * its text styles into values at once; `finish` then makes every skin, bases first, and looks for
 * skins that hold themselves. Skins can therefore name one another in any order, across files.
 * Making a skin also fills its entry in `parts`, so that map is complete only after `finish`. The
 * first mistake throws, with the file that `this.file` holds at that moment.
 */
import type { SkinData, SkinNode, ThemeData } from '../../../src/platform/ui/skin/theme';
import type { TextFormat } from '../../../src/platform/ui/text/format';
import { SourceError } from '../Output';
import { elements } from './elements';
import { type Markup, readMarkup } from './markup';
import { filled, inherited, type Read, readAttributes } from './attributes';

/** The named parts of a skin: what each is, and the skin that it wears. */
export type PartTypes = Map<string, { type: string; skin?: string | undefined }>;

/** Phones show skins at 0.7 of their size: a smaller text can't be read there, and a larger window would shrink. */
const LEAST_TEXT = 16;
/**
 * Only skins with a part "closeBtn" are held to this size.
 */
const LARGEST_WINDOW = { width: 996, height: 560 };

/** Names that every view has. A part by such a name would break it. */
const taken = new Set(
  (
    'x y width height name label scale position angle rotation alpha visible mask filters parent children tint pivot ' +
    'origin skew cursor effects layout left right top bottom enabled clip on off emit own fit zIndex destroyed uid'
  ).split(' '),
);

/**
 * Skins are made after all files are read, so each keeps its file for error messages.
 */
interface Source {
  file: string;
  markup: Markup;
}

/** Turns the markup of all skins into the theme, and into the types of their parts. */
export class SkinCompiler {
  readonly parts = new Map<string, PartTypes>();
  private readonly sources = new Map<string, Source>();
  /**
   * A skin is stored here only when it is complete, so an entry means that it needn't be made
   * again.
   */
  private readonly skins: Record<string, SkinData> = {};
  private readonly textStyles: Record<string, TextFormat> = {};
  /** What is being made of what: a skin can't be its own base. */
  private readonly making: string[] = [];
  /**
   * Skins whose nested skins have all been followed without a circle. One that many others hold is
   * followed just once.
   */
  private readonly ending = new Set<string>();
  /**
   * The file that `fail` names. It has to match the markup at hand, so `skin` and `checkEnds`
   * switch it.
   */
  private file = '';

  /** A file holds one `<Skin>`, named like the file, or `<Skins>` with several and with text styles. */
  add(file: string, text: string): void {
    this.file = file;
    const root = readMarkup(file, text);
    // "content/skins/pets/PetPopSkin.xml" gives "PetPopSkin". Without a slash, `lastIndexOf` gives
    // -1 and the slice starts at 0.
    const name = file.slice(file.lastIndexOf('/') + 1).replace(/\.xml$/, '');
    if (root.name === 'Skin') this.declare(name, root);
    else if (root.name !== 'Skins')
      this.fail(root, `a file starts with <Skin> or <Skins>, not <${root.name}>`);
    else for (const child of root.children) this.declare(child.attributes.get('name'), child);
  }

  /** The theme, once all files are in: skins use one another in any order. */
  finish(): ThemeData {
    for (const name of this.sources.keys()) this.skin(name);
    // This needs a pass of its own: it follows finished skins, including children from a base and
    // skins set by `<Part>`.
    for (const name of this.sources.keys()) this.checkEnds(name, []);
    return { skins: this.skins, textStyles: this.textStyles };
  }

  private declare(name: string | undefined, markup: Markup): void {
    if (!name) this.fail(markup, `<${markup.name}> needs a name`);
    // `name` is in no attribute list of the elements, so it is taken out before the rest is read.
    markup.attributes.delete('name');
    if (markup.name === 'TextStyle') this.textStyles[name] = this.read(markup, 'Label').set;
    else if (markup.name !== 'Skin')
      this.fail(markup, `<Skins> holds <Skin> and <TextStyle>, not <${markup.name}>`);
    else if (this.sources.has(name)) this.fail(markup, `there is another skin "${name}"`);
    else this.sources.set(name, { file: this.file, markup });
  }

  /** Makes a skin unless it is made, after the one that it is based on. */
  private skin(name: string): SkinData {
    const made = this.skins[name];
    const source = this.sources.get(name);
    if (made || !source) return made ?? {};
    const { file, markup } = source;
    const outer = this.file;
    this.file = file;
    // A skin that is asked for again before it is stored has come back through its bases: A on B
    // on A fails at the second A.
    if (this.making.includes(name)) this.fail(markup, `"${name}" is based on itself`);
    this.making.push(name);

    const baseName = markup.attributes.get('base');
    markup.attributes.delete('base');
    if (baseName !== undefined && !this.sources.has(baseName))
      this.fail(markup, `there is no skin "${baseName}"`);
    // `change` edits nodes in place. Without the clone, a `<Part>` would alter the base too, and
    // all skins made from it later.
    const base = structuredClone(baseName ? this.skin(baseName) : {});
    const parts: PartTypes = new Map(baseName ? this.parts.get(baseName) : []);
    this.parts.set(name, parts);

    const { set, states, layout } = this.read(markup, 'Group');
    // The skin's own size wins and the base's fills the gaps: 90 high on a base of 50 by 60 gives
    // 50 by 90.
    const { width = base.width, height = base.height, ...rest } = set;
    // In this method the name means the base's nodes and hides the imported function.
    const inherited = [...(base.children ?? [])];
    const children = layout ? [layout] : [];
    for (const child of markup.children) {
      if (child.name === 'Part') this.change(child, inherited, parts);
      else children.push(this.node(child, parts, 'Group'));
    }
    // This waits until all children are made, because a radio button may name a group that follows
    // it.
    this.refsExist(markup, children, parts);
    // `parts` includes the base's, so a skin that inherits its "closeBtn" is measured as well,
    // with its own final size.
    if (parts.has('closeBtn')) this.fitsPhones(markup, width, height);
    this.making.pop();
    // Making the base has its own file; from here on, errors belong to the skin that asked for it.
    this.file = outer;
    return (this.skins[name] = {
      ...(width !== undefined && { width: width as number }),
      ...(height !== undefined && { height: height as number }),
      ...filled({ set: { ...base.set, ...rest }, states: { ...base.states, ...states } }),
      children: [...inherited, ...children],
    });
  }

  /** `<Part name="txt_title" text="宠物"/>` gives values to a part that the skin has from its base. */
  private change(markup: Markup, inherited: readonly SkinNode[], parts: PartTypes): void {
    const name = markup.attributes.get('name') ?? '';
    markup.attributes.delete('name');
    // The search goes through the base's nodes only, at any depth. A missing name becomes "",
    // which no node can have.
    const node = find(inherited, name);
    if (!node) return this.fail(markup, `the skin's base has no part "${name}"`);
    const { set, states } = this.read(markup, node.type);
    const { skinName, ...rest } = set;
    // The skin is a field of the node, not one of its values, and the part's type must follow the
    // change.
    if (skinName) {
      node.skin = skinName as string;
      parts.set(name, { type: node.type, skin: node.skin });
    }
    node.set = { ...node.set, ...rest };
    // States merge value by value, so a new colour for "down" keeps the base's other "down"
    // values.
    for (const [state, values] of Object.entries(states)) {
      node.states = { ...node.states, [state]: { ...node.states?.[state], ...values } };
    }
  }

  /** A skin that holds itself, however deep, would never be complete. */
  private checkEnds(name: string, within: readonly string[]): void {
    const source = this.sources.get(name);
    // `within` is the path from the outermost skin. For a PetPopSkin that holds itself, it is
    // already on the path at the second visit.
    if (source && within.includes(name)) {
      this.file = source.file;
      this.fail(source.markup, `"${name}" holds itself: ${[...within, name].join(', ')}`);
    }
    if (this.ending.has(name)) return;
    for (const skin of skinsIn(this.skins[name]?.children)) this.checkEnds(skin, [...within, name]);
    this.ending.add(name);
  }

  /**
   * A size that isn't given counts as 0 and passes. 700 by 600 fails by its height alone, as 600
   * is over 560.
   */
  private fitsPhones(markup: Markup, width: unknown = 0, height: unknown = 0): void {
    const { width: widest, height: highest } = LARGEST_WINDOW;
    if (Number(width) <= widest && Number(height) <= highest) return;
    this.fail(
      markup,
      `a window of ${width} by ${height} doesn't fit on phones: ${widest} by ${highest} does`,
    );
  }

  /**
   * The same `markup` goes down to all depths, so an error gives the line of the `<Skin>`, not of
   * the element.
   */
  private refsExist(markup: Markup, nodes: readonly SkinNode[], parts: PartTypes): void {
    for (const { refs, children = [] } of nodes) {
      for (const part of Object.values(refs ?? {})) {
        if (!parts.has(part)) this.fail(markup, `the skin has no part "${part}"`);
      }
      this.refsExist(markup, children, parts);
    }
  }

  private node(markup: Markup, parts: PartTypes, parent: string): SkinNode {
    const type = markup.name;
    if (!elements[type] || elements[type].abstract) this.fail(markup, `there is no element <${type}>`);
    const name = markup.attributes.get('name');
    markup.attributes.delete('name');
    const { set, states, refs, layout } = this.read(markup, type);
    const { skinName, ...rest } = set;
    const skin = skinName as string | undefined;
    if (name !== undefined) {
      if (!/^[A-Za-z_]\w*$/.test(name)) this.fail(markup, `"${name}" is no name for a part`);
      if (taken.has(name)) this.fail(markup, `every view has a "${name}": the part needs another name`);
      // Inherited names count too: to alter a base's part, a skin uses `<Part>`.
      if (parts.has(name)) this.fail(markup, `there is another part "${name}"`);
      // The part is entered before its children are made, so a child by the same name is refused.
      parts.set(name, { type, skin });
    }
    const children = markup.children.map((child) => this.node(child, parts, type));
    // In a Scroller, a List gets the slot "viewport"; in a Group it gets none. Unseen objects take
    // no slot in either.
    const slot = elements[type]?.unseen ? undefined : inherited(parent, 'content');
    return {
      type,
      ...(name !== undefined && { name }),
      ...(skin !== undefined && { skin }),
      ...filled({ set: rest, states, refs }),
      ...((layout || children.length > 0) && { children: layout ? [layout, ...children] : children }),
      ...(slot && { slot }),
    };
  }

  private read(markup: Markup, type: string): Read {
    const read = readAttributes(markup, type, (reason) => this.fail(markup, reason));
    // Values for states are checked like plain ones, so `size.down="12"` fails too.
    for (const { size } of [read.set, ...Object.values(read.states)]) {
      if (typeof size === 'number' && size < LEAST_TEXT)
        this.fail(markup, `size="${size}": a text is ${LEAST_TEXT} at least, or phones can't show it`);
    }
    for (const skin of read.skins) {
      // This asks `sources`, not `skins`, since the named skin may not be made yet.
      if (!this.sources.has(skin)) this.fail(markup, `there is no skin "${skin}"`);
    }
    for (const style of read.textStyles) {
      // Numbers are rows of the text style table.
      if (!/^\d+$/.test(style) && !(style in this.textStyles)) {
        this.fail(markup, `there is no text style "${style}"`);
      }
    }
    return read;
  }

  /**
   * The return type `never` lets TypeScript narrow after a call: past the check in `declare`,
   * `name` is a string.
   */
  private fail(markup: Markup, reason: string): never {
    throw new SourceError(this.file, `line ${markup.line}`, reason);
  }
}

/**
 * Only skins that nodes wear are gathered; one named by another attribute, such as
 * `itemRendererSkinName`, isn't followed.
 */
function skinsIn(nodes: readonly SkinNode[] = []): string[] {
  return nodes.flatMap(({ skin, children }) => [...(skin ? [skin] : []), ...skinsIn(children)]);
}

/**
 * Goes depth first. Part names are unique within a skin, so the first match is the only one.
 */
function find(nodes: readonly SkinNode[], name: string): SkinNode | undefined {
  for (const node of nodes) {
    const found = node.name === name ? node : find(node.children ?? [], name);
    if (found) return found;
  }
  return undefined;
}
