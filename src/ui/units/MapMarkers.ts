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
/** Pixels between names in a line: closer ones read as one. */
const SPACE = 6;

/**
 * A layer of marks on the picture of a map, and as large as that: `markers.show(marks)` draws them anew with the views
 * that it has, so it may run every second. Names make way for each other, the first ones first; one for which there is
 * no room is left out.
 */
export class MapMarkers extends Group {
  private readonly marks = this.addChild(new Group());
  private readonly names = this.addChild(new Group());
  private shown: readonly MapMark[] = [];

  show(marks: readonly MapMark[]): void {
    this.shown = marks;
    const named = marks.filter(({ name }) => name);
    fit(this.marks, marks.length, Picture);
    fit(this.names, named.length, Label);
    marks.forEach(({ picture, at, width, height = width }, i) => {
      const view = this.marks.children[i] as Picture;
      view.source = picture;
      view.setSize(width, height);
      const x = within(this.width, at.x - width / 2, width);
      view.position.set(x, within(this.height, at.y - height / 2, height));
    });
    // Nor do names hide marks.
    const taken = (this.marks.children as Picture[]).slice(0, marks.length).map(iconBox);
    named.forEach((mark, i) => {
      const label = this.names.children[i] as Label;
      const place = this.write(label, mark, taken);
      label.visible = !!place;
      if (place) taken.push(place);
    });
  }

  clear(): void {
    this.show([]);
  }

  /** The mark that shows at a point. At the edges marks stand further in than what they stand for. */
  markAt({ x, y }: PointData): MapMark | undefined {
    return this.shown.find((_, i) => {
      const { x: left, y: top, width, height } = this.marks.children[i] as Picture;
      return x >= left && x < left + width && y >= top && y < top + height;
    });
  }

  /** Puts a name above its mark, or where there is room near it. Says where that is. */
  private write(
    label: Label,
    { name, look, at, width, height = width }: MapMark,
    taken: Box[],
  ): Box | undefined {
    Object.assign(label, NAME, look, { textAlign: 'center' });
    label.textFlow = Html.toEle(name);
    const size = { width: label.width, height: label.height };
    const [middle, left, right] = [at.x - size.width / 2, at.x - width / 2 - size.width, at.x + width / 2];
    const [above, below] = [at.y - height / 2 - size.height, at.y + height / 2];
    const beside = at.y - size.height / 2;
    const [farAbove, farBelow] = [above - size.height, below + size.height];
    const aside = [middle, at.x - size.width * 0.75, at.x - size.width * 0.25, at.x - size.width, at.x];
    const places = [
      [middle, above],
      [middle, below],
      [right, beside],
      [left, beside],
      ...[above, below].flatMap((y) => aside.map((x) => [x, y])),
      ...[above, below].flatMap((y) => [right, left].map((x) => [x, (beside + y) / 2])),
      ...[farBelow, farAbove].flatMap((y) => aside.map((x) => [x, y])),
    ].map(([x = 0, y = 0]) => ({
      x: Math.round(within(this.width, x, size.width)),
      y: Math.round(within(this.height, y, size.height)),
      ...size,
    }));
    const place = places.find((box) => !taken.some((other) => meet(box, other)));
    if (place) label.position.set(place.x, place.y);
    return place;
  }
}

interface Box extends PointData {
  width: number;
  height: number;
}

/** Names may stand right beside a mark, whose edges lie between two pixels. */
const iconBox = ({ x, y, width, height }: Picture): Box => ({
  x: x + SPACE + 1,
  y: y + 1,
  width: width - 2 * SPACE - 2,
  height: height - 2,
});

/** Where something of a size begins so that nothing of it lies outside. */
const within = (room: number, from: number, size: number): number => Math.max(0, Math.min(room - size, from));

const meet = (a: Box, b: Box): boolean =>
  a.x < b.x + b.width + SPACE && b.x < a.x + a.width + SPACE && a.y < b.y + b.height && b.y < a.y + a.height;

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
