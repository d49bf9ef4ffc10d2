import { gd } from '#registry';

/** The player's settings that the world obeys; the number is the id of the record on the server. */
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
  BUY_STONES: 1180,
  VIEW_SCALE: 1185,
  INSTANT_HEALTH: 1187,
  INSTANT_INNER: 1188,
  VIEW_SCALE_OLD: 1189,
  PLAYER_NAMES: 1192,
  /** Players are attacked without holding the shift key. */
  NO_SHIFT: 1194,
  HEALTH_BARS: 1195,
  CAREERS: 1198,
  BASIC_ATTACK: 1222,
  HIDE_BEASTS: 1260,
  HIDE_PETS: 1261,
} as const;

/** What holds while the server has sent no record of a setting. */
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
]);

export function isOn(setting: number): boolean {
  return gd.player.getSetState(setting) ?? onByDefault.has(setting);
}
