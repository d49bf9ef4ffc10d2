import { Notif } from '#data/Notif';
import { Html } from '#logic/Html';
import { Countdown } from '#logic/time/Countdown';
import type { GridData } from '#logic/items/GridData';
import { serverNow } from '#logic/time/server';
import { skinned } from '#platform/ui/skin/skinned';
import { comesUnasked } from '#platform/ui/touch';
import { gd } from '#registry';
import { PopUpBase } from '#ui/framework/PopUpBase';
import { type Act, perform } from '../common/Act';
import { celebrate } from '../common/celebrate';

/** Seconds until the first way is taken. */
const WAIT = 5;

export interface Outcome {
  won: boolean;
  rewards: readonly GridData[];
  /** Marked-up words below the result. */
  note?: string;
  /** Where to go from here. The first one is taken when nobody chooses; each closes the window. */
  ways: readonly Act[];
  /** What follows the seconds: "秒后退出". */
  next: string;
}

/**
 * How a challenge has ended: `class TowerResult extends ResultPop<Result>`. It waits some seconds for the player, then goes
 * on by itself. Its line in the window table says `esc: false`, since somebody must choose the way.
 */
export abstract class ResultPop<D = unknown> extends skinned(PopUpBase, 'ResultPopSkin') {
  override readonly showsGains = true;
  private outcomeShown: Outcome | undefined;
  private mapId = 0;
  private readonly countdown = new Countdown(
    this,
    (left) => (this.txt_time.text = `${left}${this.outcomeShown?.next ?? ''}`),
    () => this.goOn(),
  );

  /** How it has ended, by what the window was opened with. */
  protected abstract outcome(result: D): Outcome;

  protected override createBlackRect(): void {
    this.addBackdrop();
  }

  /** Somebody must choose a way. */
  protected override tappedBeside(): void {}

  override refr(): void {
    comesUnasked(this);
    this.bindSubject(gd.map);
    this.mapId = gd.map.curMapId;
    const shown = this.outcome(this.opd.data as D);
    const { won, rewards, note = '', ways } = shown;
    this.outcomeShown = shown;
    this.img_word.source = `word_challenge_${won ? 'sucess' : 'fail'}`;
    this.img_light.visible = won;
    this.img_light.tint = 0xffcf4a;
    this.txt_note.textFlow = Html.toEle(note);
    this.txt_rewards.text = rewards.length === 0 ? '' : won ? '获得奖励' : '获胜可得';
    this.items.show([...rewards]);
    this.ways.show(ways.map((way) => ({ ...way, run: () => this.go(way) })));
    // A hair less: the first second shown is the whole wait.
    this.countdown.start((Math.round(serverNow()) - 1) / 1000 + WAIT);
    if (won) celebrate(this, 'celebrate/burst');
    // A victory goes on without the player: he uses the screen beside it, and what he reads meanwhile stays before him.
    this.showBackdrop(!won);
    if (won) this.parent?.addChildAt(this, 0);
  }

  /** Whoever left as it ended is not taken back. */
  override update(id: number): void {
    if (id === Notif.MAP && gd.map.curMapId !== this.mapId) this.closeUI();
  }

  protected override closed(): void {
    this.countdown.stop();
  }

  /** Nobody has chosen. */
  private goOn(): void {
    if (!this.inView) return;
    this.expire();
    const [way] = this.outcomeShown?.ways ?? [];
    if (way) perform(way);
  }

  /** One way is taken, once. */
  private go(way: Act): void {
    if (!this.inView) return;
    this.closeUI();
    perform(way);
  }
}
