import { AutoFight } from '#data/world/ArpgInstanceData';
import { isOccupied } from '#logic/windows';
import { clock } from '#platform/services/Clock';
import { launchSettings } from '#platform/Vars';
import { emIns, gd, type TutorialGuides } from '#registry';

/** The guide that points at the current task. */
const GUIDE = 2;
/** Later on, who stands still means to. */
const LAST_LEVEL = 30;
const PATIENCE = 20_000;
/** Who has fallen is shown it sooner: nothing else leads him on. */
const FALLEN = 4000;
const LOOK_EVERY = 1000;

/** Shows the way again to whoever stands idle on a low level. */
export class Reminder {
  private stop = (): void => {};
  /** When a window last stood open: who reads in one is not lost as soon as he closes it. */
  private busyAt = -PATIENCE;

  constructor(private readonly guides: TutorialGuides) {}

  start(): void {
    this.stop();
    this.stop = clock.every(LOOK_EVERY, () => this.look());
  }

  private look(): void {
    const { nowType } = this.guides;
    if (isOccupied()) this.busyAt = clock.now;
    const patience = gd.questing.waitsForPlayer ? FALLEN : PATIENCE;
    const lost = clock.now - this.busyAt > patience && isLost(patience);
    if (nowType === 0 && lost) this.guides.active(GUIDE);
    else if (nowType === GUIDE && !lost) this.guides.cancelGuide(GUIDE);
  }
}

function isLost(patience: number): boolean {
  const hero = emIns.firstPlayer;
  return (
    !!hero &&
    !launchSettings().guide &&
    !!gd.task.currentMainTask &&
    gd.player.level <= LAST_LEVEL &&
    // In town there is nobody to fight.
    (gd.arpgInst.autoFightType === AutoFight.MANUAL || !!gd.map.config.safe) &&
    hero.stateTime > patience
  );
}
