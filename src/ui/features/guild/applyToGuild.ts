import type { GuildsData } from '#data/guild/GuildsData';
import { fullCamp } from '#logic/guild/camp';
import { Lang } from '#logic/Lang';
import { clockText } from '#logic/time/countdownText';
import { isRunning } from '#logic/time/dailyEvents';
import { serverNow } from '#logic/time/server';
import { UnionModel } from '#net/models/UnionModel';
import { ZhenyingModel } from '#net/models/ZhenyingModel';
import { AlertDialog, cm, gd, ncm } from '#registry';

export type ListedGuild = GuildsData['unionList'][number];

/** Battles of guilds: while one runs, nobody is asked for his camp. */
const BATTLES = [2, 20, 42];
const JOINED_IN_BATTLE = 2619;
const FULL_CAMP = 215;

/** Asks for the guilds, and for how strong their camps are by now. */
export function askForGuilds(type: number): void {
  UnionModel.ins().send8(type);
  ZhenyingModel.ins().send3();
}

/** Without one there is nothing to choose. */
const hasGuildOfAnother = (camp: number): boolean =>
  gd.guilds.unionList.some(({ zhenYing }) => !!zhenYing && zhenYing !== camp);

/** Asks to be taken into a guild. */
export function applyToGuild({ unionId, zhenYing }: ListedGuild): void {
  const apply = (): void => UnionModel.ins().send1(unionId);
  const wait = Math.round(gd.guilds.joinCd - serverNow() / 1000);
  if (wait > 0) return ncm.err(`退会冷却中，${clockText(wait)}后可申请加入行会！`);
  const isBattle = Object.values(cm.dailyActivityTime).some(
    ({ id, activityType }) => BATTLES.includes(activityType) && isRunning(id),
  );
  if (isBattle) {
    apply();
    ncm.err(Lang.getId(JOINED_IN_BATTLE));
  } else if (zhenYing && zhenYing === fullCamp() && hasGuildOfAnother(zhenYing)) {
    AlertDialog.showAlertById(FULL_CAMP, { run: (answer) => answer === AlertDialog.AGREE && apply() });
  } else apply();
}
