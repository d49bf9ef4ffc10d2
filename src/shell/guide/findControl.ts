import { Container, type PointData } from 'pixi.js';
import { Scroller } from '#platform/controls/Scroller';
import type { RadioButtonGroup } from '#platform/ui/RadioButtonGroup';
import { View } from '#platform/ui/View';
import { TipsManager, uim } from '#registry';
import type { TabStrip } from '#ui/framework/TabStrip';

export const TOOLTIP = 803;

interface TabbedWindow {
  radioList: TabStrip | null;
  occupation: RadioButtonGroup;
  /** Of windows with tabs of their own. */
  tabBefore?(page: number): View | undefined;
}

/** The open window of a step; the tooltip counts as one. */
export const windowOf = (id: number): View | null =>
  id === TOOLTIP ? (TipsManager.Instance.current ?? null) : uim.getUI(id);

/** Whether a window comes and goes; those of the main screen stay. */
export const isPopUp = (id: number): boolean => id === TOOLTIP || uim.layer(id) === uim.layers.popLayer;

/** The tab that leads to a page of an open window, counted from 1, while another one shows. */
export function tabBefore(windowId: number, page: number): View | undefined {
  const window = windowOf(windowId) as Partial<TabbedWindow> | null;
  if (page && window?.tabBefore) return window.tabBefore(page);
  if (!page || !window?.radioList || window.occupation?.selectedValue === page - 1) return undefined;
  return window.radioList.tabOf(page - 1);
}

/** A control in an open window, by the path that rows of `guideStepCfg` give. Hidden ones and empty keys are not found. */
export function findControl(windowId: number, path: string): View | undefined {
  const [names = '', item] = path.split('#');
  let found: unknown = windowOf(windowId);
  for (const name of names.split('.').filter(Boolean)) {
    found = /^\d+$/.test(name)
      ? (found as Container | undefined)?.children?.[Number(name)]
      : (found as Record<string, unknown> | undefined)?.[name];
  }
  if (item && found instanceof Container) found = cellOf(found, Number(item));
  return found instanceof View && isSeen(found) && !isBlank(found) ? found : undefined;
}

/** How far the middle of a control is from that of a list around it. */
function distanceIn(list: Scroller, control: View): PointData {
  const { x, y } = list.toLocal({ x: control.width / 2, y: control.height / 2 }, control);
  return { x: x - list.width / 2, y: y - list.height / 2 };
}

/** The list out of whose sight a control was scrolled. */
export function hidingList(control: View): Scroller | undefined {
  for (let at = control.parent; at; at = at.parent) {
    if (!(at instanceof Scroller)) continue;
    const { x, y } = distanceIn(at, control);
    if (Math.abs(x) > at.width / 2 || Math.abs(y) > at.height / 2) return at;
  }
  return undefined;
}

/** Scrolls to a control that is out of sight. */
export function reveal(control: View): void {
  const list = hidingList(control);
  if (!list) return;
  const { x, y } = distanceIn(list, control);
  list.scrollTo({ h: list.scrollH + x, v: list.scrollV + y });
}

function cellOf(parent: Container, itemId: number): Container | undefined {
  for (const child of parent.children) {
    const { data } = child as { data?: { itemId?: number } | null };
    const cell = data?.itemId === itemId ? child : cellOf(child, itemId);
    if (cell) return cell;
  }
  return undefined;
}

const isBlank = (view: View): boolean => (view as { isBlank?: boolean }).isBlank === true;

function isSeen(view: Container): boolean {
  for (let at: Container | null = view; at; at = at.parent) if (!at.visible) return false;
  return !!view.parent;
}
