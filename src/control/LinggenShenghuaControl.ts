import { LinggenshenghuaModel } from '#net/models/LinggenshenghuaModel';
import { gd } from '#registry';
import { Control } from './Control';

/** Destiny sublimation. */
export class LinggenShenghuaControl extends Control {
  constructor() {
    super();
    this.on(LinggenshenghuaModel, {
      2: (state) => gd.linggenshenghua.resolverData(state),
    });
  }
}
