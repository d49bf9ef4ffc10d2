/** Presses a grid of points on the main screen and says where a touch goes to somebody else than what shows there. */
import { createCanvas, loadImage } from '@napi-rs/canvas';
import { type Container, Rectangle } from 'pixi.js';
import { Picture } from '#platform/ui/Picture';
import { lineOf } from '#ui/framework/windowLines';
import { openingsOf } from './openings';
import type { PlayedGame } from './played';
import { GROUND, type TestStage } from './stage';
import { allWindows } from './windows';

const STEP = 8;
/** By so much a finger may miss what it means. */
const NEAR = 16;
/** Smaller things nobody presses: red dots at the edge of their buttons. */
const WITHIN = 10;
/** Where a thumb steers or fights, all ground is its own. */
const THUMBS = /HomeUIVirtual|SkillRing$/;

/** Tells whether something is drawn at a place of the stage. */
async function drawn(stage: TestStage): Promise<(x: number, y: number) => boolean> {
  const image = await loadImage(Buffer.from(stage.png()));
  const context = createCanvas(image.width, image.height).getContext('2d');
  context.drawImage(image, 0, 0);
  const { data, width, height } = context.getImageData(0, 0, image.width, image.height);
  const scale = width / stage.root.width;
  return (x, y) => {
    const [column, row] = [Math.round(x * scale), Math.round(y * scale)];
    if (column < 0 || row < 0 || column >= width || row >= height) return false;
    const at = (row * width + column) * 4;
    return ((data[at]! << 16) | (data[at + 1]! << 8) | data[at + 2]!) !== GROUND;
  };
}

/** Places around the middle, and the middle. */
const square = (reach: number, step: number): readonly [number, number][] => {
  const line = Array.from({ length: (2 * reach) / step + 1 }, (_, i) => i * step - reach);
  return line.flatMap((x) => line.map((y): [number, number] => [x, y]));
};
const around = { near: square(NEAR, 2), within: square(WITHIN, 2) };

/** The control and the names that lead to it. */
function nameOf(view: Container, layer: Container): string {
  const names: string[] = [];
  for (let at = view; at !== layer && at.parent; at = at.parent) {
    const part = Object.entries(at.parent).find(([name, one]) => one === at && name !== 'parent')?.[0];
    names.unshift(part ?? at.constructor.name);
  }
  return names.join('.');
}

async function faultsIn(stage: TestStage, layer: Container, area: Rectangle): Promise<string[]> {
  const isDrawn = await drawn(stage);
  const faults = new Map<string, string>();
  const tell = (kind: string, fault: string): void => void faults.set(kind, faults.get(kind) ?? fault);
  for (let y = area.top; y < area.bottom; y += STEP) {
    for (let x = area.left; x < area.right; x += STEP) {
      const hit = stage.at({ x, y });
      let top = hit;
      while (top && top !== layer) top = top.parent;
      if (!top || !hit) {
        if (around.within.every(([dx, dy]) => isDrawn(x + dx, y + dy)))
          tell('', `what shows at ${x},${y} lets touches through`);
        continue;
      }
      const taker = nameOf(hit, layer);
      if (!THUMBS.test(taker) && !around.near.some(([dx, dy]) => isDrawn(x + dx, y + dy)))
        tell(taker, `${taker} takes touches at ${x},${y}, where nothing shows`);
    }
  }
  return [...faults.values()];
}

/** Guides, red dots and lights show where to press, and reach beyond that. */
const isMark = (view: Container): boolean =>
  'swing' in view || 'txt_guide_desc' in view || (view instanceof Picture && view.eventMode === 'none');

/** Looks at the main screen as it stands, and with each of the windows that join it for a while. */
export async function touchFaults(game: PlayedGame): Promise<string[]> {
  const { stage, rooms } = game;
  const { uim } = rooms;
  const { hudLayer } = uim.layers;
  const others = uim.layers.children.filter((layer) => layer !== hudLayer);
  const screen = new Rectangle(0, 0, stage.root.width, stage.root.height);
  const look = async (area: Rectangle): Promise<string[]> => {
    for (let mark = game.find(isMark, hudLayer); mark; mark = game.find(isMark, hudLayer))
      mark.visible = false;
    for (const layer of others) layer.visible = false;
    stage.settle();
    const found = await faultsIn(stage, hudLayer, area.fit(screen));
    for (const layer of others) layer.visible = true;
    return found;
  };
  const faults = await look(screen.clone());
  for (const [id, entry] of Object.entries(allWindows)) {
    const { layer, keep } = lineOf(entry);
    if (layer !== 'hudLayer' || keep) continue;
    const window = uim.show(Number(id), openingsOf(Number(id))[0], false);
    stage.step(500);
    if (!window) continue;
    for (const fault of await look(window.getBounds().rectangle.clone()))
      if (!faults.includes(fault)) faults.push(`with window ${id}, ${fault}`);
    uim.hide(Number(id));
  }
  return faults;
}
