/*
 * Runs a daily round of five questions whose right answers are random numbers from 1 to 4, kept
 * with each hero's state for the day. Entering sends the list. An answer settles its question
 * once, pays a prize if it is right, and has the list sent again.
 */
import { QuestionModel } from '#net/models/QuestionModel';
import { on } from '../../server/messages';
import { when } from '../../world/happenings';
import type { Hero } from '../../world/Hero';
import { ofDay } from '../../world/days';

const QUESTIONS = 5;
const CHOICES = 4;
const MINUTES = 10;
const PRIZE = '499#200';
const State = { OPEN: 0, RIGHT: 1, WRONG: 2 } as const;

/** The quiz of the evening: it opens when a player comes. No table has the questions, so the answers are drawn. */
const quizzes = ofDay(
  ({ world }) => ({
    end: world.seconds() + MINUTES * 60,
    questions: Array.from({ length: QUESTIONS }, (_, i) => ({
      id: i + 1,
      state: State.OPEN as number,
      answer: world.whole(1, CHOICES),
    })),
  }),
  { tell: (hero) => tell(hero) },
);

function tell(hero: Hero): void {
  const { end, questions } = quizzes(hero);
  // The drawn answer stays here: only id and state go out.
  const questionList = questions.map(({ id, state }) => ({ id, state }));
  hero.send(QuestionModel, 1, { daTiEndTime: end, type: 1, questionList });
}
when('entered', tell);

on(QuestionModel, 2, (hero, { questionId, answer }) => {
  const { end, questions } = quizzes(hero);
  const question = questions.find(({ id }) => id === questionId);
  // An unknown id has no state, so it is refused like a settled question.
  if (hero.world.timeAt() / 1000 > end || question?.state !== State.OPEN) return hero.warn('答题已结束');
  question.state = answer === question.answer ? State.RIGHT : State.WRONG;
  if (question.state === State.RIGHT) hero.gainAll(PRIZE);
  tell(hero);
});
