/*
 * Hands two replies of UnionbaodiModel to the baodi data, turns reply 8 into notification 728 and
 * writes the boss states of reply 5 to the log.
 */
import { UnionbaodiModel } from '#net/models/UnionbaodiModel';
import { Control } from './Control';

/** The guild's treasure land. */
export class UnionBaoDiControl extends Control {
  constructor() {
    super();
    this.pass(UnionbaodiModel, 'baodi', { 4: 'updateInfo', 6: 'updateZhuanPanInfo' });
    this.tell(UnionbaodiModel, 'baodi', { 8: 728 });
    this.on(UnionbaodiModel, { 5: (bosses) => console.log('行会宝地BOSS状态:', bosses) });
  }
}
