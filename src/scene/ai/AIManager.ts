import { gd } from '#registry';
import type { ArpgAI } from './ArpgAI';
import { ArpgEscortAI } from './ArpgEscortAI';
import { ArpgFirstPlayerAI } from './ArpgFirstPlayerAI';
import { ArpgManualAI } from './ArpgManualAI';
import { ArpgPathAI } from './ArpgPathAI';
import { ArpgPatrolAI } from './ArpgPatrolAI';
import { HeroWalk } from './HeroWalk';

const PATROL = 7;

/** The kinds of the hero's play. They share his way, which goes on when one takes over from another. */
export class AIManager {
  static readonly instance = new AIManager();
  readonly walk = new HeroWalk();
  private readonly paths = new ArpgPathAI(this.walk);
  private readonly manual = new ArpgManualAI(this.walk);
  private readonly kinds: Readonly<Record<number, ArpgAI>> = {
    1: new ArpgFirstPlayerAI(this.walk),
    2: this.paths,
    3: this.manual,
    4: new ArpgEscortAI(this.walk),
    [PATROL]: new ArpgPatrolAI(this.walk),
  };

  /** The map is left: so are the way and the fight. */
  reset(): void {
    this.walk.stop();
    for (const ai of Object.values(this.kinds)) ai.stop();
  }

  /** 1 fight, 2 path, 3 by hand, 4 escort, 7 patrol; anything else stands still. */
  getAI(kind: number): ArpgAI {
    return this.kinds[kind] ?? this.manual;
  }

  /** The play for an auto-fight type: fighting and standing belong to the patrol while that is on. */
  forMode(type: number, before?: ArpgAI | null): ArpgAI {
    const isFighting = before === this.kinds[1] || before === this.kinds[PATROL];
    if (type === 2) this.paths.fightsAfter = isFighting;
    return this.getAI(gd.autopatrol.guajiState && (type === 1 || type === 3) ? PATROL : type);
  }
}
