/** Goals of tasks that ask how far a hero has come with a feature. */
import { GoalAim as Aim } from '#logic/states';
import { toNumber } from '#logic/text/joined';
import { formationOf } from './growth/formations';
import { mountStar } from './growth/mount';
import { petLevel } from './growth/pet';
import { activeRelics } from './growth/relics';
import { floorOf } from './instances/towers';
import { yuanToday } from './orders';
import { measureGoal } from './tasks';

/** The star with which every mount comes. */
const FIRST_STAR = 1;

measureGoal(Aim.MOUNT, (hero) => mountStar(hero) - FIRST_STAR);
measureGoal(Aim.PET, petLevel);
measureGoal(Aim.FORMATION, formationOf);
measureGoal(Aim.RELICS, activeRelics);
measureGoal(Aim.TOWER, (hero, tower) => floorOf(hero, toNumber(tower)));
measureGoal(Aim.PAY, yuanToday);
measureGoal(Aim.GUILD, ({ guild }) => Number(!!guild));
