import type { Container, PointData } from 'pixi.js';
import { Ease } from '#platform/services/ease';
import { Tween } from '#platform/services/Tween';
import { Picture } from '#platform/ui/Picture';

export interface Flight {
  /** The layer it flies on, above the places it leaves and reaches. */
  layer: Container;
  /** Stage points, or views whose centres are meant. */
  from: PointData | Container;
  to: PointData | Container;
  time?: number;
  /** Pixels that the way rises above the straight line. */
  arc?: number;
  /** Its size at the end, in shares of that at the start. */
  scale?: number;
  done?: () => void;
}

const pointOf = (place: PointData | Container): PointData => {
  if (!('getBounds' in place)) return place;
  const { x, y, width, height } = place.getBounds();
  return { x: x + width / 2, y: y + height / 2 };
};

/** Lets a picture fly from one place of the stage to another, whatever layers they are on. It ends with its arrival. */
export function flyPicture(source: string, flight: Flight): Picture {
  const { layer, time = 600, arc = 0, scale = 1, done } = flight;
  const picture = layer.addChild(new Picture(source));
  const start = layer.toLocal(pointOf(flight.from));
  const end = layer.toLocal(pointOf(flight.to));
  const way = {
    part: 0,
    set place(part: number) {
      this.part = part;
      picture.scale.set(1 + (scale - 1) * part);
      picture.position.set(
        start.x + (end.x - start.x) * part - (picture.width * picture.scale.x) / 2,
        start.y +
          (end.y - start.y) * part -
          (picture.height * picture.scale.y) / 2 -
          arc * 4 * part * (1 - part),
      );
    },
    get place(): number {
      return this.part;
    },
  };
  way.place = 0;
  Tween.get(way, { owner: picture })
    .to({ place: 1 }, time, Ease.quadInOut)
    .call(() => {
      picture.dispose();
      done?.();
    });
  return picture;
}
