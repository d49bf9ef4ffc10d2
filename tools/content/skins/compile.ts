import type { SkinData, SkinNode, ThemeData } from '../../../src/platform/ui/skin/theme';
import type { TextFormat } from '../../../src/platform/ui/text/format';
import { SourceError } from '../Output';
import { elements } from './elements';
import { type Markup, readMarkup } from './markup';
import { attributesOf, inherited, isLike, layoutOf, readValue } from './values';

/** The named parts of a skin: what each is, and the skin that it wears. */
export type PartTypes = Map<string, { type: string; skin?: string | undefined }>;

type Values = Record<string, unknown>;
type States = Record<string, Values>;

/** What an element's attributes say. */
interface Read {
  set: Values;
  states: States;
  refs: Record<string, string>;
  layout: SkinNode | undefined;
}

/** Names that every view has. A part by such a name would break it. */
const taken = new Set(
  (
    'x y width height name label scale position angle rotation alpha visible mask filters parent children tint pivot ' +
    'origin skew cursor effects layout left right top bottom enabled clip on off emit own fit zIndex destroyed uid'
  ).split(' '),
);

/** Turns the markup of all skins into the theme, and into the types of their parts. */
export class SkinCompiler {
  readonly parts = new Map<string, PartTypes>();
  private readonly skins: Record<string, SkinData> = {};
  private readonly textStyles: Record<string, TextFormat> = {};
  /** What can only be checked when all files are in: skins use one another in any order. */
  private readonly checks: (() => void)[] = [];
  private file = '';

  /** A file holds one `<Skin>`, named like the file, or `<Skins>` with several and with text styles. */
  add(file: string, text: string): void {
    this.file = file;
    const root = readMarkup(file, text);
    if (root.name === 'Skin') this.skin(root, file.slice(file.lastIndexOf('/') + 1).replace(/\.xml$/, ''));
    else if (root.name === 'Skins') for (const child of root.children) this.declaration(child);
    else this.fail(root, `a file starts with <Skin> or <Skins>, not with <${root.name}>`);
  }

  finish(): ThemeData {
    for (const check of this.checks) check();
    return { skins: this.skins, textStyles: this.textStyles };
  }

  private declaration(markup: Markup): void {
    const name = markup.attributes.get('name') ?? this.fail(markup, `<${markup.name}> needs a name`);
    markup.attributes.delete('name');
    if (markup.name === 'Skin') this.skin(markup, name);
    else if (markup.name === 'TextStyle') this.textStyles[name] = this.read(markup, 'Label').set;
    else this.fail(markup, `<Skins> holds <Skin> and <TextStyle>, not <${markup.name}>`);
  }

  private skin(markup: Markup, name: string): void {
    if (this.parts.has(name)) this.fail(markup, `there is another skin "${name}"`);
    const parts: PartTypes = new Map();
    this.parts.set(name, parts);
    const { set, states, layout } = this.read(markup, 'Group');
    const { width, height, ...rest } = set;
    const children = markup.children.map((child) => this.node(child, parts, 'Group'));
    this.skins[name] = {
      ...(width !== undefined && { width: width as number }),
      ...(height !== undefined && { height: height as number }),
      ...filled({ set: rest, states }),
      children: layout ? [layout, ...children] : children,
    };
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
      if (parts.has(name)) this.fail(markup, `there is another part "${name}"`);
      parts.set(name, { type, skin });
    }
    for (const part of Object.values(refs)) {
      this.later(markup, () => (parts.has(part) ? undefined : `the skin has no part "${part}"`));
    }
    const children = markup.children.map((child) => this.node(child, parts, type));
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
    const read: Read = { set: {}, states: {}, refs: {}, layout: undefined };
    const attributes = new Map(markup.attributes);
    const shownIn = attributes.get('in');
    attributes.delete('in');
    if (shownIn !== undefined) {
      read.set.visible = false;
      for (const state of shownIn.split(/\s+/)) read.states[state] = { visible: true };
    }

    const layoutName = attributes.get('layout') ?? inherited(type, 'layout');
    const layout = isLike(type, 'Group') && layoutName ? layoutOf(layoutName) : undefined;
    if (attributes.delete('layout') && !layout) this.fail(markup, `there is no layout "${layoutName}"`);
    const layoutSet: Values = {};

    const known = attributesOf(type);
    for (const [key, text] of attributes) {
      const [written = '', state, more] = key.split('.');
      const share = /^(width|height)$/.test(written) && text.endsWith('%');
      const name = share ? `percent${written[0]?.toUpperCase()}${written.slice(1)}` : written;
      const kind = known[name] ?? layout?.attributes[name];
      if (!kind || more !== undefined) return this.fail(markup, `<${markup.name}> has no attribute "${key}"`);
      const result = readValue(kind, share ? text.slice(0, -1) : text);
      if ('reason' in result) return this.fail(markup, `${key}="${text}": it ${result.reason}`);
      const { value } = result;
      if (kind === 'skin') {
        this.later(markup, () => (this.parts.has(text) ? undefined : `there is no skin "${text}"`));
      } else if (kind === 'textStyle' && !/^\d+$/.test(text)) {
        // Numbers are rows of the text style table.
        this.later(markup, () => (text in this.textStyles ? undefined : `there is no text style "${text}"`));
      }
      if (kind === 'part') read.refs[name] = text;
      else if (state) (read.states[state] ??= {})[name] = value;
      else if (name in known) read.set[name] = value;
      else layoutSet[name] = value;
    }
    // A text style brings many values: those given beside it come after it.
    const { textStyle, ...others } = read.set;
    if (textStyle !== undefined) read.set = { textStyle, ...others };
    if (layout && (markup.attributes.has('layout') || Object.keys(layoutSet).length > 0)) {
      read.layout = { type: layout.type, ...filled({ set: layoutSet }), slot: 'layout' };
    }
    return read;
  }

  private later(markup: Markup, check: () => string | undefined): void {
    const { file } = this;
    this.checks.push(() => {
      const reason = check();
      if (reason) throw new SourceError(file, `line ${markup.line}`, reason);
    });
  }

  private fail(markup: Markup, reason: string): never {
    throw new SourceError(this.file, `line ${markup.line}`, reason);
  }
}

/** Without the records that hold nothing. */
function filled<T extends Record<string, object>>(records: T): Partial<T> {
  return Object.fromEntries(
    Object.entries(records).filter(([, record]) => Object.keys(record).length > 0),
  ) as Partial<T>;
}
