import { GameEventCenter } from '#platform/services/GameEventCenter';
import type { View } from '#platform/ui/View';
import type { DragEventData } from '#ui/framework/DragManager';

const DROPPED = 13;

/** Runs for what is dropped on a part of a window; what lies under another window gets nothing. Ends with the part. */
export function onDrop(area: View, take: (drop: DragEventData) => void): void {
  area.eventMode = 'static';
  const listener = {
    centerEventHandler(_id: number, data?: unknown): void {
      const drop = data as DragEventData;
      if (drop.path.includes(area)) take(drop);
    },
  };
  GameEventCenter.Instance.addListener(DROPPED, listener);
  area.own(() => GameEventCenter.Instance.removeListener(DROPPED, listener));
}
