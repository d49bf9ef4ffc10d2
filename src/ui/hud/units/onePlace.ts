import type { PointData } from 'pixi.js';
import { Capability } from '#logic/Capability';
import { clock } from '#platform/services/Clock';
import { Tween } from '#platform/services/Tween';
import type { View } from '#platform/ui/View';
import { gd, uim } from '#registry';
import { wouldCover } from '#ui/framework/heroPlace';
import { keepLateTaps } from '#ui/framework/lateTaps';
import { FIGHTS_ALONE, offered } from '#ui/framework/notices/offered';
import { insetsOf } from '#ui/framework/stage';
import type { UIBase } from '#ui/framework/UIBase';
import { underTasks } from './belowTasks';
import { leftEdge } from './leftEdge';
import { showHeroBehind } from './showHeroBehind';
import { followWindows, isUnderWindow } from './underWindows';

/** Half of what the hero takes in the middle of the screen. */
const HERO = 60;

/** From the right edge of phones: the buttons for the fight, and the way up to a card above what tells of it. */
const BEYOND_HERO = { right: 388, y: 232 } as const;
const LOOK_EVERY = 200;

/** The cards at the side of the screen, the newest last. */
let cards: UIBase[] = [];
/** Where each of them may stand, the best place first, and where it does. */
const places = new WeakMap<UIBase, { all: readonly PointData[]; taken: PointData | undefined }>();

const ATTRIBUTES = 211;

/** The card that the player has asked for. */
let wanted: UIBase | undefined;

/** On small phones the list of attributes has the place of cards: the player has unfolded it since the last one came. */
let readsAttributes = false;
let isUnfolded = false;

let talks = false;
let turned = (): void => {};

/** What else stands at their place on phones hears when it is taken or free. */
export function onPlace(hear: typeof turned): void {
  turned = hear;
}

const meet = (a: UIBase, b: UIBase): boolean =>
  a.x < b.x + b.width && b.x < a.x + a.width && a.y < b.y + b.height && b.y < a.y + a.height;

/** The list of attributes moves offered items to where cards stand, and small phones have one place for both. */
const meetsOffers = (card: View): boolean => gd.arpgInst.tongTianTeQuanUIPos || wouldCoverHero(card);

/** Where cards and offered items have one place, cards wait, since an offer is soon taken. */
export function placeCards(): void {
  cards = cards.filter(({ inView }) => inView);
  const areBelow = Capability.mobileUI && cards.some(wouldCoverHero);
  const { tongTianTeQuanUIPos: unfolded } = gd.arpgInst;
  if (unfolded !== isUnfolded) readsAttributes = isUnfolded = unfolded;
  const isRead = areBelow && readsAttributes;
  const wait = talks || isRead || (Capability.mobileUI && offered.item && cards.some(meetsOffers));
  offered.card = cards.length > 0 && !areBelow;
  offered.covered = areBelow && !wait;
  for (const [i, card] of cards.entries())
    card.visible = !wait && !isUnderWindow(card) && !cards.slice(i + 1).some((newer) => meet(card, newer));
  const attributes = uim.getUI(ATTRIBUTES);
  if (attributes) attributes.visible = !(offered.covered && unfolded);
  turned();
}

/** On phones a talk lies over their place: they wait for its end. */
export function waitForTalk(on: boolean): void {
  talks = on && Capability.mobileUI;
  placeCards();
}

const beside = (card: View) => ({ x: leftEdge(card) + 276, y: 262 });
/** Small phones have no room between the tasks and the hero. */
export const wouldCoverHero = (card: View): boolean =>
  beside(card).x + card.width > uim.stageWidth / 2 - HERO;

/** Whatever else waits at its place, this card comes first there: undefined when none does any more. */
export function want(card: UIBase | undefined): void {
  wanted = card;
  readsAttributes &&= !card;
  if (card && cards.includes(card)) cards = [...cards.filter((other) => other !== card), card];
}

/** Offered items leave their place to a card that the player has asked for. */
export const isWanted = (): boolean =>
  Capability.mobileUI && !offered.talk && !!wanted?.inView && meetsOffers(wanted);

/** Where they stand on phones: between the tasks, the joystick and the chat, or in the place of items that are offered. */
export function besideTasks(card: View): PointData {
  if (wouldCoverHero(card)) return underTasks(card);
  const { x, y } = beside(card);
  return { x: Math.min(x, Math.floor(uim.stageWidth / 2) - FIGHTS_ALONE.left - card.width), y };
}

/** Where cards may stand on phones: there, or on the other side of a hero who is at the edge of a map. */
export function placesOfPhone(card: View): readonly PointData[] {
  const x = uim.stageWidth - insetsOf(card).right - BEYOND_HERO.right - card.width;
  return wouldCoverHero(card) ? [besideTasks(card)] : [besideTasks(card), { x, y: BEYOND_HERO.y }];
}

/** Takes the first place that the hero leaves free, and another one when he comes there. */
function leaveHero(card: UIBase): void {
  const { all = [], taken } = places.get(card) ?? {};
  if (taken && !wouldCover(taken, card)) return;
  const free = all.find((place) => !wouldCover(place, card)) ?? (taken ? undefined : all[0]);
  if (!free) return;
  places.set(card, { all, taken: free });
  if (!taken) {
    card.position.copyFrom(free);
    return;
  }
  Tween.removeTweens(card);
  // Neither does who was about to press it send the hero away, nor does it take the press that was meant for the ground.
  if (card.visible) keepLateTaps(card);
  card.position.copyFrom(free);
  if (card.visible) keepLateTaps(card);
  placeCards();
}

/** Cards that come to the same place wait for each other, the newest shows. Called whenever their places have changed. */
export function sharePlace(card: UIBase, all: readonly PointData[]): void {
  places.set(card, { all, taken: undefined });
  leaveHero(card);
  if (!cards.includes(card)) {
    cards.push(card);
    readsAttributes = false;
    followWindows(card, placeCards);
    clock.every(LOOK_EVERY, () => leaveHero(card), card);
    // Small phones have no other place for it.
    showHeroBehind([card], card);
    card.once('closed', placeCards);
  }
  placeCards();
}
