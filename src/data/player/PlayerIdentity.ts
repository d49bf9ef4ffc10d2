import { Capability } from '#logic/Capability';
import { calculateAttIntval } from '#logic/gear/equipment';
import { globalNumber } from '#logic/globals';
import { present } from '#logic/lists';
import { roleReport } from '#logic/host/report';
import type { Reply } from '#net/defineModel';
import { PlatformModel } from '#net/models/PlatformModel';
import type { RoleModel } from '#net/models/RoleModel';
import { Long } from '#platform/Long';
import { AudioManager } from '#platform/services/AudioManager';
import { Vars } from '#platform/Vars';
import { ActivityRemindManager, emIns, gd, PlatformManager } from '#registry';
import { DataBase } from '../DataBase';
import { Notif } from '../Notif';

/** The attack, magic or spirit that a career fights with. */
const MAIN_ATTACKS = [5, 93, 95];
const ATTACK_SPEED = 11;
const LEVEL_REPORT = 4;
/** The row of `global` with the level that starts a guide, and that guide. */
const GUIDE_LEVEL = 21001;
const LEVEL_GUIDE = 300;
const RISE_SOUND = 2002;

/** Who the hero is and how strong: the ground layer of the player data. */
export class PlayerIdentity extends DataBase {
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
    gd.feasts.updateGongJiAlthletic();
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
    const waited = gd.task.waitsForLevel;
    this.level = level;
    this.levelParam = levelParam;
    Capability.changeByLevel(level);
    this.sendNotif(20);
    this.sendNotif(434);
    gd.angler.checkZsLevelUp();
    gd.zhuansheng.checkReqDailyPurchase();
    // Some events of the day are announced from a level on.
    if (rose) ActivityRemindManager?.instance.settime();
    if (rose && level === globalNumber(GUIDE_LEVEL)) gd.task.sendNotif(Notif.MAIN_TASK, LEVEL_GUIDE);
    if (rose) gd.bag.offerKept(before);
    if (waited && !gd.task.waitsForLevel) gd.task.endErrand();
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
    gd.angler.checkHefuStore();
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
