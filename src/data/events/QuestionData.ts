/*
 * Holds the current quiz and tells listeners when a new one replaces it.
 */
import { present } from '#logic/lists';
import type { Reply } from '#net/defineModel';
import type { QuestionModel } from '#net/models/QuestionModel';
import { DataBase } from '../DataBase';

type Quiz = Reply<typeof QuestionModel, 1>;

/** The quiz. */
export class QuestionData extends DataBase {
  endTime = 0;
  type = 0;
  questionArr: Quiz['questionList'] = [];

  updateQuestion({ daTiEndTime, type, questionList }: Quiz): void {
    this.endTime = daTiEndTime;
    this.type = type;
    this.questionArr = questionList;
    // 392 goes out ahead of 391, and only while some question has state 0; the fields are already
    // set for both.
    if (present(questionList).some(({ state }) => state === 0)) this.sendNotif(392, 0);
    this.sendNotif(391);
  }
}
