import { ItemColumn } from '#config/rows/item';
import { CallBack3 } from '#logic/CallBack';
import { Capability } from '#logic/Capability';
import { calculateAttIntval } from '#logic/gear/equipment';
import { globalNumber } from '#logic/globals';
import { roleReport } from '#logic/host/report';
import { Lang } from '#logic/Lang';
import { present } from '#logic/lists';
import { withAll } from '#net/backlog';
import type { Reply } from '#net/defineModel';
import { EquipModel } from '#net/models/EquipModel';
import { MapModel } from '#net/models/MapModel';
import { PlatformModel } from '#net/models/PlatformModel';
import { QilingModel } from '#net/models/QilingModel';
import { RoleModel } from '#net/models/RoleModel';
import { Long } from '#platform/Long';
import { AudioManager } from '#platform/services/AudioManager';
import { launchSettings, Vars } from '#platform/Vars';
import { ActivityRemindManager, AlertDialog, cm, emIns, gd, ncm, PlatformManager } from '#registry';
import { DataBase } from '../DataBase';
import { Notif } from '../Notif';
import type { WornData } from './WornData';

const SEALED = 2633;

/** The attack, magic or spirit that a career fights with. */
const MAIN_ATTACKS = [5, 93, 95];
const ATTACK_SPEED = 11;
const LEVEL_REPORT = 4;
/** The row of `global` with the level that starts a guide, and that guide. */
const GUIDE_LEVEL = 21001;
const LEVEL_GUIDE = 300;
const RISE_SOUND = 2002;

/** Who the hero is, how strong he is, and how he looks. */
export class PlayerData extends DataBase {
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
  /** What he wears shows on his figure, too. */
  get equipInfo(): WornData['equipInfo'] {
    return gd.worn.equipInfo;
  }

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
    gd.using.updatecck(lid);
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
  uid = Long.Zero;
  roleName = '';
  sex = 1;
  /** 1 warrior, 2 mage, 3 taoist. */
  career = 1;
  level = 0;
  /** What shares of the level are worth in attributes. */
  levelParam = 0;
  exp = Long.Zero;
  /** The experience that the next level takes. */
  upgrade = Long.Zero;
  vipLevel = 0;
  vipExp = 0;
  /** The VIP awards taken. */
  vipAwards: number[] = [];
  /** The number of his server. */
  sid = 0;
  unionid = Long.Zero;
  /** The alliance; "0_0" for none. */
  asuramid = '';
  /** Seconds. */
  roleCreateTime = 0;
  /** What he has on his conscience. */
  punishmentNum = 0;
  power = 0;
  totalPower = 0;
  attribute: Record<number, number> = {};
  /** Milliseconds between attacks. */
  attIntval = 1000;
  /** Career changes left, and the second at which the next one is allowed. */
  gmChangeCareerInfo?: Reply<typeof RoleModel, 54>;

  /** The first word of the server about the hero. */
  setRoleInfo(role: Reply<typeof RoleModel, 1>): void {
    Object.assign(this, role);
    Capability.changeByLevel(this.level);
    if (Vars.$fuid) PlatformModel.ins().send27(Vars.$fuid);
    this.sendNotif(4);
    this.sendNotif(18);
  }

  setRoleName(name: string): void {
    this.roleName = name;
    this.sendNotif(211);
  }

  setUnionId(id: Long): void {
    this.unionid = id;
  }

  setAsuramId(id: string): void {
    this.asuramid = id;
  }

  setPunishment(value: number): void {
    this.punishmentNum = value;
    this.sendNotif(Notif.COUNTS);
  }

  updateAttribute({ attributes, power, totalPower }: Reply<typeof RoleModel, 2>): void {
    for (const { key, value } of present(attributes)) this.attribute[key] = value;
    this.attIntval = calculateAttIntval(this.attribute[ATTACK_SPEED] ?? 0, this.career);
    this.updatePower({ power, totalPower });
    this.sendNotif(Notif.ATTRIBUTES);
    this.sendNotif(Notif.HEALTH);
    withAll(({ feasts }) => feasts.updateGongJiAlthletic());
  }

  updatePower({ power, totalPower }: Reply<typeof RoleModel, 12>): void {
    const changed = power !== this.power || totalPower !== this.totalPower;
    this.power = power;
    this.totalPower = totalPower;
    if (changed) this.sendNotif(Notif.POWER);
  }

  updateExp({ curExp, upgrade }: Reply<typeof RoleModel, 3>): void {
    this.exp = curExp;
    this.upgrade = upgrade;
    this.sendNotif(19, { curExp, upgrade });
    this.sendNotif(21);
  }

  updateLevel({ level, levelParam }: Reply<typeof RoleModel, 4>): void {
    const before = this.level;
    const rose = level > before;
    const waited = gd.questing.waitsForLevel;
    this.level = level;
    this.levelParam = levelParam;
    Capability.changeByLevel(level);
    this.sendNotif(Notif.LEVEL);
    this.sendNotif(434);
    withAll(({ gearDots }) => gearDots.checkZsLevelUp());
    gd.gifts.checkReqDailyPurchase();
    // Some events of the day are announced from a level on.
    if (rose) gd.setting.checkPickupLevel();
    if (rose) ActivityRemindManager?.instance.settime();
    if (rose && level === globalNumber(GUIDE_LEVEL)) gd.task.sendNotif(Notif.MAIN_TASK, LEVEL_GUIDE);
    if (rose) gd.wearOffers.offerKept(before);
    if (waited && !gd.questing.waitsForLevel) gd.questing.endErrand();
    if (rose && gd.serv.enterComp) AudioManager.Instance.playSound(RISE_SOUND);
    if (rose) PlatformManager?.Instance.dataReport(roleReport(LEVEL_REPORT));
  }

  updateVip({ vipLevel, vipExp }: Reply<typeof RoleModel, 5>): void {
    this.vipLevel = vipLevel;
    this.vipExp = vipExp;
    this.sendNotif(116);
  }

  updateVipAwards(awards: number[]): void {
    this.vipAwards = awards;
    this.sendNotif(117);
    withAll(({ rewardDots }) => rewardDots.checkHefuStore());
  }

  /** The hero has another career or sex. */
  updateCareer({ career, sex }: Reply<typeof RoleModel, 37>): void {
    this.career = career;
    this.sex = sex;
    const hero = emIns?.firstPlayer?.playerObject;
    if (hero) hero.career = career;
    this.sendNotif(34);
  }

  updateChangeCareerInfo(info: Reply<typeof RoleModel, 54>): void {
    this.gmChangeCareerInfo = info;
    this.sendNotif(528);
  }

  /** The career's main attack. */
  getAtk(): number {
    return this.attribute[MAIN_ATTACKS[this.career - 1] ?? 0] ?? 0;
  }
}
