import { CollectModel } from '#net/models/CollectModel';
import { gd } from '#registry';
import { Control } from './Control';

/** Outfit collections. */
export class ShenZhuangCollectControl extends Control {
  constructor() {
    super();
    this.on(CollectModel, {
      2: (collections) => gd.shenzhuangcollect.updateShenZhuangCollectInfo(collections),
    });
  }
}
