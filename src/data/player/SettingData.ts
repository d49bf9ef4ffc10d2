import { checkCondition } from '#logic/conditions/check';
import { present } from '#logic/lists';
import { sendSetting, setting } from '#logic/settings';
import { withAll } from '#net/backlog';
import type { Reply } from '#net/defineModel';
import type { RoleModel } from '#net/models/RoleModel';
import { cm, emIns, gd, ncm } from '#registry';
import { DataBase } from '../DataBase';
import { SuperIdle } from '../idle/SuperIdle';
import { Notif } from '../Notif';
import { bagSwitches, type Setting, settingEffects } from './settingEffects';

/** A switch that sets all display switches. */
const DISPLAY_GROUP = 1152;
const DISPLAY_SETTINGS = [
  1152, 1153, 1154, 1155, 1156, 1157, 1158, 1159, 1160, 1165, 1168, 1150, 1151, 1171, 1172,
];
const HEALTH_NUMBERS = 1149;
const TITLES = 1159;

/** The skills that an automatic fight takes by itself, best first. */
export const SKILL_CHOICES: Readonly<Record<number, readonly number[]>> = {
  1214: [12011, 12051, 12061, 12141],
  1215: [12151, 12131, 12081],
  1219: [13011, 13121],
  1220: [13131],
  1221: [13041, 13141],
};

/** Whether the hero heals is the player's own choice. */
const HEALING = 1219;

/** The options that the server keeps for the hero, and what they steer. */
export class SettingData extends DataBase {
  settingDic: Record<number, Setting | undefined> = {};
  /** By item: whether it is picked up, and whether its name shows on the ground. */
  settingSqDic: Record<number, boolean | undefined> = {};
  settingXsDic: Record<number, boolean | undefined> = {};
  /** What the current map wants, whatever the player has set. */
  scene: { hideBloodValue: boolean; forceShowTitle: boolean } | null = null;

  /** Whether a setting is on; null while the server has told nothing of it. Some maps have their own will. */
  getSetState(id: number): boolean | null {
    if (id === HEALTH_NUMBERS && this.scene?.hideBloodValue) return false;
    if (id === TITLES && this.scene?.forceShowTitle) return true;
    return this.settingDic[id]?.state ?? null;
  }

  getSettingValue(id: number): Setting | undefined {
    return this.settingDic[id];
  }

  checkPinkuUp(itemId: number): boolean {
    return this.settingSqDic[itemId] ?? true;
  }

  checkShowDropName(itemId: number): boolean {
    return this.settingXsDic[itemId] ?? true;
  }

  /** All settings at login: nothing has changed, so what follows a change doesn't. */
  initRoleSettingInfo(settings: Reply<typeof RoleModel, 22>): void {
    const isGroup = ({ key }: Setting): number => Number(key === DISPLAY_GROUP);
    // What the player has set singly holds over the switch for all.
    for (const record of present(settings).sort((a, b) => isGroup(b) - isGroup(a))) {
      this.settingDic[record.key] = record;
      this.changeRoleSettingInfo(record);
    }
  }

  /** The server has stored a setting. */
  changeRoleSettingInfo(record: Setting): void {
    const { key, state } = record;
    const before = setting(key);
    this.settingDic[key] = record;
    if (key === DISPLAY_GROUP) return this.switchDisplay(!!state);
    settingEffects[key]?.(record, before);
    this.keepInBag(record);
    this.keepPickup(record);
    this.sendNotif(Notif.SETTING, record);
    this.sendNotif(Notif.SETTINGS);
  }

  private switchDisplay(state: boolean): void {
    for (const key of DISPLAY_SETTINGS) {
      const record = { ...setting(key), state };
      this.settingDic[key] = record;
      this.sendNotif(Notif.SETTING, record);
    }
    this.sendNotif(Notif.SETTINGS);
  }

  private keepInBag({ key, state }: Setting): void {
    const field = bagSwitches[key as keyof typeof bagSwitches];
    if (!field) return;
    withAll(({ recycling }) => {
      recycling[field] = !!state;
      if (field !== 'autoRonglianBoo') recycling.sendNotif(Notif.RECYCLE_RULES);
    });
    this.sendNotif(Notif.SETTING, key);
  }

  private keepPickup({ key, state, state1 }: Setting): void {
    const itemId = cm.pickup_id[key]?.itemid;
    if (!itemId) return;
    this.settingSqDic[itemId] = !!state;
    this.settingXsDic[itemId] = !!state1;
    for (const drop of Object.values(emIns?.getAllDrop() ?? {})) {
      if (drop.dropObject.itemId === itemId) drop.redraw();
    }
  }

  /** Gives the automatic fight the first skill learned for each choice that is still open. */
  checkDefaultStting(): void {
    for (const [id, candidates] of Object.entries(SKILL_CHOICES)) {
      if (Number(id) === HEALING) continue;
      const { key, value, value2 } = setting(Number(id));
      const learned = candidates.find((skill) => gd.skill.checkSkillIsLearn(skill));
      if (value === 0 && learned) sendSetting(key, { state: true, value: learned, value2 });
    }
  }

  /** Items that the hero has outgrown are no longer picked up. */
  checkPickupLevel(): void {
    for (const { id, noCondtion } of Object.values(cm.pickup_id)) {
      const isSought = setting(id).state || setting(id).state1;
      if (isSought && noCondtion && checkCondition(noCondtion)) {
        sendSetting(id, { state: false, state1: false });
      }
    }
  }
  autoHJBol = false;
  autoHJBol_arpg = false;
  /** The grade from which hunted pieces are kept. */
  xunbaoCKLv = 0;
  /** The player may be reminded to buy potions: until he has answered once. */
  showBuyYaoRemind = true;
  /** Bosses whose return is announced. */
  chuangShiRemind = 0;
  /** How much larger than plain the world is drawn, in steps of 0.05 up to 1.5. */
  viewScale = 1;
  private lacksPotions = false;
  private readonly superIdle = new SuperIdle(this);

  checkSuperGuajia(): void {
    this.superIdle.check();
  }

  /** A slider's value from 0 to 100. The scene takes the scale when the setting's notification comes. */
  setViewScale(value: number): void {
    this.viewScale = (5 * Math.floor(value / 10)) / 100 + 1;
  }

  /** The settings have gone back to their first values. */
  initSetting(): void {
    this.sendNotif(Notif.SETTINGS);
  }

  /** The hero needs a potion and carries none, or has some again. */
  remindOfPotions(lacks: boolean): void {
    if (lacks === this.lacksPotions) return;
    this.lacksPotions = lacks;
    // Who lets his hero fight by himself doesn't look at the small buttons.
    if (lacks) ncm.err('身上没药了，先补一些再打');
    if (this.showBuyYaoRemind) this.sendNotif(248, lacks ? 1 : 0);
  }

  updateChuangShiRemind(value: number): void {
    this.chuangShiRemind = value;
    this.sendNotif(Notif.BETTERED, value);
  }
}
