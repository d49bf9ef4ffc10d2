import type { BagItem } from '#data/bag/BagContents';
import { Capability } from '#logic/Capability';
import { keyOf } from '#logic/keys';
import { clock } from '#platform/services/Clock';
import { Tween } from '#platform/services/Tween';
import { skinned } from '#platform/ui/skin/skinned';
import { gd, ncm, uim } from '#registry';
import { offered } from '#ui/framework/notices/offered';
import { insetsOf } from '#ui/framework/stage';
import { UIBase } from '#ui/framework/UIBase';
import { ScrollerLabel } from '#ui/framework/widgets/ScrollerLabel';

/** Names a layer below the windows: offers wait until those are closed. */
const TALKS = 818;
const SLIDE_TIME = 300;
/** How far phones keep them from the skill keys and from what lies below. */
const BESIDE_KEYS = { right: 308, bottom: 150 } as const;
const GAP = 10;
const DESKTOP_KEYS = 84;

/** The open offers. */
const line: OfferPop[] = [];
/** What phones show at the right edge in place of the keys is so wide; 0 with the keys. */
let systems = 0;

/** Phones show buttons of this width in place of the skill keys: offers stand beside them. */
export function standBeside(width: number): void {
  systems = width;
  for (const offer of line) offer.onResize(uim.stageWidth, uim.stageHeight);
  makeRoom();
}

let isAttacked = false;

/** Phones name there who strikes the hero: offers wait until nobody does. */
export function giveWay(attacked: boolean): void {
  isAttacked = attacked;
  showFirst();
}

/**
 * A small pop-up beside the keys with an item and one button. It goes once the item has left the bag. One shows at a
 * time; the others wait for their turn.
 */
export abstract class OfferPop extends skinned(UIBase<BagItem>, 'OfferPopSkin') {
  protected readonly itemName = new ScrollerLabel(this.txt_name, this.rect);
  private hasTurn = false;
  /** Where it stands once it has come in. */
  place = Infinity;

  /** Shows it; null when it had to close at once. */
  protected open(): this | null {
    line.push(this);
    uim.layer(TALKS).addChild(this);
    this.show();
    showFirst();
    return this.disposed ? null : this;
  }

  override onResize(width: number, height: number): void {
    const insets = insetsOf(this);
    const right = Math.max(BESIDE_KEYS.right, systems && systems + GAP) + insets.right;
    const bottom = BESIDE_KEYS.bottom + insets.bottom;
    if (Capability.mobileUI) this.position.set(width - right - this.width, height - bottom - this.height);
    else this.position.set(width - DESKTOP_KEYS - this.width, Math.round((height - this.height) / 2));
    this.place = this.x;
  }

  /** Its turn has come. */
  takeTurn(): void {
    this.visible = !isAttacked;
    if (this.hasTurn || isAttacked) return;
    this.hasTurn = true;
    const { x } = this;
    Tween.get<OfferPop>(this, { owner: this }).set({ x: uim.stageWidth }).to({ x }, SLIDE_TIME);
  }

  override dispose(): void {
    super.dispose();
    if (!line.includes(this)) return;
    line.splice(line.indexOf(this), 1);
    showFirst();
  }

  protected override myCreated(): void {
    // A tap on its ground is no tap on the world behind.
    this.eventMode = 'static';
    this.addAutoEventListener(() => this.accept(), this.btn_sure);
    this.addAutoEventListener(() => this.preDis(), this.btn_close);
    clock.every(1000, () => !this.isHeld && this.preDis(), this);
  }

  protected get isHeld(): boolean {
    return keyOf(this.opd.data?.lid) in gd.bag.bagDic;
  }

  /** The player wants it. */
  protected abstract accept(): void;
}

function showFirst(): void {
  const [first, ...others] = line;
  for (const offer of others) offer.visible = false;
  first?.takeTurn();
  makeRoom();
}

/** Gains keep clear of the offer that shows. */
function makeRoom(): void {
  const [first] = line;
  offered.from = first?.visible ? first.place : Infinity;
  offered.top = first?.y ?? 0;
  ncm?.centerEventHandler();
}
