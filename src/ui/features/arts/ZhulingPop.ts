/*
 * Shows gear places with their infusion level, and lets the player pay for a step that can fail.
 * The button notes the level before it sends send3; when the answer arrives, update compares that
 * note with the level now held in gd.zhulingdata. This comparison is how a failure is recognised,
 * so the data must already hold the answer's level when update runs. Places whose condition is not
 * met are listed as closed with the reason.
 */
import { checkCondition } from '#logic/conditions/check';
import { emptySlotPicture } from '#logic/gear/slots';
import { nameOf } from '#logic/items';
import { entries } from '#logic/text/joined';
import { ZhulingModel } from '#net/models/ZhulingModel';
import { skinned } from '#platform/ui/skin/skinned';
import { cm, gd } from '#registry';
import { itemPicture } from '#ui/framework/pictures';
import { PopCommon } from '#ui/framework/PopCommon';
import { celebrate } from '#ui/units/common/celebrate';
import { type Figure, FigurePage } from '#ui/units/growth/FigurePage';
import type { Step } from '#ui/units/growth/Gains';
import type { GrowthLine } from '#ui/units/growth/GrowthPage';
import { wornCell } from '#ui/units/wornCells';

const ABOUT = 42993;
const ANSWERED = 622;
/**
 * The tables count in hundredths of a percent: 6000 becomes 60%.
 */
const percent = (hundredths: number): string => `${hundredths / 100}%`;

/** Spirit flows into ten pieces of gear, step by step; a step may fail. */
class ZhulingPage extends skinned(FigurePage, 'ZhulingPageSkin') {
  protected override subjects = () => [gd.zhulingdata, gd.bag, gd.player, gd.worn, gd.goalVipData];
  protected override keys = () => gd.zhulingdata.POS_LIST;
  /**
   * The level at the last request, or -1 while no answer is awaited. It cannot be 0 for idle,
   * because 0 is a real level.
   */
  private asked = -1;

  override refr(): void {
    ZhulingModel.ins().send1();
  }

  override update(id: number): void {
    if (id !== ANSWERED || this.asked < 0) return;
    // An unchanged level means the step failed. Asked at level 2, an answer that leaves 2 plays
    // the failure effect, and one that brings 3 plays nothing here.
    const failed = this.chosen !== undefined && gd.zhulingdata.levelOf(this.chosen) === this.asked;
    // Reset after the comparison, which still needs the value, so that a later message with the
    // same id is not judged again.
    this.asked = -1;
    if (failed) celebrate(this.grp_scene, 'gameui/failureEff');
  }

  protected override lineOf(position: number): GrowthLine {
    const row = gd.zhulingdata.rowOf(position);
    const name = gd.zhulingdata.getPosName(position);
    // The same check decides both the level text and the closed entry, so a closed place shows its
    // condition where its level would stand.
    const isOpen = checkCondition(row?.mapCondition);
    const cell = wornCell(position);
    return {
      name,
      level: isOpen ? `注灵+${gd.zhulingdata.levelOf(position)}` : row?.conditionTips,
      item: Object.assign(cell, { from: 0 }),
      dot: gd.zhulingdata.canUPone(position),
      ...(isOpen ? {} : { closed: row?.conditionTips ?? '' }),
    };
  }

  protected override stepOf(position: number): Step | undefined {
    const row = gd.zhulingdata.rowOf(position);
    if (!row) return undefined;
    const level = gd.zhulingdata.levelOf(position);
    const isTop = gd.zhulingdata.isMax(position);
    const bonus = gd.goalVipData.getLastId()?.zhuling ?? 0;
    const extra = gd.zhulingdata.getColAttrByPos(position).filter(Boolean).join('\n');
    // At level 0 there is nothing to show as present gain, and at the top there is no next step,
    // hence the undefined sides. The bonus note is dropped at the top or when the bonus is 0.
    return {
      now: level > 0 ? { extra } : undefined,
      next: isTop ? undefined : { title: row.probability ? `成功率+${percent(row.probability)}` : '' },
      note: !isTop && bonus ? `(法器加成${percent(bonus)})` : undefined,
      deal: {
        caption: '注 灵',
        price: row.itemsId,
        run: () => {
          // Must be noted before sending, since update ignores answers while this is negative.
          this.asked = level;
          ZhulingModel.ins().send3(position);
        },
      },
    };
  }

  protected override figureOf(position: number): Figure {
    const { zhulingdata: data } = gd;
    const worn = gd.worn.equipInfo[position];
    const name = data.getPosName(position);
    // An empty place is shown by its own name and an empty slot picture instead of those of a worn
    // piece.
    return {
      name: worn ? nameOf(worn.itemId) : name,
      stage: `注灵+${data.levelOf(position)}`,
      picture: worn ? itemPicture(worn.itemId) : emptySlotPicture(position),
      text: data.isMax(position) ? '' : entries(cm.global[ABOUT]?.value, '{}').join(name),
    };
  }
}

export class ZhulingPop extends PopCommon {
  override radioName = ['注灵'];
  override pages = [ZhulingPage];
}
