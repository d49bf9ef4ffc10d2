/** Leaving a place where the hero would lose something: whichever way he takes, the player is asked first. */
import { clock } from '#platform/services/Clock';
import { AlertDialog, type AnswerCallback, cm, emIns, gd } from '#registry';
import { Lang } from '../Lang';
import { onAgree } from '../onAgree';
import { areBossesSlain, foughtBoss } from './bosses';
import { HomeRightActiveType as Kind, NO_KIND } from './HomeRightActiveType';
import { isInInstance, isInstanceOver } from './instances';

const LEAVE_QUESTION = 70;
const FIGHT_QUESTION = 2813;
const LOOK_EVERY = 100;
/** Fights that count only when they are fought to their end. */
const FIGHTS: readonly number[] = [Kind.kuafuwzzb, Kind.ZhenFaMiJing, Kind.TongTianRoad];

type Question = ReturnType<typeof AlertDialog.showAlert>;

export const isTowerFloor = (): boolean => gd.map.curMapId >= 160040 && gd.map.curMapId <= 160051;

export function hasChestsLeft(): boolean {
  const { bookItemid, bookDugIndexs } = gd.cangbaotu;
  return !!cm.baotucost[bookItemid]?.[bookDugIndexs.length + 1];
}

const kindHere = (): number =>
  isInInstance() ? (cm.duplicate[gd.running.cfgId]?.duplicateType ?? NO_KIND) : NO_KIND;

/** What the player is asked before he leaves; nothing where he loses nothing. */
function questionHere(kind = kindHere()): ((answer: AnswerCallback) => Question) | undefined {
  const says = (langId: number) => (answer: AnswerCallback) =>
    AlertDialog.showAlert(Lang.getId(langId), '', ['取消', '确定'], answer);
  const { mapquitlang } = gd.map.config;
  if (mapquitlang)
    return (isInInstance() ? isInstanceOver() : areBossesSlain()) ? undefined : says(mapquitlang);
  if (!isInInstance() && foughtBoss()) return says(FIGHT_QUESTION);
  if (kind === Kind.huanggongbaoku) return hasChestsLeft() ? says(LEAVE_QUESTION) : undefined;
  if (isInstanceOver()) return undefined;
  if (FIGHTS.includes(kind)) return (answer) => AlertDialog.showAlertById(LEAVE_QUESTION, answer);
  return isTowerFloor() ? says(FIGHT_QUESTION) : undefined;
}

/** What the hero does by himself waits as long as this holds. */
export const losesByLeaving = (): boolean => questionHere() !== undefined;

/**
 * A question about a place, or a fight there, is settled once the hero is elsewhere or loses nothing any more. Whose boss has
 * fallen meanwhile, or gone to another hero, goes where the player wanted, and not where a task would lead him.
 */
function holdWhileHere(question: Question, go: () => void, kind?: number): void {
  const map = gd.map.curMapId;
  const isForBoss = !isInInstance() && !!foughtBoss();
  const look = (): void => {
    if (gd.map.curMapId === map && questionHere(kind)) return;
    question.lapse();
    const { firstPlayer } = emIns;
    if (gd.map.curMapId !== map || !isForBoss || firstPlayer?.fighterObject?.isDead) return;
    gd.questing.dropPlans();
    firstPlayer?._entityAI?.thenLeave(go);
  };
  clock.every(LOOK_EVERY, look, question);
}

let hasAgreed = false;

/** Runs what leads away from here. `kind`: that of the place, where the caller knows better than the instance's row. */
export function askBeforeLeaving(run: () => void, kind?: number): void {
  // What he has agreed to may itself be a way that asks.
  const ask = hasAgreed ? undefined : questionHere(kind);
  if (!ask) return run();
  const go = (): void => {
    hasAgreed = true;
    try {
      run();
    } finally {
      hasAgreed = false;
    }
  };
  holdWhileHere(ask(onAgree(go)), go, kind);
}
