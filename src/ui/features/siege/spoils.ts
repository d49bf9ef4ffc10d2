import { BoxUtil } from '#logic/items/BoxUtil';
import { GuildPost } from '#logic/guild/guildPosts';
import { inOrder } from '#logic/rows';
import { itemCount } from '#logic/text/items';
import { numbers } from '#logic/text/joined';
import { Siege } from '#net/models/ShobakModel';
import { cm, gd } from '#registry';

/** The boxes with what each siege brings, on a server of its own and on a merged one. */
const [BOXES, MERGED_BOXES] = [41713, 41714];

/** Something that a siege has brought, to be given to a member. */
export interface Spoil {
  /** What a request names it by. */
  key: number;
  itemId: number;
  count: number;
  isGiven: boolean;
}

/** Server seconds until which the leader can share out what a siege has brought; 0 for who can't. */
export function spoilsUntil(siege: number): number {
  if (gd.union.getUnionPosition() !== GuildPost.leader) return 0;
  const { sbkFPInfo, sbkFPRewardState, sbkFPTime } = gd.siege;
  if (siege === Siege.JOINED) return sbkFPInfo?.deadTime.toNumber() ?? 0;
  return sbkFPRewardState.length > 0 ? sbkFPTime / 1000 : 0;
}

export function spoilsOf(siege: number): Spoil[] {
  const given = siege === Siege.JOINED ? gd.siege.sbkFPInfo?.rewardState : gd.siege.sbkFPRewardState;
  const isGiven = (key: number): boolean => !!given?.find((one) => one?.itemId === key)?.state;
  if (siege === Siege.JOINED) {
    return inOrder(cm.sbkkfFenpei).flatMap(({ id, itemid }) => {
      const item = itemCount(itemid);
      return item ? { key: id, ...item, isGiven: isGiven(id) } : [];
    });
  }
  const boxes = numbers(cm.global[gd.serv.hefuDay > 0 ? MERGED_BOXES : BOXES]?.value);
  // Later sieges bring what the last one of the list does.
  const box = boxes[Math.min(Math.max(gd.siege.sbkOpenCount, 1), boxes.length) - 1] ?? 0;
  return BoxUtil.getBoxList(box).map(({ itemId, count }) => ({
    key: itemId,
    itemId,
    count,
    isGiven: isGiven(itemId),
  }));
}
