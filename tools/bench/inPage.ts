/** The measures that run inside the page, served to it beside the game's own modules. */
import { type Container, Container as Plain, Sprite, type Texture } from 'pixi.js';
import { MapModel } from '#net/models/MapModel';
import { ByteReader } from '#platform/ByteReader';
import { clock } from '#platform/services/Clock';
import type { Stage } from '#platform/ui/Stage';
import { emIns, uim } from '#registry';

const stage = (globalThis as never as { game: { stage: Stage } }).game.stage;
const middle = (times: number[]): number => times.sort((a, b) => a - b)[times.length >> 1] ?? 0;

/** Script time alone: the graphics work of a frame is waited for before the next one starts. */
function time(count: number, run: () => void): number {
  const { gl } = stage.renderer as never as { gl?: WebGL2RenderingContext };
  const times: number[] = [];
  for (let i = 0; i < count; i++) {
    const start = performance.now();
    run();
    times.push(performance.now() - start);
    gl?.finish();
  }
  return middle(times.slice(count >> 3));
}

/** A frame of the game, and of pixi alone with the same pictures, all of them moving. */
export function frames() {
  const shown: (Container & { texture: Texture })[] = [];
  const gather = (view: Container): void => {
    if (!view.visible) return;
    if ('texture' in view && view.texture) shown.push(view as Container & { texture: Texture });
    view.children.forEach(gather);
  };
  stage.draw();
  gather(stage);
  const game = time(100, () => {
    clock.frame(1000 / 60);
    stage.draw();
  });
  const bare = new Plain();
  for (const { texture, worldTransform: place } of shown) {
    const sprite = bare.addChild(new Sprite(texture));
    sprite.position.set(place.tx, place.ty);
    sprite.scale.set(place.a, place.d);
  }
  let step = 1;
  const plain = time(100, () => {
    step = -step;
    for (const sprite of bare.children) sprite.x += step;
    stage.renderer.render(bare);
  });
  stage.draw();
  return { game, bare: plain, entities: emIns.getEntities().length, pictures: shown.length };
}

const countParts = (view: Container): number =>
  view.children.reduce((sum, child) => sum + countParts(child), 1);

export function opening(id: number) {
  const open = (): number => {
    const start = performance.now();
    uim.show(id);
    stage.settleAll();
    return performance.now() - start;
  };
  const close = (): void => {
    uim.hide(id);
    clock.frame(16);
    stage.draw();
  };
  const first = open();
  const parts = countParts(uim.getUI(id) as unknown as Container);
  close();
  const times = Array.from({ length: 30 }, () => {
    const taken = open();
    close();
    return taken;
  });
  return { first, warm: middle(times), parts };
}

let creature: Uint8Array | undefined;

/** Keeps the message of a creature that comes into view, for `decoding`. */
export function watchCreatures(): void {
  const model = MapModel.ins();
  const deal = model.dealBufferMessage.bind(model);
  model.dealBufferMessage = (id, body) => {
    if (id === 67003) creature = body.slice();
    deal(id, body);
  };
}

/** 10,000 times the message of a creature. */
export function decoding() {
  const codec = MapModel.replyCodec(3);
  if (!codec || !creature) throw new Error('no creature came into view');
  const body = creature;
  const text = JSON.stringify(codec.read(new ByteReader(body)));
  const repeat = (run: () => void): number => {
    const start = performance.now();
    for (let i = 0; i < 10_000; i++) run();
    return performance.now() - start;
  };
  const decode = (): void => void codec.read(new ByteReader(body));
  const parse = (): void => void JSON.parse(text);
  repeat(decode);
  repeat(parse);
  return { decode: repeat(decode), parse: repeat(parse) };
}

export function memory(id: number) {
  const heap = (): number => {
    (globalThis as { gc?: () => void }).gc?.();
    return (performance as never as { memory: { usedJSHeapSize: number } }).memory.usedJSHeapSize / 2 ** 20;
  };
  const openings = (count: number): void => {
    for (let i = 0; i < count; i++) {
      uim.show(id);
      stage.settleAll();
      uim.hide(id);
      clock.frame(16);
      if (i % 50 === 0) stage.draw();
    }
  };
  openings(200);
  const before = heap();
  openings(1000);
  return { before, after: heap() };
}
