import type { Container } from 'pixi.js';
import { ItemColumn } from '#config/rows/item';
import { ResUrl } from '#config/ResUrl';
import type { Scroller } from '#platform/controls/Scroller';
import { clock } from '#platform/services/Clock';
import type { Long } from '#platform/Long';
import { cm, effects, gd } from '#registry';
import * as attributeText from './text/attributeText';
import type { ItemLike } from './gear/equipment';
import { powerGain } from './gear/gain';
import { checkShengZhuangRed, judge9, shengZhuangHint } from './gear/holyGear';
import { slotOf } from './items';
import { getHatModel } from './gear/looks';
import { checkFuBenBtn } from './maps/mapButtons';
import { isCurrentPlatform } from './host/platform';
import { quickGetItem } from './items/quickGet';
import { parseAttributes } from './text/attributes';
import { careerPart } from './text/career';
import type { Joined } from './text/joined';

const PICTURES: Record<number, string> = { 1: 'bag_7', 499: 'bag_7', 7: 'img_banggong_png' };
const ITEM_ICON = 9;

/** The windows that keys open, as the tips of the main screen's buttons say. */
const windowKeys: Readonly<Record<string, number>> = {
  F: 506,
  G: 526,
  I: 518,
  J: 388,
  K: 545,
  M: 804,
  N: 529,
  O: 520,
  P: 591,
  U: 589,
};

/** Helpers that windows share: attribute texts, icons, comparisons and small services for views. */
export const CommonUtils = {
  ...attributeText,
  getAttr2: attributeText.getAttr,
  getZhuanShengAttr: attributeText.getAttr,
  getFuXiAttr: attributeText.getAttr,
  getAttributeBycareer: (attributes: Joined, career?: number) =>
    careerPart(attributes, '&', 'orFirst', career),
  getAttrMap: (parts: readonly string[]) => parseAttributes(parts.join('|')),
  getAttrMapByStr: (attributes: Joined) => parseAttributes(careerPart(attributes)),
  judge9,
  checkShengZhuangRed,
  shengZhuangHint,
  getHatModel,
  checkFuBenBtn,
  quickGetItem,
  onPlatform: isCurrentPlatform,

  /** The power that an item has over the worn one, or null, and whose it would be. */
  judge7: (item: ItemLike): [gain: number | null, owner: Long] => [powerGain(item) ?? null, gd.player.uid],
  judge8: slotOf,

  /** The window of a key on the keyboard; 0 for none. */
  getUIByKey: (key: string): number => windowKeys[key.toUpperCase()] ?? 0,

  /** The picture of a currency, or of any other item. */
  getMoneyIcon(itemId: number): string {
    return PICTURES[itemId] ?? ResUrl.url(cm.item[itemId]?.[ItemColumn.icon] ?? '', ITEM_ICON);
  },

  /** A share from 0 to 1 for the number font, in which "b" is the percent sign. */
  getExpPercentText: (ratio: number) => `${Math.floor(ratio * 10000 + 1e-6) / 100}b`,

  /** The values of a list as a record that can be asked. */
  arrayToMap(list: Iterable<string | number>): Record<string | number, true> {
    return Object.fromEntries([...list].map((value) => [value, true]));
  },

  /** Walks down by keys; the first thing that is missing on the way is the answer. */
  safeGet(from: unknown, ...keys: readonly (string | number)[]): unknown {
    let found = from;
    for (const key of keys) {
      if (found === null || found === undefined) break;
      found = (found as Record<string | number, unknown>)[key];
    }
    return found;
  },

  /** Whether a point of the stage lies in a view. */
  isIntheScope(view: Container, x: number, y: number): boolean {
    return view.getBounds().containsPoint(x, y);
  },

  /** The turn of an arrow that points up, for a direction. */
  getHeroDirByArrow: (direction: number) => direction * 45,

  /** Plays a clip once in a container. */
  showonceEffect(
    path: string,
    container: Container,
    x: number,
    y: number,
    _unused?: unknown,
    scale = 1,
  ): void {
    effects.playOnce(path, container, { x, y, scale });
  },

  /** As wide as its content, up to a width. */
  scrollerAdapet(scroller: Scroller, maxWidth: number): void {
    scroller.width = Math.min(scroller.viewport?.width ?? 0, maxWidth);
  },

  /** Scrolls as little as it takes for a row to be in sight, once new rows have been laid out. */
  showInViewport(scroller: Scroller, rowHeight: number, index: number): void {
    const reveal = (): void => {
      const top = index * rowHeight;
      const lowest = top + rowHeight - scroller.height;
      scroller.scrollV = Math.max(0, Math.min(Math.max(scroller.scrollV, lowest), top));
    };
    clock.after(0, reveal, scroller);
  },

  showInViewport2(scroller: Scroller, rowHeight: number, index: number): void {
    CommonUtils.showInViewport(scroller, rowHeight, index);
  },
};
