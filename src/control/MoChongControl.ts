import { MochongModel } from '#net/models/MochongModel';
import { gd } from '#registry';
import { Control } from './Control';

/** Demon pets. */
export class MoChongControl extends Control {
  constructor() {
    super();
    this.on(MochongModel, {
      1: (state) => gd.mochong.updateCMDResMoChongInfoMessage(state),
    });
  }
}
