/*
 * Hands replies 2 and 3 of XinfaModel to updateXinfa and initXinfaInfo of the xinfa data.
 */
import { XinfaModel } from '#net/models/XinfaModel';
import { Control } from './Control';

/** Soul stones and gems. */
export class XinfaControl extends Control {
  constructor() {
    super();
    this.pass(XinfaModel, 'xinfa', { 2: 'updateXinfa', 3: 'initXinfaInfo' });
  }
}
