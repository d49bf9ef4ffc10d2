/*
 * Shows the library window, where the hero enters or sweeps a side hall or a main hall. The chosen
 * tab decides `isMain`, and through it which hall and which done mark `draw` and `ask` work with.
 * The panel stores nothing itself: the marks, the level and the land are read from the game data
 * on each use. Both buttons go through `ask`, which sends the request or gives the reason against
 * it.
 */
import { checkCondition } from '#logic/conditions/check';
import { Html } from '#logic/Html';
import { Lang } from '#logic/Lang';
import { leave } from '#logic/links';
import { askBeforeLeaving } from '#logic/maps/leaving';
import { entries, numbers } from '#logic/text/joined';
import { DailyduplicateModel } from '#net/models/DailyduplicateModel';
import { skinned } from '#platform/ui/skin/skinned';
import { onTap } from '#platform/ui/touch';
import { cm, gd, ncm } from '#registry';
import { PopCommon } from '#ui/framework/PopCommon';
import { UIBase } from '#ui/framework/UIBase';
import { rewardCells } from '#ui/units/rewardCells';

const [HALLS, ABOUT] = [43003, 2726];
/** The level of artifacts from which a hall can be swept. */
const SWEEPS_FROM = 4;
const CangJinGeView = { pd: 0, zd: 1 } as const;

/** The library: a side hall and a main hall, once a day each. */
class CangJinGePanel extends skinned(UIBase, 'CangjingeSkin') {
  protected override subjects = () => [gd.halls, gd.goalVipData, gd.player];

  protected override myCreated(): void {
    super.myCreated();
    this.halls.onChoose(() => this.draw());
    this.txt_about.textFlow = Html.toEle(Lang.getId(ABOUT));
    onTap(this.btn_enter, () => {
      // The window is left only when `ask` accepted the entry, so a refusal keeps it open.
      if (this.ask(false)) leave();
    });
    onTap(this.btn_shaodang, () => {
      if (gd.goalVipData.lv < SWEEPS_FROM) ncm.err('法器等级不足');
      else this.ask(true);
    });
  }

  private get isMain(): boolean {
    return this.halls.chosen === CangJinGeView.zd;
  }

  private get isDone(): boolean {
    return this.isMain ? gd.halls.isZhuDian() : gd.halls.isPianDian();
  }

  /** The halls of the hero's land; elsewhere those of the first one. */
  private get hall() {
    // An entry holds a land, its side hall and its main hall in this order, hence index 1 or 2
    // below. With no entries the id falls back to 0.
    const lands = entries(cm.global[HALLS]?.value).map((entry) => numbers(entry));
    const own = lands.find(([land]) => land === gd.map.config.landid) ?? lands[0] ?? [];
    return cm.duplicate[own[this.isMain ? 2 : 1] ?? 0];
  }

  /** Says whether it asked. */
  private ask(sweep: boolean): boolean {
    const { hall } = this;
    const canEnter = !!hall && !this.isDone;
    // The hall is fixed at the tap, so changing the tab before `send` runs doesn't change where
    // the hero goes.
    const send = (): void => DailyduplicateModel.ins().send11(hall?.id ?? 0, sweep);
    // A sweep is sent at once, while an entry first passes through `askBeforeLeaving`.
    if (canEnter && sweep) send();
    else if (canEnter) askBeforeLeaving(send);
    else ncm.err('今日副本次数已上限');
    return canEnter;
  }

  protected override draw(): void {
    this.halls.show([
      { key: CangJinGeView.pd, name: '偏殿' },
      { key: CangJinGeView.zd, name: '正殿' },
    ]);
    const { hall, isDone } = this;
    // Only the main hall has its condition checked here; the side hall counts as open.
    const isOpen = !this.isMain || checkCondition(hall?.condition);
    this.txt_name.text = hall?.name ?? '';
    this.txt_tip.text = isDone ? '今日副本次数已上限' : isOpen ? '剩余次数：1' : '累充100元可购买';
    this.txt_tip.textStyle = !isDone && isOpen ? 'good' : 'bad';
    this.txt_tip1.visible = gd.goalVipData.lv < SWEEPS_FROM;
    // The count is added only to a filled text, as an empty one would otherwise become `#1`.
    this.rewards.show(rewardCells(hall?.showRewards ? `${hall.showRewards}#1` : ''));
  }
}

/** The window of the library. */
export class CangJinGePop extends PopCommon {
  override radioName = ['藏经阁'];
  override pages = [CangJinGePanel];
}
