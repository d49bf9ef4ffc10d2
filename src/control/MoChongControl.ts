/*
 * Routes message 1 of MochongModel to `updateCMDResMoChongInfoMessage` of the `mochong` store.
 */
import { MochongModel } from '#net/models/MochongModel';
import { Control } from './Control';

/** Demon pets. */
export class MoChongControl extends Control {
  constructor() {
    super();
    this.pass(MochongModel, 'mochong', { 1: 'updateCMDResMoChongInfoMessage' });
  }
}
