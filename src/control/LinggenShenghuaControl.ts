/*
 * Routes message 2 of LinggenshenghuaModel to `resolverData` of the `linggenshenghua` store.
 */
import { LinggenshenghuaModel } from '#net/models/LinggenshenghuaModel';
import { Control } from './Control';

/** Destiny sublimation. */
export class LinggenShenghuaControl extends Control {
  constructor() {
    super();
    this.pass(LinggenshenghuaModel, 'linggenshenghua', { 2: 'resolverData' });
  }
}
