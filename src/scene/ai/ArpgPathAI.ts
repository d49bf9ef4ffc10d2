import { AutoFight } from '#data/world/ArpgInstanceData';
import { gd } from '#registry';
import { ArpgAI } from './ArpgAI';

/** Kind 2: the hero walks a long way by himself, then does again what he did before. */
export class ArpgPathAI extends ArpgAI {
  /** The walk has interrupted a fight, which goes on at its end. */
  fightsAfter = false;

  protected override idle(): void {
    this.pathEnded();
  }

  protected override pathEnded(): void {
    const next = this.fightsAfter ? AutoFight.FIGHT : AutoFight.MANUAL;
    super.pathEnded();
    // Whoever waited for the arrival may have ordered something else.
    if (gd.arpgInst.autoFightType === AutoFight.WALK && !this.walk.isUnderWay) gd.arpgInst.setAutoFight(next);
  }
}
