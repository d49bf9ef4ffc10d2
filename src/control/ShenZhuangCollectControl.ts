/*
 * Routes message 2 of CollectModel to `updateShenZhuangCollectInfo` of the `shenzhuangcollect`
 * store.
 */
import { CollectModel } from '#net/models/CollectModel';
import { Control } from './Control';

/** Outfit collections. */
export class ShenZhuangCollectControl extends Control {
  constructor() {
    super();
    this.pass(CollectModel, 'shenzhuangcollect', { 2: 'updateShenZhuangCollectInfo' });
  }
}
