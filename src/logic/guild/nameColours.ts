import type { Long } from '#platform/Long';
import { cm, gd } from '#registry';
import { Html } from '../Html';
import { keyOf } from '../keys';
import { numbers } from '../text/joined';

const GUILD_WAR_MODE = 2;

/** The colour of a name by what its bearer has on his conscience. */
export function getColorByPunishmentNum(punishment: number, grey: boolean): number {
  if (cm.map[gd.map.curMapId]?.noHongMing === 1) return Html.New166;
  const [low = Infinity, high = Infinity] = numbers(cm.global[34902]?.value);
  if (punishment >= high) return Html.New167;
  if (grey) return Html.New168;
  return punishment >= low ? Html.New169 : Html.New166;
}

/** The colour of a guild member's name as the player sees it: friend, foe or neither. */
export function getColorByUnionId(unionId: Long | null, punishment?: number, grey?: boolean): number {
  const own = !!unionId && !unionId.isZero() && unionId.equals(gd.player.unionid);
  if (gd.arpgInst.fightModel === GUILD_WAR_MODE) return own ? Html.New162 : Html.New165;
  const { unionWarList: wars, unionAllianceList: allies } = gd.guilds;
  const takesSides = [wars, allies].some((list) => Object.keys(list ?? {}).length > 0);
  const key = keyOf(unionId);
  if (own ? takesSides : allies?.[key]) return Html.New170;
  if (!own && unionId && !unionId.isZero()) {
    if (wars?.[key]) return Html.New171;
    if (takesSides) return Html.New172;
  }
  if (punishment === undefined || grey === undefined) return Html.New166;
  return getColorByPunishmentNum(punishment, grey);
}
