import type { GridData } from '#logic/items/GridData';
import { Html } from '#logic/Html';
import { clock } from '#platform/services/Clock';
import { Tween } from '#platform/services/Tween';
import { skinned } from '#platform/ui/skin/skinned';
import { isOn, type TouchEvent } from '#platform/ui/touch';
import { ItemRendererBase } from '#ui/framework/ItemRendererBase';

/** Something that an NPC offers. */
export interface NpcOption {
  caption: string;
  /** What it takes, told beside it. */
  hint?: string;
  /** False: grey, for something is missing. It still answers. */
  isOpen?: boolean;
  /** The milliseconds for which it rests after a tap. */
  rest?: number;
  /** Shown by rows that have a cell. */
  item?: GridData;
  run(): void;
}

/** The options for which an NPC has a caption, each in its place. */
export function choices(captions: readonly string[], does: readonly (() => void)[]): NpcOption[] {
  return does.flatMap((run, i) => (captions[i] ? { caption: captions[i], run } : []));
}

/** How an option looks for which something is missing, told before the tap; as any other when nothing is. */
export const lacking = (hint: string | undefined): Pick<NpcOption, 'hint' | 'isOpen'> =>
  hint === undefined ? {} : { hint, isOpen: false };

/** An option of an NPC's dialog. */
export class OptionRow extends skinned(ItemRendererBase<NpcOption>, 'OptionRowSkin') {
  protected override toInitDataBase(): void {
    const { caption, hint = '', isOpen = true } = this.data!;
    this.txt_caption.textFlow = Html.toEle(caption);
    this.txt_hint.text = hint;
    this.txt_hint.textColor = isOpen ? Html.New101 : Html.New106;
    this.txt_caption.textColor = isOpen ? Html.New126 : Html.New109;
    this.runHint();
  }

  /** A hint that is too long runs through its frame. */
  private runHint(): void {
    const { txt_hint: hint, grp_hint: frame } = this;
    Tween.removeTweens(hint);
    const room = frame.width;
    hint.x = (room - hint.width) / 2;
    if (hint.width <= room) return;
    Tween.get(hint, { loop: true }).set({ x: room }).wait(500).to({ x: -hint.width }, 6000);
  }

  tapped(_event: TouchEvent): void {
    this.choose();
  }

  private choose(): void {
    const { rest, run } = this.data!;
    if (!this.enabled) return;
    if (rest) {
      this.wake(false);
      clock.after(rest, () => this.wake(true), this);
    }
    run();
  }

  private wake(on: boolean): void {
    this.enabled = on;
    this.alpha = on ? 1 : 0.5;
  }
}

/** An option with an item: goods, or something to make. */
export class GoodsRow extends skinned(OptionRow, 'GoodsRowSkin') {
  protected override toInitDataBase(): void {
    super.toInitDataBase();
    this.txt_caption.textColor = Html.New126;
    this.item.data = this.data?.item ?? null;
  }

  /** The cell explains its item: to look at it costs nothing. */
  override tapped(event: TouchEvent): void {
    if (!isOn(this.item, event)) super.tapped(event);
  }
}
