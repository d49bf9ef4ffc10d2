/*
 * Shows the hero's body realm, the monsters still to beat and the clock, with a button that calls
 * the guardian until the instance is over. It draws on the running instance and on the boss
 * message in gd.tianmo.
 */
import { numberAt, numbers } from '#logic/text/joined';
import { cm, gd } from '#registry';
import { isInstanceOver } from '#logic/maps/instances';
import { instanceTime, placeName } from '#ui/units/panels/ends';
import { good } from '#ui/units/panels/PanelLine';
import { type PanelContent, SidePanel } from '#ui/units/panels/SidePanel';
import { callGuardian } from '../rebirth/callGuardian';

const BODY = 1;

/** Where bodies are refined: the hero's realm, and what is left to beat. */
export class H5LianTi extends SidePanel {
  protected override subjects = () => [gd.running, gd.tianmo];

  protected override content(): PanelContent {
    const { bossHpInfo: bosses } = gd.tianmo;
    // A hero without info for this type is shown with realm 1.
    const realm = cm.lianti[gd.liantiData.getInfoByType(BODY)?.value ?? 1];
    // The boss message counts only if it belongs to the current map; its entries hold the
    // remaining number second. Otherwise the count is the number of wave ids in the instance row.
    const count =
      bosses?.mapCfgId === gd.map.curMapId
        ? bosses.monsterList.reduce((sum, entry) => sum + numberAt(entry, 1), 0)
        : numbers(cm.duplicate[gd.running.cfgId]?.mWaveid).length;
    return {
      title: placeName(),
      lines: [
        { text: '炼体境界：', value: good(realm?.name ?? '') },
        { text: '剩余数量：', value: good(count) },
        instanceTime('挑战剩余时间：'),
      ],
      acts: isInstanceOver() ? [] : [{ caption: '召唤首领', run: callGuardian }],
    };
  }
}
