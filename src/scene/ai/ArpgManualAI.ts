import { AutoFight } from '#data/world/ArpgInstanceData';
import { emIns, gd } from '#registry';
import { ArpgAI } from './ArpgAI';
import { hasCorpse } from './corpses';

/** Kind 3: the hero does what the player orders, and no more. */
export class ArpgManualAI extends ArpgAI {
  protected override idle(): void {}

  /** What his last foe has left is his: he picks it up and searches the corpse by himself, as he leaves by himself. */
  override thenLeave(leave: () => void): void {
    if (!hasCorpse()) return leave();
    gd.arpgInst.setAutoFight(AutoFight.FIGHT);
    emIns.firstPlayer?._entityAI?.thenLeave(leave);
  }
}
