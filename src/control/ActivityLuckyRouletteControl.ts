import { MingyunzhilunModel } from '#net/models/MingyunzhilunModel';
import { gd } from '#registry';
import { Control } from './Control';

/** The lucky roulette. */
export class ActivityLuckyRouletteControl extends Control {
  constructor() {
    super();
    this.on(MingyunzhilunModel, {
      1: (info) => {
        gd.luckyRoulerre.updateDataInfo(info);
        gd.luckyRoulerre.sendNotif(700);
      },
      3: (rewards) => gd.luckyRoulerre.sendNotif(701, rewards),
    });
  }
}
