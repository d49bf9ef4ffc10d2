/** Flying to a place that is tapped on the world map, instead of walking: a privilege that the player switches on. */
import { Html } from '#logic/Html';
import { getCol } from '#logic/text/colour';
import { RoleModel } from '#net/models/RoleModel';
import { cm, gd, ncm, uim } from '#registry';

const MAP_WINDOW = 804;
const PRIVILEGE_WINDOW = 237;
/** The player's text on the server that keeps the switch. */
const STORED = 4;
const CARD = { activity: 200019, item: 6100022 } as const;
const PRIVILEGE = 3;
const LINK_STYLE = 4007;

export function flyingHint(): string {
  const link = Html.str('马踏飞燕', getCol(LINK_STYLE), true);
  return `激活王者特权后可以点击地图使用<a href="event:deliver">${link}</a>直飞目的地`;
}

/** The privilege card allows it, and so does a card that runs for a month. */
const hasRight = (): boolean =>
  !!gd.privilege.privilegeInfo[PRIVILEGE] || gd.funds.checkOpenYuekaByActId(CARD.activity, CARD.item);

/** Brings the switch back as the player left it. */
export function restoreFlying(): boolean {
  const wasOn = Number(gd.kept.getClientStringData(STORED)?.value ?? 1) > 0;
  gd.map.isOpenMaTaFeiYan = wasOn && hasRight();
  return gd.map.isOpenMaTaFeiYan;
}

/** Switches it, if the player may. Gives how it stands then. */
export function switchFlying(on: boolean): boolean {
  if (!hasRight()) {
    ncm.err('未激活王者特权');
    return false;
  }
  gd.map.isOpenMaTaFeiYan = on;
  RoleModel.ins().send82(STORED, on ? '1' : '0');
  return on;
}

/** Leads to the privileges, unless the player has them all. */
export function openPrivileges(): void {
  if (Object.values(cm.mengzhuling).every(({ id }) => gd.privilege.privilegeInfo[id])) ncm.err('已解锁');
  else {
    uim.hide(MAP_WINDOW);
    uim.show(PRIVILEGE_WINDOW);
  }
}
