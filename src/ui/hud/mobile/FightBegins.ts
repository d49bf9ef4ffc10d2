import { AutoFight } from '#data/world/ArpgInstanceData';
import { clock } from '#platform/services/Clock';
import { emIns, gd } from '#registry';

/** Who was hurt so lately is still in the same fight. */
const PAUSE = 6000;

/** Tells the first blow of a fight that the player has to fight himself: he needs his keys then. */
export class FightBegins {
  private health = 0;
  private hurtAt = -PAUSE;

  /** The hero's health has changed. */
  look(): boolean {
    const { delayhp = 0 } = emIns.firstPlayer?.fighterObject ?? {};
    const isHurt = delayhp < this.health;
    this.health = delayhp;
    if (!isHurt) return false;
    const begins = clock.now >= this.hurtAt + PAUSE;
    this.hurtAt = clock.now;
    return begins && gd.arpgInst.autoFightType !== AutoFight.FIGHT;
  }
}
