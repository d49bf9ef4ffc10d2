import { CallBack3 } from '#logic/CallBack';
import { isMiniGame } from '#logic/windows';
import { clock } from '#platform/services/Clock';
import type { Stage } from '#platform/ui/Stage';
import { Vars } from '#platform/Vars';
import { AlertDialog } from '#registry';
import { GameState, GameStateManager } from './states/GameStateManager';

/** Fewer pictures a second than this, over so many milliseconds, are slow. */
const Slow = { pictures: 10, span: 5000 } as const;
const CALLS = 5;
const QUESTION = 85;

/** Offers a device that is too slow for the game to draw fewer pixels. */
export class FastState {
  /** How often the game was slow; below 0 once the player was asked. */
  private tishi = 0;
  private lasttime = 0;
  /** The pictures before the current span. */
  private pictures = 0;
  private span = 0;

  constructor(private readonly stage: () => Stage) {}

  /** Time in the background and a debugger's breaks are no slow device. */
  frame(elapsed: number, isActive: boolean): void {
    this.span += elapsed;
    if (isActive && this.span < Slow.span) return;
    const drawn = clock.pictures - this.pictures;
    const isSlow = drawn > 0 && drawn * 1000 < Slow.pictures * this.span;
    if (isActive && isSlow && !Vars.debug && GameStateManager.Instance.id === GameState.Map)
      this.setFastState();
    this.pictures = clock.pictures;
    this.span = 0;
  }

  /** Asks, once, when the game was slow for the sixth time. */
  setFastState(): void {
    if (this.tishi < 0 || clock.now - this.lasttime <= 1000) return;
    this.lasttime = clock.now;
    this.tishi += 1;
    if (this.tishi <= CALLS) return;
    this.tishi = -1;
    const [usual, modal, stays] = [undefined, true, true];
    const answer = new CallBack3(this.fqCallBack, this);
    AlertDialog.showAlertById(QUESTION, answer, usual, usual, modal, usual, usual, usual, stays);
    if (isMiniGame()) this.requestFastState();
  }

  fqCallBack(button: number): void {
    if (button === AlertDialog.AGREE) this.requestFastState();
  }

  private requestFastState(): void {
    const { renderer, width, height } = this.stage();
    renderer.resize(width, height, 1);
  }
}
