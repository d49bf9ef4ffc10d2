import { XinfaModel } from '#net/models/XinfaModel';
import { gd } from '#registry';
import { Control } from './Control';

/** Soul stones and gems. */
export class XinfaControl extends Control {
  constructor() {
    super();
    this.on(XinfaModel, {
      2: (socket) => gd.xinfa.updateXinfa(socket),
      3: (sockets) => gd.xinfa.initXinfaInfo(sockets),
    });
  }
}
