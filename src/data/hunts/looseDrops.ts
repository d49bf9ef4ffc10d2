import { emIns, gd } from '#registry';
import type { DropEntity } from '#scene/entity/DropEntity';
import { cellX, cellY } from '#scene/entity/Walk';
import { DirectionUtil } from '#scene/DirectionUtil';
import { GameObjectCreator } from '#scene/record/GameObjectCreator';

/** A drop on the ground that the server doesn't know of. */
export interface LooseDrop {
  drop: DropEntity;
  /** Takes it away; nothing once it is gone by itself, for its entity then shows something else. */
  remove(): void;
}

interface Placed {
  itemId: number;
  count: number;
  x: number;
  y: number;
  beam?: boolean;
}

export function putDrop({ itemId, count, x, y, beam = false }: Placed): LooseDrop {
  const drop = emIns.dropPools.pop();
  const record = Object.assign(GameObjectCreator.createDrop({ itemId, count }), { isShowBeam: beam });
  drop.createComponents(record);
  emIns.enterToMapLayer(drop, drop.layer);
  drop.setPosition(x, y);
  drop.addToView();
  return {
    drop,
    remove() {
      if (drop.gameObject === record) drop.dispose();
    },
  };
}

/** Cells around the hero: ring after ring, each clockwise from above him. */
export function* ringCells(): Generator<[x: number, y: number]> {
  for (let r = 1; ; r++) {
    for (let x = 1 - r; x <= r; x++) yield [x, -r - 1];
    for (let y = -r; y <= r; y++) yield [r, y];
    for (let x = r - 1; x >= -r; x--) yield [x, r];
    for (let y = r - 1; y >= -r - 1; y--) yield [-r, y];
  }
}

/** Scatters won items around the hero, to whom they then fly. */
export function scatter(items: readonly { itemId: number; count: number }[]): LooseDrop[] {
  const hero = emIns.firstPlayer;
  if (!hero) return [];
  const { gridX, gridY, dir } = hero.gameObject;
  const [frontX, frontY] = DirectionUtil.addNode(gridX, gridY, dir);
  const cells = ringCells();
  // A single item lies behind his shoulder; the first of several right before his eyes.
  const first = items.length === 1 ? [-1, -1] : [0, -1];
  return items.map(({ itemId, count }, place) => {
    const [x = 0, y = 0] = place === 0 ? first : (cells.next().value ?? []);
    const drop = putDrop({ itemId, count, x: gridX + x, y: gridY + y });
    const [toX, toY] = [cellX(gridX + x), cellY(gridY + y)];
    drop.drop.doTween(toX, toY, gd.player.uid.toString(), cellX(frontX), cellY(frontY));
    return drop;
  });
}
