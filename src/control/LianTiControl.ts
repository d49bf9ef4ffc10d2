/*
 * Stores body refining info from message 2 and handles the outcome of a breakthrough from message
 * 4. A failure only notifies; a success may play an effect and then sends a request through the
 * model.
 */
import { Notif } from '#data/Notif';
import { LiantiModel } from '#net/models/LiantiModel';
import { cm, effects, gd } from '#registry';
import { Control } from './Control';

const BREAKTHROUGH = 'resource/assets/eff/lianti/lianti_tupo';
/** A window of the layer above all others. */
const TOP_LAYER = 2000;

/** Body refining. */
export class LianTiControl extends Control {
  constructor() {
    super();
    this.on(LiantiModel, {
      2: (info) => gd.liantiData.setLianTiInfo(info),
      4: ({ type, cfgId }) => {
        // Type -1 is a failure: the return keeps the effect and the request from following.
        if (type === -1) {
          gd.liantiData.sendNotif(Notif.BODY_FAILED);
          return;
        }
        // A `cfgId` without a config entry plays nothing, but the request below still goes out.
        if (cm.lianti[cfgId]?.effect)
          effects.playOnce(BREAKTHROUGH, TOP_LAYER, { x: 280, y: 15, scale: 1.5 });
        LiantiModel.ins().send1();
      },
    });
  }
}
