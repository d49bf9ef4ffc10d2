import { Capability } from '#logic/Capability';
import { getMiniGameSafeAreaTop, isMiniGame } from '#logic/windows';
import type { Group } from '#platform/ui/Group';
import { hasTapped } from '#platform/ui/touch';
import { gd, uim } from '#registry';
import { heroFigure } from '../heroPlace';
import { insetsOf } from '../stage';
import type { UIBase } from '../UIBase';
import type { NoticeLook } from './NoticeList';
import { newsLayer, openWindows } from './newsLayer';
import { FIGHTS_ALONE, offered } from './offered';

const GAINS = 859;
/** From the left edge: the buttons beside the tasks end there. */
const BESIDE_COLUMN = 396;
/** From the left edge: talks of the desktop end there. */
const BESIDE_TALK = 424;
/**
 * Phones have room for gains between those buttons and the last lines of the chat, left of the hero. Cards stand there, too:
 * then the gains go above them, or on small phones beside them. Talks lie over all of it: the gains stand beside them, above
 * what is offered there.
 */
const PHONE = {
  left: 276,
  besideCard: 304,
  aboveChat: 190,
  card: 256,
  besideTalk: 440,
  aboveOffer: 234,
} as const;

/** From the top of the desktop: the last line ends there, above what tells that the hero fights by himself, or above a tall chat. */
const LAST_LINE = 426;
const [CHAT, REMINDERS] = [204, 54];
const lastLine = (): number => Math.min(LAST_LINE, (uim.getUI(CHAT)?.y ?? uim.stageHeight) - REMINDERS);

/** Items are offered there when the list of attributes has their place. */
const isTaken = (): boolean =>
  offered.card || offered.bag || (offered.item && gd.arpgInst.tongTianTeQuanUIPos);
/** So long after a press what comes may be its fruit. The rest, of a hero who hunts on, stays behind the open window. */
const FRUIT = 3000;
const layer = (): Group => (hasTapped(FRUIT) ? newsLayer(GAINS) : uim.layers.hudLayer);
/**
 * Over a window gains stand one at a time beside its title: neither the window's texts nor what the main screen shows around it
 * are covered. On the desktop that is the purse, which ends where titles begin.
 */
const TITLE = { left: 31, onPhones: 31, onDesktop: 40 } as const;
const windowBelow = (): UIBase | undefined =>
  layer() === uim.layers.hudLayer ? undefined : openWindows().at(-1);

/** A short line. Small phones have no room for one beside the badge: there gains end above it. */
const SHORT = 160;
/** What a line has beside its text. */
const PADDING = 16;
const aboveBadge = (): number =>
  uim.stageWidth / 2 - FIGHTS_ALONE.left - PHONE.left < SHORT ? uim.stageHeight / 2 - FIGHTS_ALONE.top : 0;

const aboveBottom = (): number => {
  const window = windowBelow();
  if (window) {
    const end = Capability.mobileUI ? TITLE.onPhones : TITLE.onDesktop;
    return uim.stageHeight - Math.max(0, window.y) - end;
  }
  if (!Capability.mobileUI) return uim.stageHeight - lastLine();
  const { bottom } = insetsOf(uim.layer(GAINS));
  if (offered.talk) return bottom + (offered.item ? PHONE.aboveOffer : PHONE.aboveChat);
  return isTaken() ? uim.stageHeight - PHONE.card : Math.max(PHONE.aboveChat + bottom, aboveBadge());
};
/** Left of the hero, or right of one who stands at the left edge of a map. */
const besideHero = (): number => {
  const hero = heroFigure();
  return hero && hero.x < BESIDE_TALK + SHORT ? hero.right + PADDING : BESIDE_TALK;
};
const fromLeft = (): number => {
  const window = windowBelow();
  if (window) return Math.max(0, window.x) + TITLE.left;
  if (!Capability.mobileUI) return besideHero();
  const { left } = insetsOf(uim.layer(GAINS));
  const edge = isMiniGame() ? getMiniGameSafeAreaTop() : left;
  if (offered.talk) return edge + PHONE.besideTalk;
  if (isTaken()) return edge + BESIDE_COLUMN;
  return edge + (offered.covered ? PHONE.besideCard : PHONE.left);
};

/** Long lines break before they reach the hero: half of his width. */
const HERO = 36;
const WIDEST = 420;
const widest = (): number => {
  const left = fromLeft();
  const hero = heroFigure();
  const middle = hero ? hero.x + hero.width / 2 : uim.stageWidth / 2;
  if (middle < left) return WIDEST;
  const room = middle - HERO - left - PADDING;
  // Beside talks and cards phones have no such room.
  const isFree = windowBelow() || (Capability.mobileUI && room < SHORT);
  return isFree ? WIDEST : Math.min(WIDEST, room);
};

const most = (): number => {
  if (windowBelow()) return 1;
  if (!Capability.mobileUI) return 5;
  return offered.gathering && aboveBadge() > 0 ? 1 : 3;
};

/** Where the lines stand that tell what was gained, and how many there. */
export const gainsLook: NoticeLook = {
  layer,
  most,
  stay: 3000,
  bottom: aboveBottom,
  left: fromLeft,
  widest,
};
