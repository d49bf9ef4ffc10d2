import { ActivityModel } from '#net/models/ActivityModel';
import { skinned } from '#platform/ui/skin/skinned';
import { onTap } from '#platform/ui/touch';
import { gd, ncm } from '#registry';
import { ActivityPage } from '#ui/activity/ActivityPage';
import { Draw } from '#ui/units/draws/Draw';
import type { Prize } from '#ui/units/draws/Prize';

const TOLD = 144;

/** A wheel that turns for what the player has earned. Its prizes are counted from 0, clockwise from the top. */
export abstract class WheelPage extends skinned(ActivityPage, 'WheelPageSkin') {
  protected readonly luck: Draw<number> = new Draw<number>(this, {
    ready: () => this.ready(),
    send: () => ActivityModel.ins().send88(this.row.id),
    play: (place, done) => this.play(place, done),
    over: (place) => this.wheel.fly([place]),
    changed: () => this.redraw(),
  });
  /** The last state that was told: the news of it doesn't name its activity. */
  private known: object | undefined;

  protected abstract prizes(): Prize[];
  /** What speaks against a draw. */
  protected abstract refusal(): string | undefined;
  /** Shows what a draw takes and what is held. */
  protected abstract drawPurse(): void;

  /** The state of the wheel, with the prize that the last draw has won. */
  protected state(): { thisIndex: number } | undefined {
    return gd.draws.fuliWheelInfo[this.row.id];
  }

  protected ready(): boolean {
    const refusal = this.refusal();
    if (refusal) ncm.err(refusal);
    return !refusal;
  }

  protected wonPlace(index: number): number {
    return index;
  }

  protected override myCreated(): void {
    super.myCreated();
    onTap(this.btn_go, () => this.luck.ask());
  }

  override refr(): void {
    super.refr();
    this.known = this.state();
  }

  override update(id: number): void {
    const state = this.state();
    if (id !== TOLD || !state || state === this.known) return;
    this.known = state;
    const place = this.wonPlace(state.thisIndex);
    if (place >= 0) this.luck.take(place);
  }

  protected play(place: number, done: () => void): void {
    this.wheel.run([place], done);
  }

  protected override draw(): void {
    this.btn_go.enabled = !this.luck.busy;
    if (this.luck.busy) return;
    this.wheel.show(this.prizes());
    this.drawPurse();
  }
}
