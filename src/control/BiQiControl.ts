/*
 * Feeds the data of the two-sided battle and marks the players on the map with their sides. Some
 * replies are only passed on as notifications, others are stored through keep under a field name.
 * Reply 9 lists the members of both sides, and takeSides carries them over to the entities and to
 * the player's own side.
 */
import { Group79Model } from '#net/models/Group79Model';
import type { Long } from '#platform/Long';
import { emIns, gd, ncm, uim } from '#registry';
import { Control } from './Control';

/**
 * The window that reply 12 shows or hides.
 */
const RANKING = 620;

/** A battle of two sides on a map. */
export class BiQiControl extends Control {
  constructor() {
    super();
    this.on(Group79Model, {
      2: (value) => gd.biqi.sendNotif(307, value),
      3: (enemies) => gd.biqi.keep('enemyArr', enemies, 308),
      4: (ranking) => gd.biqi.keep('biqiRankData', ranking, 312),
      5: (value) => gd.biqi.sendNotif(309, value),
      6: (value) => gd.biqi.sendNotif(311, value),
      7: (result) => {
        // Set before keep is called, so that whatever reacts to the score finds the matching rank.
        gd.biqi.biqiRank = result.rank;
        gd.biqi.keep('biqiScore', result.score, 310, result);
      },
      9: ({ groupOne, groupTwo }) => {
        takeSides(groupOne, 1);
        takeSides(groupTwo, 2);
      },
      10: (end) => ncm.showBiqiTime(end),
      11: (side) => gd.biqi.keep('biqiMyGroup', side),
      12: () => uim.showOrHide(RANKING),
      13: (kills) => gd.biqi.keep('biqiKill', kills, 313),
      14: (times) => {
        gd.biqi.biqiBossTime = times.bossref;
        // The buff time arrives as a Long and is stored as a plain number, while the whole reply
        // goes along as the last argument.
        gd.biqi.keep('biqiBuffTime', times.buffref.toNumber(), 314, times);
      },
      15: (count) => gd.biqi.setNowSkillCount(count),
    });
  }
}

function takeSides(members: readonly Long[], side: number): void {
  for (const id of members) {
    // Members without an entity on the map, or whose entity has no player object, are not marked.
    const player = emIns.getEntity(id.toString());
    if (player?.playerObject) {
      player.playerObject.league = side;
      player.redraw();
    }
    // Stands outside the check above, so the own side is known even while the own entity is
    // missing. Longs are objects, hence equals instead of ===.
    if (id.equals(gd.player.uid)) gd.biqi.biqiMyGroup = side;
  }
}
