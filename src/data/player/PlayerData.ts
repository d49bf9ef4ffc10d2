import { ItemColumn } from '#config/rows/item';
import { CallBack3 } from '#logic/CallBack';
import { Lang } from '#logic/Lang';
import { checkOpenLevel } from '#logic/conditions/openLevel';
import type { Reply } from '#net/defineModel';
import { BagModel } from '#net/models/BagModel';
import { EquipModel } from '#net/models/EquipModel';
import { MapModel } from '#net/models/MapModel';
import { QilingModel } from '#net/models/QilingModel';
import { RoleModel } from '#net/models/RoleModel';
import type { UserModel } from '#net/models/UserModel';
import type { Long } from '#platform/Long';
import { launchSettings } from '#platform/Vars';
import { AlertDialog, cm, gd, ncm, uim } from '#registry';
import { Notif } from '../Notif';
import { PlayerTimes } from './PlayerTimes';

const BOSS_WINDOW = 549;
const WELFARE_PAGE = 5;
const SEALED = 2633;
const START_GIFT = 3426;

/**
 * The hero. The class is built in layers, one theme a file: identity, equipment and its upgrades, settings, stored texts,
 * shortcuts, and what he has for a while.
 */
export class PlayerData extends PlayerTimes {
  /** The looks that he wears, as rows of `title`; 0 for none. */
  weaponId = 0;
  fashionId = 0;
  titleId = 0;
  fazhenId = 0;
  petId = 0;
  douliId = 0;
  zujiId = 0;
  mochongId = 0;
  xjinglingId = 0;
  /** Levels that the pet, formation and divine-might data set. */
  chongWuLV = 0;
  zhenFaLV = 0;
  shenWeiLV = 0;

  /** The main screen: whether its columns are out, its state, and what the list of targets shows. */
  main_show = true;
  mainUIState = 0;
  killMonsterSet = false;
  /** The group of the camp event that he plays in. */
  zhenYingActivityGroup = 0;

  /** Rewards of the platform: 1 taken. */
  wdState = 0;
  scState = 0;
  shareCount = 0;
  isAndiGet = false;
  /** The app download: 0 none, 1 to be claimed, 2 claimed. */
  sdState = 0;
  bindSJState = 0;
  /** The gift for beginners: above 0 when it was taken; unknown before the server has told. */
  startGift?: number;
  daoDaoYuanBaoNum = 0;
  killBossData: Reply<typeof RoleModel, 39> = [];
  /** Welfare bosses: claims taken today, and those to tell of when they live. */
  fulixiezhuInfo?: Reply<typeof RoleModel, 93>;
  showReviveBoss: Record<number, boolean | undefined> = {};
  private riding = false;
  private ridingAttack = false;

  override sendLoginReq(): void {
    const role = RoleModel.ins();
    role.send68();
    role.send72();
    role.send78();
    role.send80();
    role.send83();
    role.send85();
    role.send88();
    role.send92();
    role.send94();
    EquipModel.ins().send77();
    EquipModel.ins().send82();
    QilingModel.ins().send4();
    MapModel.ins().send92();
  }

  get zuoqiState(): boolean {
    return this.riding;
  }

  set zuoqiState(riding: boolean) {
    this.riding = riding;
    if (riding) this.ridingAttack = false;
    this.sendNotif(687, riding);
  }

  /** He got off to strike, and gets on again. */
  get zuoqiState2(): boolean {
    return this.ridingAttack;
  }

  set zuoqiState2(attacking: boolean) {
    this.ridingAttack = attacking;
  }

  /** A random name has come for the role that is being made. */
  setRandomName(name: string): void {
    const { createRoleMsg } = launchSettings() as { createRoleMsg?: { randomRoleName?: string } };
    if (createRoleMsg) createRoleMsg.randomRoleName = name;
    this.sendNotif(0, name);
  }

  updatePlatformRewards(rewards: Reply<typeof UserModel, 22>): void {
    Object.assign(this, rewards);
  }

  updateSdState(state: number): void {
    this.sdState = state;
    gd.angler.updateAnglerChange();
  }

  changeBindSJState(state: number): void {
    this.bindSJState = state;
    this.sendNotif(241, state);
  }

  /** Ingots were won in a fight; the server tells how many that makes today. */
  addDaoDaoYuanBaoNum(): void {
    this.sendNotif(Notif.COUNTS);
  }

  updateDaoDaoYuanBaoNum(count: number): void {
    this.daoDaoYuanBaoNum = count;
    this.sendNotif(Notif.COUNTS);
  }

  updateKillBossData(kills: Reply<typeof RoleModel, 39>): void {
    this.killBossData = kills;
  }

  updateFuLiXieZhu(info: Reply<typeof RoleModel, 93>): void {
    this.fulixiezhuInfo = info;
    this.sendNotif(813);
  }

  showFuLiBossReward(rewards: Reply<typeof RoleModel, 90>): void {
    this.sendNotif(814, rewards);
  }

  /** Some welfare boss can still be claimed. */
  checkFuLiBossHint(): boolean {
    if (!checkOpenLevel(BOSS_WINDOW, WELFARE_PAGE)) return false;
    const used = this.fulixiezhuInfo?.fuLiGuiShuCount ?? 0;
    return Object.values(cm.fuliboss).some(({ times }) => times > used);
  }

  /** The start gift brings automatic recycling; at later logins the player has decided himself. */
  updateStartGift(state: number): void {
    const isNew = this.startGift !== undefined && this.startGift <= 0;
    this.startGift = state;
    if (isNew && state > 0 && !gd.bag.autoRecycleBoo) {
      BagModel.ins().send36(-1, 0, true);
      gd.bag.autoRecycleBoo = true;
      gd.bag.sendNotif(Notif.RECYCLE_RULES);
    }
    // The window asks again for itself.
    if (state <= 0) this.showStartGift();
    this.sendNotif(836, state);
  }

  /** Nobody has asked for it: while its code is still on its way it waits in silence. */
  private showStartGift(): void {
    const show = (): void => {
      if (!uim.getUI(START_GIFT)) uim.show(START_GIFT);
    };
    if (uim.later && !uim.has(START_GIFT)) uim.later.after(show);
    else show();
  }

  /** Automatic recycling is free for everybody. */
  checkCanAutoRecycling(): boolean {
    return true;
  }

  /** Asks to wear a piece of the bag; a sealed one asks first. */
  wearEquip(kind: number, roleId: Long, slot: number, lid: Long): void {
    const piece = gd.bag.bagDic[lid.toString()];
    if (!piece) return;
    const career = cm.item[piece.itemId]?.[ItemColumn.career];
    if (career && career !== this.career) return ncm.errAtPointer('职业不符合！');
    gd.bag.updatecck(lid);
    const wear = () => EquipModel.ins().send17(kind, roleId, slot, lid);
    if (!piece.fengyin) return wear();
    AlertDialog.showAlert(
      Lang.getId(SEALED),
      '',
      ['取消', '确定'],
      new CallBack3((answer) => {
        if (answer === AlertDialog.AGREE) wear();
      }),
    );
  }
}
