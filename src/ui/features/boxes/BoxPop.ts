import type { Reply } from '#net/defineModel';
import { ZhuanpanModel } from '#net/models/ZhuanpanModel';
import type { Long } from '#platform/Long';
import { gd, ncm } from '#registry';
import { PopUpBase } from '#ui/framework/PopUpBase';
import { Draw } from '#ui/units/draws/Draw';

/** The answer of the server: what lies in the box, and the place of what is won. */
export type Opened = Reply<typeof ZhuanpanModel, 2>;

const OPENED = 555;

/** A box of the bag that is opened here. What it gives is collected once it was seen, or when the player leaves. */
export abstract class BoxPop extends PopUpBase<{ id: number; lid: Long }> {
  protected override subjects = () => [gd.bag];
  protected readonly luck = new Draw<Opened>(this, {
    ready: () => this.ready(),
    send: () => this.openNext(),
    play: (opened, done) => this.play(opened, done),
    told: () => ZhuanpanModel.ins().send3(),
    changed: () => this.redraw(),
  });

  protected abstract play(opened: Opened, done: () => void): void;

  protected get boxId(): number {
    return this.opd.data?.id ?? 0;
  }

  protected override createBlackRect(): void {
    this.addBackdrop();
  }

  private ready(): boolean {
    const isHeld = gd.bag.getCount(this.boxId, true) > 0;
    if (!isHeld) ncm.err('道具不足');
    return isHeld;
  }

  /** The stack that the window was opened with may be used up by now. */
  private openNext(): void {
    const { lid } = this.opd.data ?? {};
    const stacks = Object.values(gd.bag.bagDic).filter(({ itemId }) => itemId === this.boxId);
    const stack = stacks.find((held) => lid && held.lid.equals(lid)) ?? stacks[0];
    if (stack) ZhuanpanModel.ins().send1(stack.lid);
  }

  override update(id: number, news?: unknown): void {
    if (id === OPENED) this.luck.take(news as Opened);
  }
}
