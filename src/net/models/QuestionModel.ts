import { defineModel, f } from '../defineModel';
import { records, varInt } from '../fields';

/** The quiz. */
export const QuestionModel = defineModel('QuestionModel', 22, {
  requests: { 2: [f('questionId', varInt), f('answer', varInt)] },
  replies: {
    // `state` of a question: 0 while it is unanswered.
    1: { daTiEndTime: varInt, type: varInt, questionList: records({ id: varInt, state: varInt }) },
  },
});
