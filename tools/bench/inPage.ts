/** What is measured inside the page, served to it beside the game's own modules. Each repeats itself `count` times. */
import { type Container, Container as Plain, Sprite, Text } from 'pixi.js';
import { MapModel } from '#net/models/MapModel';
import { ByteReader } from '#platform/ByteReader';
import { clock } from '#platform/services/Clock';
import type { Stage } from '#platform/ui/Stage';
import { RelicTrack } from '#config/rows/shengqi';
import { ARTIFACTS } from '#data/relics/ShengQiBase';
import { isOpen } from '#logic/activities/running';
import { HallowsModel } from '#net/models/HallowsModel';
import { cm, emIns, gd, uim } from '#registry';
import { openingsOf } from '../../tests/harness/openings';
import { allWindows } from '../../tests/harness/windows';

const { STARS: STAR, LEVELS: LEVEL } = RelicTrack;

const stage = (globalThis as never as { game: { stage: Stage } }).game.stage;

function repeat(count: number, run: (i: number) => void): void {
  for (let i = 0; i < count; i++) run(i);
}

/** Small pictures: software graphics would keep the page waiting. */
export function drawSmall(): void {
  stage.renderer.resolution = 0.1;
}

export const gameFrames = (count: number): void =>
  repeat(count, () => {
    clock.frame(1000 / 60);
    stage.draw();
  });

export const showMainScreen = (on: number): void => void (uim.layers.hudLayer.visible = on === 1);

/** The same picture or text in plain pixi; nothing for what shows neither. */
function copyOf(view: Container): Container | undefined {
  if (view instanceof Sprite) return new Sprite(view.texture);
  return view instanceof Text ? new Text({ text: view.text, style: view.style }) : undefined;
}

const bare = new Plain();

/** Takes over all that the game shows now. */
export function copyStage() {
  const gather = (view: Container): void => {
    if (!view.visible) return;
    const copy = copyOf(view);
    const { tx, ty, a, d } = view.worldTransform;
    if (copy) bare.addChild(copy).position.set(tx, ty);
    copy?.scale.set(a, d);
    view.children.forEach(gather);
  };
  gather(stage);
  return { entities: emIns.getEntities().length, pictures: bare.children.length };
}

/** Frames of pixi alone, with the same pictures and texts, all of them moving. */
export const bareFrames = (count: number): void =>
  repeat(count, (i) => {
    for (const view of bare.children) view.x += i % 2 ? 1 : -1;
    stage.renderer.render(bare);
  });

let known: number[] | undefined;
/** The windows that don't belong to the main screen. */
export const guests = (): number[] =>
  (known ??= Object.keys(allWindows)
    .map(Number)
    .filter((id) => !uim.getUI(id)));

let opening: ReturnType<typeof openingsOf>[number] | undefined;
/** What a window shows is there before it opens. */
export function furnish(id: number): void {
  opening = openingsOf(id)[0];
  stage.settleAll();
}

export function open(_count: number, id: number): void {
  uim.show(id, opening, false);
  stage.settleAll();
}

/** Closes what is open but the main screen, and names a window by its number and its title. */
export function close(id: number): string {
  const { txt_title } = (uim.getUI(id) ?? {}) as { txt_title?: { text: string } };
  for (const other of guests()) uim.hide(other);
  uim.endClosed();
  stage.settleAll();
  return `${id} ${txt_title?.text ?? ''}`.trim();
}

/** Asks for a star and a level of every relic. */
export function raiseRelics(): void {
  for (const type of [STAR, LEVEL]) for (const group of ARTIFACTS) HallowsModel.ins().send3(type, group);
}

/** How much there is of all that windows show. */
export const belongings = () => ({
  items: gd.bag.itemList.length + gd.bag.equipList.length,
  relics: ARTIFACTS.filter((group) => gd.shengqi.checkIsActivate(STAR, group)).length,
  activities: Object.values(cm.activitys).filter((row) => isOpen(row)).length,
});

let creature = new Uint8Array();

/** Keeps the message of a creature that comes into view. */
export function watchCreatures(): void {
  const model = MapModel.ins();
  const deal = model.dealBufferMessage.bind(model);
  model.dealBufferMessage = (id, body) => {
    if (id === 67003) creature = body.slice();
    deal(id, body);
  };
}

const decode = (): unknown => MapModel.replyCodec(3)!.read(new ByteReader(creature));
export const decodings = (count: number): void => repeat(count, decode);
export function parsings(count: number): void {
  const text = JSON.stringify(decode());
  repeat(count, () => JSON.parse(text));
}
