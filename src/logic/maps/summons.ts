import { DeliverModel } from '#net/models/DeliverModel';
import { clock } from '#platform/services/Clock';
import { comesUnasked } from '#platform/ui/touch';
import { AlertDialog, cm } from '#registry';
import { escapeMarkup } from '../html/markup';

/** Somebody calls the player to where he stands. */
export interface Summons {
  roleName: string;
  mapId: number;
  x: number;
  y: number;
}

type Question = ReturnType<typeof AlertDialog.showAlert>;

/** A call that nobody has answered for so many milliseconds is over. */
const PATIENCE = 60_000;

/** Holds the question that was asked last: a newer one takes its place, and unanswered it goes after a while. */
export function oneCall(): (question: Question) => void {
  let asked: Question | undefined;
  return (question) => {
    asked?.dispose();
    asked = question;
    comesUnasked(question);
    question.endAt(clock.now + PATIENCE);
  };
}

const askPeople = oneCall();

/** Asks the player whether he follows a call, and takes him there if he does. */
export function offerSummons(who: string, { roleName, mapId, x, y }: Summons): void {
  const map = cm.map[mapId];
  if (!map) return;
  const text = `${who}${escapeMarkup(roleName)}在${map.name}召集你，是否立即前往？`;
  const question = AlertDialog.showAlert(text, '提示', ['取消', '前往'], {
    run: (answer) => {
      if (answer === AlertDialog.AGREE) DeliverModel.ins().send5(x, y, mapId);
    },
  });
  askPeople(question);
}
