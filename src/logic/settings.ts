import type { Setting as SettingRecord } from '#data/player/settingEffects';
import { RoleModel } from '#net/models/RoleModel';
import { cm, gd } from '#registry';

/** The player's settings that code knows by name; the number is the id of the record on the server. */
export const Setting = {
  MONSTER_NAMES: 1131,
  RANDOM_STONE: 1140,
  HEALTH_NUMBERS: 1149,
  FLOATING_DAMAGE: 1151,
  HIDE_PLAYERS: 1153,
  HIDE_FRIENDS: 1154,
  HIDE_EFFECTS: 1155,
  HIDE_MONSTERS: 1156,
  HONORIFICS: 1158,
  TITLES: 1159,
  GUILD_NAMES: 1160,
  RETURN_STONE: 1170,
  FULL_LOOKS: 1171,
  HIDE_SUMMONED: 1172,
  /** The skills of phones stand on one long arc that turns, not on a fan of two. */
  TURNING_SKILLS: 1174,
  BUY_STONES: 1180,
  /** The screen shakes at heavy blows. */
  SHAKING: 1166,
  VIEW_SCALE: 1185,
  INSTANT_HEALTH: 1187,
  INSTANT_INNER: 1188,
  VIEW_SCALE_OLD: 1189,
  PLAYER_NAMES: 1192,
  /** Players are attacked without holding the shift key. */
  NO_SHIFT: 1194,
  HEALTH_BARS: 1195,
  /** Nobody and nothing turns transparent before the hero. */
  OPAQUE: 1196,
  /** Skills have their keys on the screen. */
  SKILL_KEYS: 1193,
  /** The second column of the desktop's keys shows. */
  SECOND_KEYS: 1228,
  LOW_HEALTH: 1197,
  CAREERS: 1198,
  /** The hero calls out two of his skills in the chat. */
  ANNOUNCE_FIRE: 1210,
  ANNOUNCE_ARMY: 1211,
  BASIC_ATTACK: 1222,
  /** Recycling takes pieces with excellent attributes, those of the own career, and those with gems. */
  RECYCLE_EXCELLENT: 1241,
  RECYCLE_OWN: 1242,
  RECYCLE_GEMS: 1244,
  /** What is picked up flies into the bag. */
  FLIGHTS: 1240,
  RECYCLE_REWARDS: 1248,
  /** Percent of the music and the sounds, and neither of them. */
  MUTE: 1121,
  MUSIC: 1162,
  SOUNDS: 1163,
  HIDE_BEASTS: 1260,
  HIDE_PETS: 1261,
  /** The team takes whoever asks, or who is of the captain's guild. */
  TEAM_TAKES_ANYBODY: 1173,
  TEAM_TAKES_GUILD: 1239,
} as const;

const onByDefault: ReadonlySet<number> = new Set([
  Setting.MONSTER_NAMES,
  Setting.FLOATING_DAMAGE,
  Setting.HONORIFICS,
  Setting.TITLES,
  Setting.FULL_LOOKS,
  Setting.GUILD_NAMES,
  Setting.PLAYER_NAMES,
  Setting.NO_SHIFT,
  Setting.HEALTH_BARS,
  Setting.BASIC_ATTACK,
  Setting.SHAKING,
  Setting.SKILL_KEYS,
  Setting.LOW_HEALTH,
  Setting.FLIGHTS,
  Setting.RECYCLE_REWARDS,
  Setting.RECYCLE_EXCELLENT,
  Setting.RECYCLE_OWN,
]);

/** The record of a setting, or what holds while the server has sent none. What can be picked up is, with its name. */
export function setting(id: number): SettingRecord {
  const known = gd.setting.settingDic[id];
  if (known) return known;
  const isPickup = !!cm.pickup_id[id];
  return { key: id, state: isPickup || onByDefault.has(id), state1: isPickup, value: 0, value2: -1 };
}

/** Whether a setting is on. Some maps have their own will. */
export function isOn(id: number): boolean {
  return gd.setting.getSetState(id) ?? onByDefault.has(id);
}

/**
 * Asks the server to store a change; what is left out stays as it is. The numbers go along as they stand: a server may
 * keep whatever it is sent. Windows change when the answer comes.
 */
export function sendSetting(
  id: number,
  changes: { state?: boolean; state1?: boolean; value?: number; value2?: number },
): void {
  const kept = gd.setting.settingDic[id];
  const { state = null, state1 = null, value = kept?.value ?? -1, value2 = kept?.value2 ?? -1 } = changes;
  RoleModel.ins().send23(id, state, state1, value, value2);
}
