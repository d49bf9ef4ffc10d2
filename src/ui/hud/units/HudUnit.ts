import { Container } from 'pixi.js';
import { backlog, withAll } from '#net/backlog';
import { gd } from '#registry';
import type { Observable } from '#ui/framework/Bindings';
import type { UIBase } from '#ui/framework/UIBase';

/**
 * A piece of the main screen with rules of its own, which any bar may have in its skin. The bar binds the data; at each
 * show it calls `refr`, and it hands on what it hears.
 */
export interface HudUnit {
  refr(): void;
  /** A notification of a bound data object; numbers that mean nothing to the unit change nothing. */
  update(id: number, data?: unknown): void;
}

const isUnit = (view: object): view is HudUnit => 'refr' in view && 'update' in view;

/** All units of a view, whatever groups its skin puts them in. */
export function unitsIn(view: Container): HudUnit[] {
  return view.children.flatMap((child) =>
    isUnit(child) ? [child] : child instanceof Container ? unitsIn(child) : [],
  );
}

/** Every data object that isn't for windows alone: a bar shows something of nearly all. Some may be missing. */
const allData = (): Observable[] =>
  Object.values<unknown>(gd).filter(
    (object): object is Observable =>
      !!object && 'addObserver' in (object as object) && !(object as { isForWindows?: boolean }).isForWindows,
  );

/** Has a bar observe all that is there, and all that comes later. */
export function observeAll(bar: UIBase): void {
  bar.bindSubject(...allData());
  if (backlog.isOpen) withAll(() => bar.inView && bar.bindSubject(...allData()));
}
