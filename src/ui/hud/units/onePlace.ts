import { Capability } from '#logic/Capability';
import { offered } from '#ui/framework/notices/offered';
import type { UIBase } from '#ui/framework/UIBase';
import { leftEdge } from './leftEdge';

/** The cards at the side of the screen, the newest last. */
let cards: UIBase[] = [];

let talks = false;

const meet = (a: UIBase, b: UIBase): boolean =>
  a.x < b.x + b.width && b.x < a.x + a.width && a.y < b.y + b.height && b.y < a.y + a.height;

function draw(): void {
  cards = cards.filter(({ inView }) => inView);
  offered.card = cards.length > 0;
  for (const [i, card] of cards.entries())
    card.visible = !talks && !cards.slice(i + 1).some((newer) => meet(card, newer));
}

/** On phones a talk lies over their place: they wait for its end. */
export function waitForTalk(on: boolean): void {
  talks = on && Capability.mobileUI;
  draw();
}

/** Where they stand on phones: between the tasks, the joystick and the chat. */
export const besideTasks = (card: UIBase) => ({ x: leftEdge(card) + 276, y: 262 });

/** Cards that come to the same place wait for each other, the newest shows. Called whenever one has found its place. */
export function sharePlace(card: UIBase): void {
  if (!cards.includes(card)) {
    cards.push(card);
    card.once('closed', draw);
  }
  draw();
}
