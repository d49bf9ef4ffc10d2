import { Capability } from '#logic/Capability';
import { clock } from '#platform/services/Clock';
import { GameEventCenter } from '#platform/services/GameEventCenter';
import { Touch } from '#platform/ui/touch';
import { uim } from '#registry';
import { rootOf } from '../stage';
import { TextTips } from './TextTips';
import type { TipBase } from './TipBase';

const RESIZED = 1;
const EQUIPMENT = 4;
/** Shown from a link or a talk: no pointer rests on what it tells of. */
const FROM_LINK = 10;

/** Stands for the tooltip among the windows that wait for their code. */
const WAITING = -1;

export type TipKinds = Record<number, new () => TipBase>;
/** The tooltips by kind: the others come with the features (`kinds.ts`). */
export const tipKinds: TipKinds = { 0: TextTips };

/** Opens and closes tooltips: one, and up to two pieces of equipment beside it. */
export class TipsManager {
  static readonly Instance = new TipsManager();
  current: TipBase | undefined;
  second: TipBase | undefined;
  third: TipBase | undefined;
  private readonly made: Record<number, TipBase> = {};
  private stopWaiting: (() => void) | undefined;

  /** Kind 0 text, 1 item, 2 skill, 4 equipment. Slots 2 and 3 stand beside the first. */
  showTips(kind: number, data: unknown, from?: number, x = 0, y = 0, slot = 1): void {
    const show = (): void => this.showTips(kind, data, from, x, y, slot);
    if (!tipKinds[kind] && uim.later?.open(WAITING, show)) return;
    const tip = slot === 1 ? this.first(kind) : this.further(slot);
    if (!tip) return;
    uim.layers.tipLayer.addChild(tip);
    GameEventCenter.Instance.addListener(RESIZED, this);
    tip.show(data, from, x, y);
    tip.onResize(uim.stageWidth, uim.stageHeight);
    if (from === FROM_LINK && !Capability.mobileUI) this.closeAtNextTap(tip);
  }

  /** Closes all tooltips. */
  closeTip(): void {
    uim.later?.forget(WAITING);
    this.stopWaiting?.();
    this.stopWaiting = undefined;
    GameEventCenter.Instance.removeListener(RESIZED, this);
    this.current?.hide();
    this.current = undefined;
    this.hideFurther();
  }

  private hideFurther(): void {
    for (const tip of [this.second, this.third]) if (tip?.visible) tip.hide();
  }

  centerEventHandler(_id: number, data?: unknown): void {
    const { w, h } = data as { w: number; h: number };
    this.current?.onResize(w, h);
  }

  private first(kind: number): TipBase | undefined {
    const tip = this.tipOf(kind, kind);
    if (this.current !== tip) this.current?.hide();
    this.hideFurther();
    this.current = tip;
    return tip;
  }

  private further(slot: number): TipBase | undefined {
    const tip = this.tipOf(EQUIPMENT, EQUIPMENT * 10 + slot);
    if (slot === 2) this.second = tip;
    else this.third = tip;
    return tip;
  }

  private tipOf(kind: number, key: number): TipBase | undefined {
    const Tip = tipKinds[kind];
    const made = this.made[key];
    if (made && !made.disposed) return made;
    const tip = Tip && new Tip();
    if (tip) this.made[key] = tip;
    return tip;
  }

  /** The tap that opened the tooltip must not close it. */
  private closeAtNextTap(tip: TipBase): void {
    this.stopWaiting?.();
    const close = (): void => this.closeTip();
    const root = rootOf(tip);
    const cancel = clock.after(200, () => root.once(Touch.Tap, close));
    this.stopWaiting = () => {
      cancel();
      root.off(Touch.Tap, close);
    };
  }
}
