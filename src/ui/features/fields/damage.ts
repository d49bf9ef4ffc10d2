/*
 * Turns raw hurt figures into the short text and rank rows that the ranking panels here share.
 */
import { Html } from '#logic/Html';
import type { Long } from '#platform/Long';
import { gd } from '#registry';
import type { Rank } from '#ui/units/panels/Rank';

interface Fighter {
  rank: number;
  rId: Long;
  roleName: string;
  totalHurt: Long;
}

/** Damage in short. */
export const damage = (hurt: Long | undefined): string => Html.numToWan(hurt?.toNumber() ?? 0);

/**
 * Ids are `Long` objects, so `equals` is needed: `===` would compare identity, not value.
 */
export const fighterRank = ({ rank, rId, roleName, totalHurt }: Fighter): Rank => ({
  rank,
  name: roleName,
  score: damage(totalHurt),
  own: rId.equals(gd.player.uid),
});
