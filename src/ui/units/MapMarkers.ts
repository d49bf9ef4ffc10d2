import type { PointData } from 'pixi.js';
import { Html } from '#logic/Html';
import { Group } from '#platform/ui/Group';
import { Label } from '#platform/ui/Label';
import { Picture } from '#platform/ui/Picture';
import type { TextFormat } from '#platform/ui/text/format';
import { gd } from '#registry';
import type { Cell } from '#scene/map/MapGrid';
import type { MapScale } from './MapScale';

/** Something to show on the picture of a map. */
export interface MapMark {
  picture: string;
  /** Its middle, as `MapScale` tells it. */
  at: PointData;
  width: number;
  /** As high as wide when left out. */
  height?: number;
  /** Marked-up text beside it. */
  name?: string;
  look?: TextFormat;
}

const NAME: TextFormat = { size: 16, textColor: 0xffffff, stroke: 1 };
const ROUTE_DOT = 8;

/**
 * A layer of marks on the picture of a map: `markers.show(marks)` draws them anew with the views that it has, so it may
 * run every second. Names make way for each other.
 */
export class MapMarkers extends Group {
  private readonly marks = this.addChild(new Group());
  private readonly names = this.addChild(new Group());

  show(marks: readonly MapMark[]): void {
    const named = marks.filter(({ name }) => name);
    fit(this.marks, marks.length, Picture);
    fit(this.names, named.length, Label);
    marks.forEach(({ picture, at, width, height = width }, i) => {
      const view = this.marks.children[i] as Picture;
      view.source = picture;
      view.setSize(width, height);
      view.position.set(at.x - width / 2, at.y - height / 2);
    });
    const taken: Box[] = [];
    named.forEach((mark, i) => taken.push(this.write(this.names.children[i] as Label, mark, taken)));
  }

  clear(): void {
    this.show([]);
  }

  /** Puts a name above its mark, or where there is room near it. */
  private write(label: Label, { name, look, at, width, height = width }: MapMark, taken: Box[]): Box {
    Object.assign(label, NAME, look, { textAlign: 'center' });
    label.textFlow = Html.toEle(name);
    const size = { width: label.width, height: label.height };
    const left = Math.max(0, Math.min(this.width - size.width, at.x - size.width / 2));
    const [above, below] = [at.y - height / 2 - size.height, at.y + height / 2];
    const places = [above, below, above - size.height, below + size.height].map((y) => ({
      x: Math.round(left),
      y: Math.round(y),
      ...size,
    }));
    const place = places.find((box) => !taken.some((other) => meet(box, other))) ?? places[0]!;
    label.position.set(place.x, place.y);
    return place;
  }
}

interface Box extends PointData {
  width: number;
  height: number;
}

const meet = (a: Box, b: Box): boolean =>
  a.x < b.x + b.width && b.x < a.x + a.width && a.y < b.y + b.height && b.y < a.y + a.height;

/** Shows as many views of a group as are needed, and makes those that it lacks. */
function fit(group: Group, count: number, View: new () => Picture | Label): void {
  while (group.children.length < count) group.addChild(new View());
  group.children.forEach((view, i) => (view.visible = i < count));
}

/** The dots of the hero's team, wherever they are on his map. */
export const teamMarks = (scale: MapScale, width: number): MapMark[] =>
  gd.group
    .placesHere()
    .map(({ x, y }) => ({ picture: 'icon_cursor_frame_01', at: scale.ofCell(x, y), width }));

/** The dots of a way still to walk, one every few cells. */
export function routeMarks(path: readonly Cell[], every: number, scale: MapScale): MapMark[] {
  return path
    .filter((_, i) => i % every === 0)
    .map(([x, y]) => ({ picture: 'icon_map_route', at: scale.ofCell(x, y), width: ROUTE_DOT }));
}
