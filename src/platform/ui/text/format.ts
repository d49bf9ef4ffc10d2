import { TextStyle } from 'pixi.js';
import { defaultFont } from './fonts';

export { defaultFont };

/** The look of a text, or of a run within one. What is not given comes from the label. */
export interface TextFormat {
  size?: number | undefined;
  textColor?: number | undefined;
  bold?: boolean | undefined;
  italic?: boolean | undefined;
  underline?: boolean | undefined;
  /** Width of the outline. */
  stroke?: number | undefined;
  strokeColor?: number | undefined;
  fontFamily?: string | undefined;
}

/** A stretch of text with a look of its own. With `href` it is a link: the label tells of its tap. */
export interface TextRun {
  text: string;
  style?: (TextFormat & { href?: string | undefined }) | undefined;
}

/** A style used by many texts. It never changes, so no text needs to listen to it. */
class SharedStyle extends TextStyle {
  override on(): this {
    return this;
  }
  override off(): this {
    return this;
  }
}

const styles = new Map<string, SharedStyle>();

/** The one pixi style for a look: texts of one style and wording share their texture too. */
export function sharedStyle(format: TextFormat): TextStyle {
  const { size = 16, textColor = 0xffffff, bold = false, italic = false } = format;
  const { stroke = 0, strokeColor = 0, fontFamily = defaultFont } = format;
  const key = `${size} ${textColor} ${bold} ${italic} ${stroke} ${strokeColor} ${fontFamily}`;
  let style = styles.get(key);
  if (!style) {
    style = new SharedStyle({
      fontFamily,
      fontSize: size,
      fill: textColor,
      fontWeight: bold ? 'bold' : 'normal',
      fontStyle: italic ? 'italic' : 'normal',
      padding: 2,
      ...(stroke > 0 && { stroke: { color: strokeColor, width: stroke * 2, join: 'round' } }),
    });
    styles.set(key, style);
  }
  return style;
}

/** Formats by name ("title"), from the theme. */
const named = new Map<string, TextFormat>();
/** Where styles by number ("4013") come from: the game has a table of them. */
export const numberedStyles = {
  find: (_id: number): TextFormat | undefined => undefined,
};
const missing = new Set<string>();

export function defineTextStyles(formats: Readonly<Record<string, TextFormat>>): void {
  for (const [name, format] of Object.entries(formats)) named.set(name, format);
}

export function textStyleOf(name: string): TextFormat {
  const format = named.get(name) ?? numberedStyles.find(Number(name));
  if (!format && !missing.has(name)) {
    missing.add(name);
    console.warn(`text style "${name}" is not defined`);
  }
  return format ?? {};
}
