/*
 * Shows how many monsters were beaten in a practice room, out of the number its row asks for, and
 * the items to gain. An ordinary room takes the kill count from gd.running, while a trial works it
 * out from its waves.
 */
import { BoxUtil } from '#logic/items/BoxUtil';
import { Lang } from '#logic/Lang';
import { numbers } from '#logic/text/joined';
import { cm, gd } from '#registry';
import { HomeRightActiveType as Kind } from '#logic/maps/HomeRightActiveType';
import { isInstanceOver } from '#logic/maps/instances';
import { instanceTime } from '#ui/units/panels/ends';
import { type PanelContent, SidePanel } from '#ui/units/panels/SidePanel';

/** A practice room: how many were beaten, and what the hero trains for. */
export class H5Liangongfang extends SidePanel {
  protected override subjects = () => [gd.running];

  protected override content(): PanelContent {
    const { cfgId, liangongfangKillNum } = gd.running;
    const row = cm.duplicate[cfgId];
    const room = cm.newlgf[cfgId];
    // Both tables must know the instance, or the panel stays empty.
    if (!row || !room) return {};
    const isTrial = row.duplicateType === Kind.LiangongfangTiyan;
    const beaten = isTrial ? this.beatenIn(numbers(row.mWaveid, '&')) : liangongfangKillNum;
    return {
      title: row.name,
      lines: [
        Lang.get('击败怪物{0}/{1}', beaten, room.num),
        ...(isTrial && !isInstanceOver() ? [] : [instanceTime('挑战剩余时间：')]),
      ],
      items: BoxUtil.getItem(room.item),
    };
  }

  /** The waves behind the hero, and who fell of the one that fights. */
  private beatenIn(waves: readonly number[]): number {
    const { wave = 0, monsterNum = 0 } = gd.running.monsterWaveInfo ?? {};
    // With waves of 10 and 5, wave 2 and 3 monsters still standing, 15 have come and 12 are
    // beaten.
    const come = waves.slice(0, wave).reduce((sum, id) => sum + (cm.monsterWave[id]?.count ?? 0), 0);
    // Before any wave message both parts are 0; the floor of 0 keeps the count from going
    // negative.
    return Math.max(0, come - monsterNum);
  }
}
