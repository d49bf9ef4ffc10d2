import { Container, type FederatedPointerEvent, type PointData } from 'pixi.js';
import { Scroller } from '#platform/controls/Scroller';
import type { Long } from '#platform/Long';
import { GameEventCenter } from '#platform/services/GameEventCenter';
import { Picture } from '#platform/ui/Picture';
import { newestFinger, swallowTap, Touch } from '#platform/ui/touch';
import { gd, TipsManager, uim } from '#registry';
import { rootOf } from './stage';

const DROPPED = 13;
const ICON = 52;
/** Pixels that a pressed pointer moves before it drags. */
const START = 10;
const LEFT_SLOT = 369;
const FROM_WORN = [7, 41, 42];
/** The slots that show on the figure. */
const SEEN_SLOTS = [1, 5, 4, 402, 401, 406, 319];

/** What is dragged: type 1 a skill, 2 an item. */
export interface DragRecord {
  type: number;
  id: number;
  lid?: Long | null;
  count?: number;
  index?: number;
}

/** The end of a drag, as game event 13 tells it. */
export interface DragEventData {
  targetObj: object;
  targetData: DragRecord;
  /** 1 bag, 5 and 20 skills, 7 worn, 33 quick slots. */
  from: number;
  /** Where on the stage it was let go. */
  stopP: PointData;
  /** The views under the pointer there, with all that they lie in. */
  path: readonly unknown[];
}

/** A view that something can be dropped on. */
export interface DropTarget {
  dropped(): void;
}

interface Drag extends Omit<DragEventData, 'stopP' | 'path'> {
  icon: string;
  picture?: Picture;
  root: Container;
  /** Others may steer meanwhile. */
  finger: number;
  start?: PointData;
}

/** Whether a finger that goes this way moves the list that the source lies in. */
function scrolls(source: object, way: PointData): boolean {
  const most = Math.abs(way.x) > Math.abs(way.y) ? 'maxScrollH' : 'maxScrollV';
  let view = source instanceof Container ? source.parent : null;
  for (; view; view = view.parent) {
    if (view instanceof Scroller && view.touch && view[most] > 0) return true;
  }
  return false;
}

const isTarget = (view: object): view is DropTarget => 'dropped' in view;

/** Drags items and skills from cell to cell, with mouse or finger. */
export class DragManager {
  static readonly instance = new DragManager();
  /** True while a drag is on, until the tap of the same touch has run: tap handlers ask it. */
  _touchStatus = false;
  private drag: Drag | undefined;

  /** Called at a press. With `atOnce` it counts as a drag before the pointer has moved. */
  on(source: object, record: DragRecord, from: number, icon: string, atOnce = false): void {
    this.stopEvent();
    const root = rootOf(uim.layers.tipLayer);
    this.drag = { targetObj: source, targetData: record, from, icon, root, finger: newestFinger() };
    this._touchStatus = atOnce;
    root.on('globalpointermove', this.move, this);
    root.on(Touch.Up, this.release, this);
    root.on(Touch.UpOutside, this.lose, this);
  }

  /** Drops everything, without telling anybody. */
  stopEvent(): void {
    const { drag } = this;
    this.drag = undefined;
    this._touchStatus = false;
    drag?.picture?.dispose();
    drag?.root.off('globalpointermove', this.move, this);
    drag?.root.off(Touch.Up, this.release, this);
    drag?.root.off(Touch.UpOutside, this.lose, this);
  }

  /** Let go beside the game, or taken away by the system. */
  private lose({ pointerId }: FederatedPointerEvent): void {
    if (pointerId === this.drag?.finger) this.stopEvent();
  }

  private move({ global, pointerId }: FederatedPointerEvent): void {
    const { drag } = this;
    if (pointerId !== drag?.finger) return;
    drag.start ??= { x: global.x, y: global.y };
    if (!drag.picture) {
      const way = { x: global.x - drag.start.x, y: global.y - drag.start.y };
      if (Math.hypot(way.x, way.y) < START) return;
      if (scrolls(drag.targetObj, way)) return this.stopEvent();
      this._touchStatus = true;
      TipsManager.Instance.closeTip();
      drag.picture = uim.layers.tipLayer.addChild(new Picture(drag.icon));
      drag.picture.setSize(ICON, ICON);
      drag.picture.eventMode = 'none';
      drag.picture.alpha = 0.9;
    }
    const { x, y } = uim.layers.tipLayer.toLocal(global);
    drag.picture.position.set(x - ICON / 2, y - ICON / 2);
  }

  private release(event: FederatedPointerEvent): void {
    const { drag } = this;
    if (event.pointerId !== drag?.finger) return;
    const moved = drag.picture !== undefined;
    const wasDrag = this._touchStatus;
    this.stopEvent();
    this._touchStatus = wasDrag;
    // The tap of this touch comes right after it.
    queueMicrotask(() => {
      if (!this.drag) this._touchStatus = false;
    });
    if (!moved) return;
    swallowTap(event);
    const path = event.composedPath();
    const target = path.find((view) => isTarget(view)) as DropTarget | undefined;
    target?.dropped();
    const { targetObj, targetData, from } = drag;
    const stopP = { x: event.global.x, y: event.global.y };
    GameEventCenter.Instance.dispatcher(DROPPED, {
      targetObj,
      targetData,
      from,
      stopP,
      path,
    } satisfies DragEventData);
    if (FROM_WORN.includes(from) && SEEN_SLOTS.includes(targetData.index ?? 0) && !isTarget(targetObj)) {
      gd.player.sendNotif(LEFT_SLOT);
    }
  }
}
