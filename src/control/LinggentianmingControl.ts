/*
 * Routes messages 11, 12 and 13 of LinggentianmingModel to the `linggentianmingData` store. The
 * method names must match the store's spelling exactly.
 */
import { LinggentianmingModel } from '#net/models/LinggentianmingModel';
import { Control } from './Control';

/** Spirit-root destiny. */
export class LinggentianmingControl extends Control {
  constructor() {
    super();
    this.pass(LinggentianmingModel, 'linggentianmingData', {
      11: 'updteAllList',
      12: 'resoverlock',
      13: 'resoverChenghao',
    });
  }
}
