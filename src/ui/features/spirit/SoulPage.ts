/*
 * Lays the general souls out on an ellipse and lets the chosen one be activated or raised.
 * `GrowthPage` is given the soul types by `keys`, a list line for each by `lineOf`, and the offer
 * for one of them by `stepOf`; `drawKey` fills the name and stage. All of these read the current
 * row from `gd.jianghunData`, so cells, texts and offer agree after a change. A separate button
 * leads to the tempering window.
 */
import { JianghunModel } from '#net/models/JianghunModel';
import { ElipseLayout } from '#platform/controls/uilayout';
import { skinned } from '#platform/ui/skin/skinned';
import { onTap } from '#platform/ui/touch';
import { cm, gd, uim } from '#registry';
import { UIData } from '#ui/framework/UIData';
import { ChoiceTab } from '#ui/units/common/ChoiceTabs';
import { rules } from '#ui/units/common/rules';
import type { Step } from '#ui/units/growth/Gains';
import { type GrowthLine, GrowthPage } from '#ui/units/growth/GrowthPage';

const RULES = 3312;
/** The window of souls, and its page to temper them. */
const [SOULS, TEMPERING] = [512, 0];
const CELL = 110;

/** A soul on its ring. */
class SoulCell extends skinned(ChoiceTab, 'SoulCellSkin') {
  protected override dataChanged(): void {
    super.dataChanged();
    // The list item carries its key beside the line that `lineOf` built, hence the cast. A missing
    // level becomes NaN, which is not above zero, so such a soul is drawn faint and without its
    // effect.
    const { key, level } = this.data as unknown as GrowthLine & { key: number };
    const isOwn = Number(level) > 0;
    this.soul.effect = gd.jianghunData.rowOf(key)?.model ?? 0;
    this.soul.visible = isOwn;
    this.img_soul.source = `soul_${key}`;
    this.img_soul.alpha = isOwn ? 1 : 0.4;
    this.txt_level.text = isOwn ? `${level}级` : '未激活';
    this.txt_level.textColor = isOwn ? 0x01f801 : 0x9a8a6c;
  }
}

/** General souls circle the tree of stars: each is activated, then raised level by level. */
export class SoulPage extends skinned(GrowthPage, 'SoulPageSkin') {
  protected override subjects = () => [gd.jianghunData, gd.bag];
  protected override keys = () => Object.keys(cm.jiang).map(Number);

  protected override myCreated(): void {
    super.myCreated();
    this.list.itemRenderer = SoulCell;
    const ring = new ElipseLayout(180, 140, 0, 0);
    // Cells are square, so one size serves both directions of the ring.
    ring.rowHeight = ring.columnWidth = CELL;
    this.list.layout = ring;
    rules(this.btn_help, RULES);
    // Page 0 of that window is the tempering page, so the index must follow the order of its
    // `pages`.
    onTap(this.btn_jianghun, () => uim.show(SOULS, new UIData(null, TEMPERING)));
  }

  protected override lineOf(type: number): GrowthLine {
    const row = gd.jianghunData.rowOf(type);
    return { name: row?.name ?? '', level: row?.lv, dot: gd.jianghunData.hint(type) };
  }

  /**
   * Level 0 or no level reads as activation, anything above as a raise; both send the same request
   * with the soul's type. Without a current row there is no step at all.
   */
  protected override stepOf(type: number): Step | undefined {
    const now = gd.jianghunData.rowOf(type);
    const run = () => JianghunModel.ins().send3(type);
    const dot = gd.jianghunData.hint(type);
    const deal = { caption: now?.lv ? '升级' : '激活', price: now?.cost, dot, run };
    return now && { now, next: gd.jianghunData.GetNextConfigByType(type), deal };
  }

  protected override drawKey(type: number): void {
    const row = gd.jianghunData.rowOf(type);
    this.txt_name.text = row?.name ?? '';
    this.txt_stage.text = row?.lv ? `${row.lv}级` : '未激活';
  }
}
