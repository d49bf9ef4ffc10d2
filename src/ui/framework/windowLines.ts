import type { LayerName } from '#shell/MainLayer';
import type { UIBase } from './UIBase';

export type WindowClass = new () => UIBase;

/** How a window is opened. */
export interface WindowLine {
  create: WindowClass;
  /** `popLayer` unless told. */
  layer?: LayerName;
  /** It stays as it is when closed, and comes back with its next opening. */
  keep?: boolean;
  /** False: the escape key leaves it open. */
  esc?: boolean;
}

/** One line a window, by its id: the class, or a record when it is told more. */
export type WindowTable = Readonly<Record<number, WindowClass | WindowLine>>;

export const lineOf = (entry: WindowClass | WindowLine): WindowLine =>
  typeof entry === 'function' ? { create: entry } : entry;

/** Ids that name a layer and no window. */
export const layerOnly: Readonly<Record<number, LayerName>> = {
  800: 'tipLayer',
  803: 'tipLayer',
  818: 'storyLayer',
  859: 'noticeLayer',
  995: 'noticeLayer',
  2001: 'alertLayer',
};
