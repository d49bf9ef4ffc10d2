import { type Container, FederatedPointerEvent, type PointData } from 'pixi.js';
import { clock } from '#platform/services/Clock';
import { rootOf } from './places';

export type TouchEvent = FederatedPointerEvent;
export type TouchHandler = (event: FederatedPointerEvent) => void;

/**
 * The touch events of a view, for `view.on(Touch.Down, ...)`. They bubble; `event.currentTarget` is the view that
 * listens, `event.global` the place on the stage, `event.pointerId` the finger. A view takes touches once its
 * `eventMode` is 'static', which the helpers below see to.
 */
export const Touch = {
  /** Pressed and released on the view with the main button, and no drag in between took the touch for itself. */
  Tap: 'pointertap',
  Down: 'pointerdown',
  /** Moves while the pointer is over the view. For a press that is followed everywhere use `onDrag`. */
  Move: 'pointermove',
  Up: 'pointerup',
  /** Released elsewhere after a press on the view. */
  UpOutside: 'pointerupoutside',
  /** Bubble at every child that the pointer passes. */
  Over: 'pointerover',
  Out: 'pointerout',
  /** Once when the pointer comes onto the view with all its children, and once when it leaves: for tooltips. */
  RollOver: 'pointerenter',
  RollOut: 'pointerleave',
  RightTap: 'rightclick',
  Wheel: 'wheel',
} as const;

/** What a view tells when a key of the keyboard has done the same as a tap on it. */
export const BY_KEY = 'bykey';

/** Calls the handler on a tap. Returns the way to unsubscribe; the listener also ends with the view. */
export function onTap(view: Container, handler: TouchHandler): () => void {
  return onTouch(view, Touch.Tap, handler);
}

/** Listens for one of `Touch` (but the wheel) and lets the view take touches. */
export function onTouch(
  view: Container,
  type: Exclude<(typeof Touch)[keyof typeof Touch], 'wheel'>,
  handler: TouchHandler,
): () => void {
  if (!view.isInteractive()) view.eventMode = 'static';
  view.on(type, handler);
  return () => void view.off(type, handler);
}

/** Whether a touch landed on a view or on what lies in it. */
export const isOn = (view: Container, { target }: FederatedPointerEvent): boolean => isWithin(view, target);

export function isWithin(view: Container, inner: Container | null): boolean {
  for (let at = inner; at; at = at.parent) if (at === view) return true;
  return false;
}

/** What lies now where a finger has tapped: the view that it touched may have gone. */
export const viewAt = ({ manager, global }: TouchEvent): Container | null =>
  manager.hitTest(global.x, global.y);

/** Lets a view have a tap that was caught by something above it. */
export function tapAgain(view: Container, { manager, global, pointerId }: TouchEvent): void {
  for (const type of [Touch.Down, Touch.Up, Touch.Tap]) {
    const event = new FederatedPointerEvent(manager);
    Object.assign(event, { type, target: view, pointerId, button: 0 });
    event.global.copyFrom(global);
    manager.dispatchEvent(event, type);
  }
}

/** Runs once, at the first press beside the views. That press still does what it does there. */
export function onPressBeside(views: readonly Container[], act: () => void): () => void {
  const root = views[0] && rootOf(views[0]);
  const press = (event: Event): void => {
    if (views.some((view) => isOn(view, event as unknown as TouchEvent))) return;
    stop();
    act();
  };
  const stop = (): void => root?.removeEventListener('pointerdown', press, { capture: true });
  root?.addEventListener('pointerdown', press, { capture: true });
  return stop;
}

/** A tap on `opener` unfolds a menu; another one folds it, and so does a press beside it. */
export function unfolds(opener: Container, menu: Container, mayOpen = (): boolean => true): void {
  let forget = (): void => {};
  if (!menu.isInteractive()) menu.eventMode = 'static';
  const show = (on: boolean): void => {
    forget();
    menu.visible = on;
    if (on) forget = onPressBeside([opener, menu], () => show(false));
  };
  onTap(opener, () => show(!menu.visible && mayOpen()));
}

export interface DragHandlers {
  /** The press, at a stage point. Return false to leave this touch alone. */
  start?(event: FederatedPointerEvent): boolean | void;
  /** Every move from then on, wherever the finger is. */
  move?(event: FederatedPointerEvent, start: PointData): void;
  /** The release, wherever it happens. */
  end?(event: FederatedPointerEvent): void;
}

const swallowed = new Set<number>();
/** The fingers on the screen. */
const pressing = new Set<number>();
let newest = 0;

/** The finger that has pressed last: within a press, the one that presses. */
export const newestFinger = (): number => newest;

/** The touch has become a drag: its release is no tap, for any view. */
export const swallowTap = (event: FederatedPointerEvent): void => void swallowed.add(event.pointerId);

/** Follows one finger from its press on the view to its release; other fingers are free to do something else. */
export function onDrag(view: Container, handlers: DragHandlers): () => void {
  let finger: number | undefined;
  let from: PointData = { x: 0, y: 0 };
  const move = (event: FederatedPointerEvent): void => {
    if (event.pointerId === finger) handlers.move?.(event, from);
  };
  const end = (event: FederatedPointerEvent): void => {
    if (event.pointerId !== finger) return;
    finger = undefined;
    view.off('globalpointermove', move);
    handlers.end?.(event);
  };
  const down = (event: FederatedPointerEvent): void => {
    // While a view is away from the stage it doesn't hear that its finger goes.
    const isHeld = finger !== undefined && finger !== event.pointerId && pressing.has(finger);
    if (isHeld || event.button > 0 || handlers.start?.(event) === false) return;
    view.off('globalpointermove', move);
    finger = event.pointerId;
    from = { x: event.global.x, y: event.global.y };
    view.on('globalpointermove', move);
  };
  const stops = [
    onTouch(view, Touch.Down, down),
    onTouch(view, Touch.Up, end),
    onTouch(view, Touch.UpOutside, end),
  ];
  return () => {
    for (const stop of stops) stop();
    view.off('globalpointermove', move);
  };
}

/** A finger that moves less than this stays where it is. */
export const TAP_ROOM = 8;

/**
 * Calls the handler with the place on the stage where a finger has rested for some time. Its release is no tap then,
 * unless the handler returns false.
 */
export function onLongPress(
  view: Container,
  handler: (place: PointData) => boolean | void,
  time = 1000,
): () => void {
  let cancel = (): void => {};
  const stop = onDrag(view, {
    start({ pointerId, global: { x, y } }) {
      const held = (): void => {
        if (handler({ x, y }) !== false) swallowed.add(pointerId);
      };
      cancel = clock.after(time, held, view);
    },
    move({ global }, start) {
      if (Math.hypot(global.x - start.x, global.y - start.y) >= TAP_ROOM) cancel();
    },
    end: () => cancel(),
  });
  return () => {
    cancel();
    stop();
  };
}

/** A button that is held down steps on after so many milliseconds, every so many. */
const [HELD_AFTER, STEP_EVERY] = [400, 60];
/** After so many steps each is as long as ten. */
const SHORT_STEPS = 20;
/** A finger that holds a button may slip so far. */
const SLIP = 24;

/** A tap takes one step. While a button is held down more follow, after a while ten at a time. */
export function onStep(button: Container & { enabled?: boolean }, step: (size: number) => void): () => void {
  let rest = (): void => {};
  const walk = (finger: number): void => {
    swallowed.add(finger);
    let taken = 0;
    rest = clock.every(
      STEP_EVERY,
      () => {
        if (button.enabled === false || !button.visible) return rest();
        taken += 1;
        step(taken > SHORT_STEPS ? 10 : 1);
      },
      button,
    );
  };
  const stops = [
    onTap(button, () => step(1)),
    onDrag(button, {
      start({ pointerId }) {
        rest = clock.after(HELD_AFTER, () => walk(pointerId), button);
      },
      // Who scrolls a list by one of its buttons changes nothing.
      move({ global }, start) {
        if (Math.hypot(global.x - start.x, global.y - start.y) >= SLIP) rest();
      },
      end: () => rest(),
    }),
  ];
  return () => {
    rest();
    for (const stop of stops) stop();
  };
}

/** Taps that reach no view: those of a drag, of the right button, and on what is disabled. */
function isDead(event: FederatedPointerEvent): boolean {
  if (event.button > 0 || swallowed.has(event.pointerId)) return true;
  return event.composedPath().some((view) => (view as { enabled?: boolean }).enabled === false);
}

/** So soon after a tap, and so near to it, another one is its second half. */
const [SECOND, AROUND] = [350, 12];
let taps = 0;
/** After which tap windows and pages have come up. */
const cameUp = new WeakMap<object, number>();

/** Says that a window or page comes up. The second half of the tap that has opened it was never meant for it. */
export const comesUp = (view: Container): void => void cameUp.set(view, taps);

/** After which tap windows and pages have gone. */
const wentAway = new WeakMap<object, number>();

/** Says that a window or page goes. The second half of the tap that has closed it was never meant for what lies below. */
export const goesAway = (view: Container): void => void wentAway.set(view, taps);

/** What the player has tapped last, with all that it lies in, and when. */
let tapped = { at: 0, path: [] as readonly object[] };
/** So long a window may take to come after the tap that opens it. */
const OPENING = 1000;

/** Where the player has just tapped: what comes up now was opened there. */
export const justTapped = (): readonly object[] => (clock.now < tapped.at + OPENING ? tapped.path : []);

/** Whether the player has tapped anything in the last milliseconds. */
export const hasTapped = (within: number): boolean =>
  tapped.path.length > 0 && clock.now < tapped.at + within;

/** Nobody has read a window sooner. */
const UNREAD = 600;

/** Something comes up that the player hasn't asked for: what he touches in the first moments is what lies below. */
export function comesUnasked(view: Container, unread = UNREAD): void {
  const { eventMode } = view;
  if (eventMode === 'none') return;
  view.eventMode = 'none';
  clock.after(unread, () => (view.eventMode = eventMode), view);
}

/** Tells of the second half of a double tap. */
function lateTaps() {
  let first = { x: 0, y: 0, at: -SECOND, path: [] as object[] };
  const isSecond = ({ global: { x, y } }: TouchEvent): boolean =>
    clock.now < first.at + SECOND && Math.hypot(x - first.x, y - first.y) < AROUND;
  /** Whether it presses what the first half has uncovered. */
  const isUncovered = (event: TouchEvent): boolean =>
    isSecond(event) && first.path.some((view) => wentAway.get(view) === taps);
  /** Whether it taps what the first half has opened or uncovered. */
  const isLate = (event: TouchEvent): boolean => {
    const path = event.composedPath();
    if (isUncovered(event) || (isSecond(event) && path.some((view) => cameUp.get(view) === taps)))
      return true;
    first = { x: event.global.x, y: event.global.y, at: clock.now, path };
    tapped = first;
    taps += 1;
    return false;
  };
  return { isUncovered, isLate };
}

/** Makes a pixi stage keep the kit's promises about taps. Called once for the stage. */
export function guardTaps(stage: Container): void {
  const capture = { capture: true };
  const { isUncovered, isLate } = lateTaps();
  stage.eventMode = 'static';
  stage.addEventListener(
    'pointerdown',
    (event) => {
      newest = (event as TouchEvent).pointerId;
      swallowed.delete(newest);
      pressing.add(newest);
      // The world walks at the press, not at the tap.
      if (isUncovered(event as TouchEvent)) event.stopImmediatePropagation();
    },
    capture,
  );
  for (const end of [Touch.Up, Touch.UpOutside])
    stage.addEventListener(end, (event) => void pressing.delete((event as TouchEvent).pointerId), capture);
  stage.addEventListener(
    'pointertap',
    (event) => {
      const tap = event as TouchEvent;
      if (isDead(tap) || isLate(tap)) tap.stopImmediatePropagation();
    },
    capture,
  );
}
