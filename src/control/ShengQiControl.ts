import { HallowsModel } from '#net/models/HallowsModel';
import { gd } from '#registry';
import { Control } from './Control';

/** The holy artifacts. */
export class ShengQiControl extends Control {
  constructor() {
    super();
    this.on(HallowsModel, {
      2: (artifacts) => {
        gd.shengqi.saveInfo(artifacts);
        gd.shengqi.sendNotif(754);
      },
      4: (step) => {
        gd.shengqi.saveLevelInfo(step);
        gd.shengqi.sendNotif(755);
      },
      6: (casting) => {
        gd.shengqi.saveShenZhuInfo(casting);
        gd.shengqi.sendNotif(756);
      },
    });
  }
}
