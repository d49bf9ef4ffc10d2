import { present } from '#logic/lists';
import type { ItemCount } from '#logic/text/items';
import { ActivityModel } from '#net/models/ActivityModel';
import { skinned } from '#platform/ui/skin/skinned';
import { onTap } from '#platform/ui/touch';
import { gd, uim } from '#registry';
import { ActivityPage } from '#ui/activity/ActivityPage';
import { UIData } from '#ui/framework/UIData';
import { Draw } from '#ui/units/draws/Draw';
import type { Prize } from '#ui/units/draws/Prize';
import { foundIn, tellFinds } from './hunting';

const [WAREHOUSE, ODDS] = [584, 632];
const SEEN = 1;

interface Won {
  /** The keys of prizes on the ring. */
  places: readonly number[];
  /** All that was won: now and then there is more than lies on the ring. */
  finds: readonly ItemCount[];
}

/**
 * Prizes on a ring, several of which can be won at once. They go to the warehouse of hunts. Whether the light runs is one
 * choice for all these pages, until the player leaves the game.
 */
export abstract class RingPage extends skinned(ActivityPage, 'RingPageSkin') {
  /** Results that are reported as seen: those that were played, and those that weren't. */
  protected readonly reports: { played: boolean; skipped: boolean } = { played: true, skipped: true };
  protected readonly luck = new Draw<Won>(this, {
    ready: (times) => this.ready(times),
    send: (times) => this.hunt(times),
    play: ({ places }, done) => this.play(places, done),
    told: () => this.report(),
    over: (won) => this.store(won),
    changed: () => this.redraw(),
  });
  private played = false;

  protected abstract prizes(): Prize[];
  /** Whether so many draws can be made; tells what is missing. */
  protected abstract ready(times: number): boolean;
  protected abstract hunt(times: number): void;
  protected abstract drawButtons(): void;
  /** Shows what a draw changes. */
  protected abstract drawState(): void;

  protected hasNewFinds(): boolean {
    return gd.huntStorage.xunbaoRecycleFlag;
  }

  /** What the odds are looked up by. */
  protected get oddsOf(): number {
    return this.row.id;
  }

  protected override myCreated(): void {
    super.myCreated();
    onTap(this.btn_warehouse, () => uim.showOrHide(WAREHOUSE));
    onTap(this.txt_ran, () => uim.showOrHide(ODDS, new UIData(this.oddsOf)));
    this.check_skip.onChange((skips) => {
      gd.xunbao.XunBaoShowEff = !skips;
      if (skips) this.board.finish();
    });
  }

  protected override draw(): void {
    this.check_skip.selected = !gd.xunbao.XunBaoShowEff;
    this.updateHint(this.btn_warehouse, this.hasNewFinds());
    this.drawButtons();
    if (this.luck.busy) return;
    this.board.show(this.prizes());
    this.drawState();
  }

  /** Takes a result that names the finds. */
  protected takeFinds(found: readonly (ItemCount | null)[], prizes: readonly Prize[]): void {
    this.luck.take({ places: foundIn(prizes, found), finds: present(found) });
  }

  private play(won: readonly number[], done: () => void): void {
    this.played = gd.xunbao.XunBaoShowEff;
    if (this.played) return this.board.run(won, done);
    this.board.light(won);
    done();
  }

  private store({ places, finds }: Won): void {
    this.board.fly(places, this.btn_warehouse);
    tellFinds(finds);
  }

  private report(): void {
    const { played, skipped } = this.reports;
    if (this.played ? played : skipped) ActivityModel.ins().send139(this.row.id, SEEN);
  }
}
