import type { Reply } from '#net/defineModel';
import { gateTowards } from '#logic/maps/gates';
import { goTo } from '#logic/maps/meeting';
import { GroupModel } from '#net/models/GroupModel';
import { gd } from '#registry';
import type { Act } from '../common/Act';
import { actsWith } from './actsWith';

/** A member of the player's team. */
export type Member = NonNullable<Reply<typeof GroupModel, 2>['playerBeans'][number]>['basicPlayerBean'];

export const leadsTeam = (): boolean => !!gd.group.capTain?.basicPlayerBean.rid.equals(gd.player.uid);

/** What can be done with a member: the captain may send him away, and the player may go himself. */
export function memberActs({ rid, playerName }: Member): Act[] {
  if (rid.equals(gd.player.uid)) return [{ caption: '离开队伍', run: () => GroupModel.ins().send8() }];
  const place = gd.group.placeOf(rid);
  const { curMapId } = gd.map;
  const canMeet = place && (place.mapId === curMapId || gateTowards(curMapId, place.mapId));
  return [
    ...(canMeet ? [{ caption: '前去会合', run: () => void goTo(place) }] : []),
    ...actsWith({ uid: rid, name: playerName }, '查看信息', '私聊', '添加好友'),
    ...(leadsTeam() ? [{ caption: '请出队伍', run: () => GroupModel.ins().send9(rid) }] : []),
  ];
}
