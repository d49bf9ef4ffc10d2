import { ArpgAI } from './ArpgAI';

/** Kind 3: the hero does what the player orders, and no more. */
export class ArpgManualAI extends ArpgAI {
  protected override idle(): void {}
}
