/*
 * Distributes the messages of RoleModel, a single model, among the stores that own the data: the
 * hero, settings, shortcuts, timers, gifts, values kept for the client and several smaller ones.
 * One call serves one store, so a new message belongs in the call of the store that has its
 * method.
 */
import { present } from '#logic/lists';
import { RoleModel } from '#net/models/RoleModel';
import { gd } from '#registry';
import { Control } from './Control';

/** The hero himself, his settings and what the server stores for him. */
export class RoleControl extends Control {
  constructor() {
    super();
    this.pass(RoleModel, 'player', {
      1: 'setRoleInfo',
      2: 'updateAttribute',
      3: 'updateExp',
      4: 'updateLevel',
      5: 'updateVip',
      11: 'setRoleName',
      12: 'updatePower',
      13: 'updateVipAwards',
      25: 'setPunishment',
      27: 'setUnionId',
      29: 'setAsuramId',
      37: 'updateCareer',
      54: 'updateChangeCareerInfo',
    });
    this.pass(RoleModel, 'setting', { 22: 'initRoleSettingInfo', 24: 'changeRoleSettingInfo' });
    this.pass(RoleModel, 'shortcuts', { 7: 'sethandyKeys', 33: 'changeHandyKey' });
    this.pass(RoleModel, 'times', {
      34: 'updateYueka',
      36: 'updateZZYueka',
      40: 'updatePetOverTime',
      67: 'updateRoleGameData',
      73: 'updateYincangdituquanOverTime',
      81: 'updateMapEndTime',
    });
    this.pass(RoleModel, 'hostGifts', {
      39: 'updateKillBossData',
      86: 'updateDaoDaoYuanBaoNum',
      90: 'showFuLiBossReward',
      93: 'updateFuLiXieZhu',
      95: 'updateStartGift',
    });
    this.pass(RoleModel, 'kept', {
      79: 'setClientSet',
      84: 'setClientStringDatas',
      89: 'setClientStringDatasExt',
    });
    // `zhuansheng` and `huasheng` both have an `updateInfo`, so the store name decides which one
    // message 10 or 65 reaches.
    this.pass(RoleModel, 'zhuansheng', { 10: 'updateInfo' });
    this.pass(RoleModel, 'huasheng', { 65: 'updateInfo' });
    this.pass(RoleModel, 'bossChallengeData', { 70: 'refreshDropData' });
    this.pass(RoleModel, 'training', { 74: 'updatePrivilege' });
    // Written as a handler because the lists go through `present` before the store takes them.
    this.on(RoleModel, { 76: (lists) => gd.zhuansheng.updateEveryInfo(present(lists)) });
  }
}
