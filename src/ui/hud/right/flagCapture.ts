import { FLAG_PROGRESS, flagHere } from '#logic/maps/flagRings';
import { CrossunionoccupyModel, FlagState } from '#net/models/CrossunionoccupyModel';
import { gd, uim } from '#registry';

/** The hero has stepped into a flag's ring or out of it. Standing there takes the flag, unless it is his guild's. */
export function ringChanged(): void {
  if (!gd.arpgInst.isDuoqi) return uim.hide(FLAG_PROGRESS);
  if (flagHere()?.guild === gd.player.unionid.toString()) return;
  CrossunionoccupyModel.ins().send3(String(gd.crossunionoccupy.curNpcId), gd.player.unionid, 1);
}

/** Flags have other owners: the bar of who takes one shows, or goes. */
export function ownersChanged(): void {
  const flag = flagHere();
  const isTaker = gd.crossunionoccupy.rid.equals(gd.player.uid);
  // Another guild has taken the flag from him, and he still stands there: he takes it back.
  if (isTaker && flag?.state === FlagState.TAKING) gd.arpgInst.isDuoqi = true;
  if (!gd.arpgInst.isDuoqi) return;
  if (!flag) return void uim.show(FLAG_PROGRESS);
  if (!isTaker) return;
  if (flag.state === FlagState.TAKING) uim.show(FLAG_PROGRESS);
  if (flag.state !== FlagState.TAKEN) return;
  gd.arpgInst.isDuoqi = false;
  uim.hide(FLAG_PROGRESS);
}
