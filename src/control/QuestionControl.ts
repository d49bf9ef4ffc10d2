/*
 * Routes message 1 of QuestionModel to `updateQuestion` of the `question` store.
 */
import { QuestionModel } from '#net/models/QuestionModel';
import { Control } from './Control';

/** The quiz. */
export class QuestionControl extends Control {
  constructor() {
    super();
    this.pass(QuestionModel, 'question', { 1: 'updateQuestion' });
  }
}
