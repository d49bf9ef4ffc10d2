import { clock } from '#platform/services/Clock';
import { Tween } from '#platform/services/Tween';
import type { Label } from '#platform/ui/Label';
import type { Rect } from '#platform/ui/Rect';
import type { TextRun } from '#platform/ui/text/format';

const WAIT = 500;
const WAY = 2500;
/** What still shows of the text when it starts again. */
const REST = 20;

/** Lets a label run through a frame that is too narrow for its text. Those of one key start together. */
export class ScrollerLabel {
  static readonly allLabelMap = new Map<number | string, Set<ScrollerLabel>>();
  private readonly home: Pick<Label, 'horizontalCenter' | 'x' | 'y'>;
  private delayTime: (() => void) | undefined;
  private destory = false;

  constructor(
    private readonly label: Label,
    private readonly rect: Rect,
    private readonly key?: number | string,
  ) {
    const { horizontalCenter, x, y } = label;
    this.home = { horizontalCenter, x, y };
    rect.visible = false;
    label.own(() => this.dispose());
    if (key === undefined) return;
    const group = ScrollerLabel.allLabelMap.get(key) ?? new Set();
    ScrollerLabel.allLabelMap.set(key, group.add(this));
  }

  set text(text: string) {
    if (this.destory) return;
    this.label.text = text;
    this.reset();
  }

  set textFlow(runs: readonly TextRun[]) {
    if (this.destory) return;
    this.label.textFlow = runs;
    this.reset();
  }

  private reset(): void {
    Object.assign(this.label, this.home);
    this.doscroller();
  }

  /** Starts to run, or stands still when the text fits. */
  doscroller(): void {
    const { label, rect } = this;
    if (this.destory) return;
    Tween.removeTweens(label);
    if (label.width <= rect.width) {
      label.mask = null;
      rect.visible = false;
      return;
    }
    rect.visible = true;
    label.mask = rect;
    label.horizontalCenter = undefined;
    const start = rect.x + 1;
    Tween.get(label, { loop: true })
      .set({ x: start })
      .wait(WAIT)
      .to({ x: start + rect.width - REST - label.width }, WAY);
  }

  /** Starts again with all others of its key. */
  doscrollerDelay(): void {
    if (this.destory || this.delayTime) return;
    this.delayTime = clock.after(1, () => {
      this.delayTime = undefined;
      this.doscroller();
    });
    const group = this.key === undefined ? undefined : ScrollerLabel.allLabelMap.get(this.key);
    for (const other of group ?? []) other.doscrollerDelay();
  }

  dispose(): void {
    if (this.destory) return;
    this.destory = true;
    this.delayTime?.();
    if (!this.label.disposed) Tween.removeTweens(this.label);
    if (this.key === undefined) return;
    const group = ScrollerLabel.allLabelMap.get(this.key);
    group?.delete(this);
    if (group?.size === 0) ScrollerLabel.allLabelMap.delete(this.key);
  }
}

/** Lets a label run to and fro within its frame: out in 4 seconds, back in 3. */
export function marquee(label: Label, width: number): void {
  Tween.removeTweens(label);
  const over = label.width - width;
  if (over <= 0) return;
  const start = label.x;
  Tween.get(label, { loop: true })
    .to({ x: start - over - 5 }, 4000)
    .to({ x: start }, 3000);
}
