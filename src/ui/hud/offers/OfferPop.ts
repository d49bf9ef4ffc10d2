import type { BagItem } from '#data/bag/BagData';
import { Capability } from '#logic/Capability';
import { keyOf } from '#logic/keys';
import { isOn, Setting } from '#logic/settings';
import { clock } from '#platform/services/Clock';
import { Tween } from '#platform/services/Tween';
import { skinned } from '#platform/ui/skin/skinned';
import { gd, ncm, uim } from '#registry';
import { keepLateTaps, shieldPresses } from '#ui/framework/lateTaps';
import { insetsOf } from '#ui/framework/stage';
import { UIBase } from '#ui/framework/UIBase';
import { ScrollerLabel } from '#ui/framework/widgets/ScrollerLabel';
import { offered } from '#ui/framework/notices/offered';
import { belowTasks } from '../units/belowTasks';
import { leftEdge } from '../units/leftEdge';
import { followWindows, isUnderWindow } from '../units/underWindows';
import { isWanted, placeCards, want } from '../units/onePlace';

/** Names the layer of the main screen: offers wait until the windows and the chat are closed. */
const MAIN_SCREEN = 221;
const SLIDE_TIME = 300;
/** Who takes one offer after the other presses once more than there are: so soon after the last one. */
const ONE_TOO_MANY = 1000;
/** How long a card that was asked for keeps the offers away. */
const TIME_TO_READ = 10_000;
/** A talk lies over the place that offers have on phones: they stand beside it meanwhile, below the feet of the two who talk. */
const BESIDE_TALK = { left: 434, bottom: 122 } as const;
/** From the right edge of phones: there the buttons for the fight begin, which small ones have at that place. */
const FIGHT = 470;
/** The keys at the edge of the desktop: one column, or both. */
const DESKTOP_KEYS = { one: 84, both: 142 } as const;

const CHAT = 204;
const BELOW_MAP = 160;

/** The open offers. */
const line: OfferPop[] = [];

/** When the last talk has ended. */
let silentSince = -1;

/** Somebody talks to the hero, or has ended. */
export function besideTalk(on: boolean): void {
  const shown = line.find(({ visible }) => visible);
  // Who was about to tap it presses no button of the talk that comes there. Between two talks it hasn't been there.
  if (on && shown && Capability.mobileUI && clock.now > silentSince) keepLateTaps(shown);
  if (!on && offered.talk) silentSince = clock.now;
  offered.talk = on;
  placeOffers();
  ncm.placeLines();
}

/** Something else has come to their place, or gone from it. */
export function placeOffers(): void {
  for (const offer of line) offer.onResize(uim.stageWidth, uim.stageHeight);
  showOffers();
}

/**
 * A small pop-up at the edge of the screen with an item and one button. It goes once the item has left the bag. One shows at a
 * time; the others wait for their turn.
 */
export abstract class OfferPop extends skinned(UIBase<BagItem>, 'OfferPopSkin') {
  protected readonly itemName = new ScrollerLabel(this.txt_name, this.rect);
  /** What is only to be opened or eaten lets all else go first. */
  protected readonly isPatient: boolean = false;
  private hasTurn = false;

  /** Shows it; null when it had to close at once. */
  protected open(): this | null {
    this.lineUp();
    uim.layer(MAIN_SCREEN).addChild(this);
    this.show();
    showOffers();
    return this.disposed ? null : this;
  }

  private lineUp(): void {
    const place = this.isPatient ? -1 : line.findIndex(({ isPatient }) => isPatient);
    const [first] = line;
    if (place === 0 && first?.visible) keepLateTaps(first);
    line.splice(place < 0 ? line.length : place, 0, this);
  }

  override onResize(width: number, height: number): void {
    // Sliding in it would go to where it was to stand before.
    Tween.removeTweens(this);
    const free = { x: width - this.width, y: height - this.height };
    const keys = isOn(Setting.SECOND_KEYS) ? DESKTOP_KEYS.both : DESKTOP_KEYS.one;
    if (!Capability.mobileUI) this.position.set(free.x - keys, this.aboveChat(free.x - keys, free.y / 2));
    else if (!offered.talk) this.position.copyFrom(belowTasks(this));
    else
      this.position.set(
        leftEdge(this) + BESIDE_TALK.left,
        free.y - insetsOf(this).bottom - BESIDE_TALK.bottom,
      );
  }

  /** On narrow stages the chat reaches as far as the offers: they stand on it, if there is room below the map. */
  private aboveChat(x: number, middle: number): number {
    const chat = uim.getUI(CHAT);
    const above = chat && chat.x + chat.width > x ? chat.y - this.height : middle;
    return Math.round(above < BELOW_MAP ? middle : Math.min(middle, above));
  }

  /** Its turn has come: it slides in from the nearer edge. */
  takeTurn(): void {
    if (this.hasTurn) return;
    this.hasTurn = true;
    const { x } = this;
    const away = x < uim.stageWidth / 2 ? -this.width : uim.stageWidth;
    Tween.get<OfferPop>(this, { owner: this }).set({ x: away }).to({ x }, SLIDE_TIME);
  }

  comeFirst(): void {
    line.splice(line.indexOf(this), 1);
    line.unshift(this);
    this.hasTurn = false;
    showOffers();
  }

  override dispose(): void {
    // Below the next offer, should another one come.
    if (this.hasTurn && line.length === 1 && line[0] === this)
      keepLateTaps(this, uim.layer(MAIN_SCREEN), ONE_TOO_MANY);
    super.dispose();
    if (!line.includes(this)) return;
    line.splice(line.indexOf(this), 1);
    showOffers();
  }

  protected override myCreated(): void {
    // A tap on its ground is no tap on the world behind.
    this.eventMode = 'static';
    shieldPresses(this);
    followWindows(this, showOffers);
    this.addAutoEventListener(() => this.accept(), this.btn_sure);
    this.addAutoEventListener(() => this.preDis(), this.btn_close);
    clock.every(1000, () => !this.holds && this.preDis(), this);
  }

  /** What it offers can still be had. */
  protected get holds(): boolean {
    return keyOf(this.opd.data?.lid) in gd.bag.bagDic;
  }

  /** The player wants it. */
  protected abstract accept(): void;
}

const hasRoomBesideTalk = (offer: OfferPop): boolean =>
  !offered.systems &&
  leftEdge(offer) + BESIDE_TALK.left + offer.width <= uim.stageWidth - insetsOf(offer).right - FIGHT;

/** Shows the first in the line, if its place is free. */
export function showOffers(): void {
  const [next] = line;
  const waits = (Capability.mobileUI && offered.talk && next && !hasRoomBesideTalk(next)) || isWanted();
  const first = waits ? undefined : next;
  const isSeen = !!first && !isUnderWindow(first);
  for (const offer of line) offer.visible = isSeen && offer === first;
  if (isSeen) first.takeTurn();
  offered.item = !!first;
  placeCards();
}

let stopReading: (() => void) | undefined;

/** The player has asked for a card: it shows at once, and offers at its place wait until it closes or was read. */
export function letFirst(card: UIBase): void {
  const goOn = (): void => {
    want(undefined);
    showOffers();
  };
  want(card);
  showOffers();
  card.once('closed', goOn);
  stopReading?.();
  stopReading = clock.after(TIME_TO_READ, goOn, card);
}
