import { LinggentianmingModel } from '#net/models/LinggentianmingModel';
import { gd } from '#registry';
import { Control } from './Control';

/** Spirit-root destiny. */
export class LinggentianmingControl extends Control {
  constructor() {
    super();
    this.on(LinggentianmingModel, {
      11: (state) => gd.linggentianmingData.updteAllList(state),
      12: (card) => gd.linggentianmingData.resoverlock(card),
      13: (area) => gd.linggentianmingData.resoverChenghao(area),
    });
  }
}
