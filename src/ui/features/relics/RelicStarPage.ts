import { ARTIFACTS, type ArtifactRow, ShengQiType } from '#data/relics/ShengQiBase';
import { ItemColumn } from '#config/rows/item';
import { canStep } from '#data/shapes/steps';
import { GridFactory } from '#logic/GridFactory';
import { follow } from '#logic/links';
import { HallowsModel } from '#net/models/HallowsModel';
import { Ease } from '#platform/services/ease';
import { Tween } from '#platform/services/Tween';
import { onTap } from '#platform/ui/touch';
import { skinned } from '#platform/ui/skin/skinned';
import { cm, gd, uim } from '#registry';
import { openCellTip } from '#ui/framework/cells/cellTip';
import { PopCommon } from '#ui/framework/PopCommon';
import { tipOn } from '#ui/framework/tipOn';
import type { Gains, Step } from '#ui/units/growth/Gains';
import { GrowthPage } from '#ui/units/growth/GrowthPage';
import { type RelicLine, RelicRow } from './RelicRow';
import { relicSuit } from './relicSuit';

const STARS = ShengQiType.shengxing;
const [RELICS, SUIT] = [245, 355];
/** The page where relics are won. */
const TRIAL = 1;
/** The hero's own relics, for the tooltip. */
const OWN_RELIC = 43;

const gainsOf = (row: ArtifactRow | undefined): Gains | undefined =>
  row && { title: `${row.level}星`, attribute: row.upShow, extra: row.upExtShow };

/** Relics are activated and raised star by star. */
export class RelicStarPage extends skinned(GrowthPage, 'RelicStarPageSkin') {
  protected override subjects = () => [gd.shengqi, gd.bag];
  protected override keys = () => ARTIFACTS.filter((group) => gd.shengqi.rowOf(STARS, group));

  protected override myCreated(): void {
    super.myCreated();
    this.list.itemRenderer = RelicRow;
    onTap(this.btn_suit, () => uim.show(SUIT));
    onTap(this.btn_trial, () => follow(`${RELICS}#${TRIAL}`));
    tipOn(this.grp_relic, (place) => {
      const { items = 0 } = gd.shengqi.rowOf(STARS, this.chosen ?? 0) ?? {};
      openCellTip(Object.assign(GridFactory.createItemGridVo(items, null, 1), { from: OWN_RELIC }), place);
    });
    const { y } = this.img_relic;
    Tween.get(this.img_relic, { loop: true, yoyo: true }).to({ y: y - 12 }, 1700, Ease.sineInOut);
  }

  protected override lineOf(group: number): RelicLine {
    const row = gd.shengqi.rowOf(STARS, group);
    const active = gd.shengqi.checkIsActivate(STARS, group);
    const dot = canStep(gd.shengqi.nextStar(group)?.costShow);
    const stars = active ? (row?.rank ?? 0) : 0;
    return { name: row?.name ?? '', item: row?.items, faint: !active, dot, stars };
  }

  protected override stepOf(group: number): Step {
    const active = gd.shengqi.checkIsActivate(STARS, group);
    const next = gd.shengqi.nextStar(group);
    return {
      now: active ? gainsOf(gd.shengqi.rowOf(STARS, group)) : undefined,
      next: gainsOf(next),
      note: relicSuit()?.bonus,
      deal: {
        caption: active ? '升 星' : '激 活',
        price: next?.costShow,
        lack: '道具不足！',
        run: () => HallowsModel.ins().send3(STARS, group),
      },
    };
  }

  protected override drawKey(group: number): void {
    const { name, stars } = this.lineOf(group);
    const active = gd.shengqi.checkIsActivate(STARS, group);
    this.txt_name.text = name;
    this.stars.show(stars);
    this.txt_text.text = cm.item[gd.shengqi.rowOf(STARS, group)?.items ?? 0]?.[ItemColumn.description] ?? '';
    this.img_relic.source = `relic_${group}`;
    this.img_relic.alpha = active ? 1 : 0.45;
    this.light.visible = active;
    const window = uim.getUI(RELICS);
    this.btn_trial.visible = window instanceof PopCommon && TRIAL in window.pages;
  }
}
