import { Html } from '#logic/Html';
import type { Long } from '#platform/Long';
import { gd } from '#registry';
import type { Rank } from '#ui/units/panels/Rank';

interface Place {
  rank?: number;
  ranking?: number;
  name?: string;
  roleName?: string;
  rid?: Long;
  uid?: Long;
  score: number | Long;
}

/** A place of somebody, as the battles tell it in their different words. */
export function placeOf({ rank, ranking = 0, name, roleName = '', rid, uid, score }: Place): Rank {
  return {
    rank: rank ?? ranking,
    name: name ?? roleName,
    score: Html.numToWan(Number(score)),
    own: !!(rid ?? uid)?.equals(gd.player.uid),
  };
}

/** A guild with its server before the name. */
export const guildName = (server: number, name: string): string => `S${server}.${name}`;
