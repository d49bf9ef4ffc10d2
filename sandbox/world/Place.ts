import type { RowOf } from '#config/tables';
import type { ModelClass, PayloadOf } from '#net/defineModel';
import { MapModel } from '#net/models/MapModel';
import type { Long } from '#platform/Long';
import { type Cell, MapGrid } from '#scene/map/MapGrid';
import { content } from '../content';
import { reply } from '../server/messages';
import { Fighter } from './Fighter';
import type { Hero } from './Hero';
import type { Lair } from './Lair';
import type { Thing, View } from './Thing';
import type { World } from './World';

/** Cells that a player sees around his hero; what he sees he loses a little later, so that nothing flickers. */
const SIGHT = { x: 22, y: 20 };
const LOSS = 3;

/** The messages that tell of single things, by the list of a whole view that they stand in. */
const single = {
  players: 2,
  monsters: 3,
  npcs: 4,
  buffs: 5,
  pets: 6,
  beasts: 7,
  events: 13,
  drops: 15,
} as const satisfies Record<keyof View, number>;

/** Maps on the same ground share it. */
const grids = new WeakMap<Uint8Array, MapGrid>();

/** A map and all that is on it. */
export class Place {
  /** What was fought for here is decided. */
  isOver = false;
  readonly things = new Set<Thing>();
  readonly lairs: Lair[] = [];
  readonly grid: MapGrid;
  /** How many fighters stand on each cell. */
  private readonly crowd: Uint8Array;

  constructor(
    readonly world: World,
    readonly id: number,
  ) {
    const map = content.maps.get(id);
    if (!map) throw new Error(`there is no map ${id}`);
    this.grid = grids.get(map.cells) ?? new MapGrid(map.columns, map.rows, map.cells);
    grids.set(map.cells, this.grid);
    this.crowd = new Uint8Array(map.columns * map.rows);
  }

  get row(): RowOf<'map'> {
    return content.tables.map[this.id]!;
  }

  /** Tells a hero who comes what he has to know beforehand. */
  announce(_hero: Hero): void {}

  /** The heroes on it. */
  *heroes(): Generator<Hero> {
    for (const hero of this.world.heroes) if (hero.place === this) yield hero;
  }

  /** The thing of a kind that has an id. */
  find<T extends Thing>(kind: abstract new (...args: never[]) => T, id: Long): T | undefined {
    for (const thing of this.things) if (thing instanceof kind && thing.lid.equals(id)) return thing;
    return undefined;
  }

  /** Those of a kind within some cells of another place. */
  near<T extends Thing>(
    kind: abstract new (...args: never[]) => T,
    at: { x: number; y: number },
    within: number,
  ): T[] {
    const found: T[] = [];
    for (const thing of this.things) {
      if (thing instanceof kind && thing.distance(at) <= within) found.push(thing);
    }
    return found;
  }

  isSafe(x: number, y: number): boolean {
    return this.row.safe === 1 || this.grid.isSafe(x, y);
  }

  /** Whether a creature would have the cell for itself. */
  isFree(x: number, y: number): boolean {
    return this.grid.canStand(x, y) && this.crowd[y * this.grid.columns + x] === 0;
  }

  /** Where heroes come in who are brought here: below, facing what awaits them. */
  get entrance(): Cell {
    const { columns, rows } = this.grid;
    return this.roomAt(columns >> 1, Math.floor(rows * 0.7));
  }

  /** The free cell nearest to the wanted one. */
  roomAt(x: number, y: number, within = 8): Cell {
    for (let reach = 0; reach <= within; reach++) {
      const ring: Cell[] = [];
      for (let dy = -reach; dy <= reach; dy++) {
        for (let dx = -reach; dx <= reach; dx++) {
          const isEdge = Math.max(Math.abs(dx), Math.abs(dy)) === reach;
          if (isEdge && this.isFree(x + dx, y + dy)) ring.push([x + dx, y + dy]);
        }
      }
      if (ring.length > 0) return this.world.pick(ring);
    }
    return [x, y];
  }

  /** Some free cell around another. */
  somewhere(x: number, y: number, range: number): Cell {
    for (let attempt = 0; attempt < 20; attempt++) {
      const [toX, toY] = [x + this.world.whole(-range, range), y + this.world.whole(-range, range)];
      if (this.isFree(toX, toY) && this.grid.nearestReachable([x, y], [toX, toY], 0)) return [toX, toY];
    }
    return this.roomAt(x, y);
  }

  add(thing: Thing, x: number, y: number): void {
    thing.place = this;
    this.things.add(thing);
    thing.x = x;
    thing.y = y;
    this.count(thing, 1);
  }

  /** Puts a thing that is here on another cell. */
  move(thing: Thing, x: number, y: number): void {
    this.count(thing, -1);
    thing.x = x;
    thing.y = y;
    this.count(thing, 1);
  }

  remove(thing: Thing): void {
    if (!this.things.delete(thing)) return;
    this.tell(thing, MapModel, 8, thing.lid);
    for (const hero of this.watchers()) hero.seen.delete(thing);
    this.count(thing, -1);
    thing.place = undefined;
  }

  /** Others see it anew, since no message tells what has changed about it. */
  renew(thing: Thing): void {
    this.tellOthers(thing, MapModel, 8, thing.lid);
    for (const hero of this.watchers()) hero.seen.delete(thing);
  }

  update(elapsed: number): void {
    for (const thing of this.things) thing.update(elapsed);
    for (const hero of this.watchers()) this.look(hero);
  }

  /** All that a hero sees, as he opens his eyes on the map. */
  view(hero: Hero): View {
    const view: View = {
      players: [],
      monsters: [],
      npcs: [],
      pets: [],
      beasts: [],
      drops: [],
      events: [],
      buffs: [],
    };
    hero.seen.clear();
    for (const thing of this.things) {
      if (thing !== hero && !sees(hero, thing, 0)) continue;
      if (thing !== hero) hero.seen.add(thing);
      (view[thing.kind] as object[]).push(thing.bean());
    }
    return view;
  }

  /** Tells everybody who sees a thing. A hero hears of himself too. */
  tell<Q, P, N extends keyof P & number>(
    thing: Thing,
    model: ModelClass<Q, P>,
    n: N,
    payload: PayloadOf<P[N]>,
  ): void {
    if (thing instanceof Fighter) thing.client?.write(reply(model, n, payload));
    this.tellOthers(thing, model, n, payload);
  }

  tellOthers<Q, P, N extends keyof P & number>(
    thing: Thing,
    model: ModelClass<Q, P>,
    n: N,
    payload: PayloadOf<P[N]>,
  ): void {
    let frame: Uint8Array | undefined;
    for (const hero of this.watchers()) {
      if (hero.seen.has(thing)) hero.client?.write((frame ??= reply(model, n, payload)));
    }
  }

  /** What has come into a hero's view, and what has left it. */
  private look(hero: Hero): void {
    for (const thing of hero.seen) {
      if (sees(hero, thing, LOSS)) continue;
      hero.seen.delete(thing);
      hero.send(MapModel, 8, thing.lid);
    }
    for (const thing of this.things) {
      if (thing === hero || hero.seen.has(thing) || !sees(hero, thing, 0)) continue;
      hero.seen.add(thing);
      hero.send(MapModel, single[thing.kind], thing.bean() as never);
    }
  }

  private *watchers(): Generator<Hero> {
    for (const hero of this.heroes()) if (hero.client) yield hero;
  }

  private count(thing: Thing, by: number): void {
    if (!(thing instanceof Fighter)) return;
    this.crowd[thing.y * this.grid.columns + thing.x]! += by;
  }
}

const sees = (hero: Hero, thing: Thing, more: number): boolean =>
  Math.abs(hero.x - thing.x) <= SIGHT.x + more && Math.abs(hero.y - thing.y) <= SIGHT.y + more;
