/*
 * Finds the boss whose map the hero stands on and fills the side panel with its name, the kill,
 * the time and up to three rewards. Once the fight is won, a button to leave is added.
 */
import { GridFactory } from '#logic/items/GridFactory';
import { type Joined, lists, numbers } from '#logic/text/joined';
import { isInstanceOver } from '#logic/maps/instances';
import { askBeforeLeaving } from '#logic/maps/leaving';
import { DuplicateModel } from '#net/models/DuplicateModel';
import { Long } from '#platform/Long';
import { cm, gd } from '#registry';
import { instanceTime } from '#ui/units/panels/ends';
import { good } from '#ui/units/panels/PanelLine';
import { type PanelContent, SidePanel } from '#ui/units/panels/SidePanel';

const MOST = 3;

/** The instance of a boss that the hero has challenged from its list. */
export class H5GeRenFuBenCtrl extends SidePanel {
  protected override subjects = () => [gd.running, gd.biqi];

  protected override content(): PanelContent {
    // The list may show another one meanwhile, and after a lost connection none: the map tells.
    const { bossChallenge } = gd.xuanShang;
    // A boss may have several maps, so the current one is looked up in its list.
    const isHere = ({ mapid }: { mapid: Joined }): boolean => lists(mapid, gd.map.curMapId);
    const boss =
      bossChallenge && isHere(bossChallenge) ? bossChallenge : Object.values(cm.bossTiaoZhan).find(isHere);
    // On a map that belongs to no boss the panel stays empty.
    if (!boss) return {};
    const cells = numbers(boss.showReward)
      .slice(0, MOST)
      .map((itemId) =>
        Object.assign(GridFactory.createItemGridVo(itemId, Long.Zero, 0), { times: boss.mark }),
      );
    const { biqiKill } = gd.biqi;
    // The kill alone does not do: the instance must be over too before the line changes and the
    // button appears.
    const hasWon = biqiKill > 0 && isInstanceOver();
    return {
      title: boss.typeName,
      lines: [
        hasWon ? good('打赢了') : { text: '击败怪物', value: `${biqiKill}/1` },
        instanceTime('挑战剩余时间：'),
      ],
      items: cells,
      acts: hasWon
        ? [{ caption: '离开', run: () => askBeforeLeaving(() => DuplicateModel.ins().send3()) }]
        : [],
    };
  }
}
