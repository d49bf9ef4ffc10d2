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
      7: 'sethandyKeys',
      11: 'setRoleName',
      12: 'updatePower',
      13: 'updateVipAwards',
      22: 'initRoleSettingInfo',
      24: 'changeRoleSettingInfo',
      25: 'setPunishment',
      27: 'setUnionId',
      29: 'setAsuramId',
      33: 'changeHandyKey',
      34: 'updateYueka',
      36: 'updateZZYueka',
      37: 'updateCareer',
      39: 'updateKillBossData',
      40: 'updatePetOverTime',
      54: 'updateChangeCareerInfo',
      67: 'updateRoleGameData',
      73: 'updateYincangdituquanOverTime',
      79: 'setClientSet',
      81: 'updateMapEndTime',
      84: 'setClientStringDatas',
      86: 'updateDaoDaoYuanBaoNum',
      89: 'setClientStringDatasExt',
      90: 'showFuLiBossReward',
      93: 'updateFuLiXieZhu',
      95: 'updateStartGift',
    });
    this.pass(RoleModel, 'zhuansheng', { 10: 'updateInfo' });
    this.pass(RoleModel, 'huasheng', { 65: 'updateInfo' });
    this.pass(RoleModel, 'bossChallengeData', { 70: 'refreshDropData' });
    this.pass(RoleModel, 'honghuang', { 74: 'updatePrivilege' });
    this.on(RoleModel, { 76: (lists) => gd.zhuansheng.updateEveryInfo(present(lists)) });
  }
}
