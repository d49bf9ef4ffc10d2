/*
 * Lets the player spread free points over elixirs, confirm or drop the spread, and take back all
 * points for a price. Points chosen but not confirmed live in `gd.cuitiData`, shared by the rows
 * and the window, so they must be dropped on cancel and on closing. The rows change that store,
 * and the window and its rows draw from it again. The same window serves for titles, with other
 * words.
 */
import type { RowOf } from '#config/tables';
import { getAttr } from '#logic/text/attributeText';
import { Html } from '#logic/Html';
import { inOrder } from '#logic/rows';
import { CuitiModel } from '#net/models/CuitiModel';
import { ItemRenderer } from '#platform/controls/ItemRenderer';
import { skinned } from '#platform/ui/skin/skinned';
import { onStep, onTap } from '#platform/ui/touch';
import { cm, gd, TipsManager } from '#registry';
import { PopUpBase } from '#ui/framework/PopUpBase';
import { tipOn } from '#ui/framework/tipOn';
import { openMenu } from '#ui/units/common/openMenu';

/** The window of titles, whose talents are the same points. */
const TITLES = 558;
/** The row of `global` with the price of taking all points back. */
const RESET = 42955;
/**
 * Sizes of a change that the menu offers; the chosen one is kept in `gd.cuitiData` and applies to
 * all rows.
 */
const STEPS = [1, 5, 10];
const [GOOD, NOT_YET] = [4013, 40071];

/** A kind of elixir: points eaten and put up, with the buttons that change them. */
class ElixirRow extends skinned(ItemRenderer<RowOf<'cuitiPoint'>>, 'cuitMedicCellSkin') {
  constructor() {
    super();
    onStep(this.btn_add, () => this.change(1));
    onStep(this.btn_jian, () => this.change(-1));
  }

  private change(sign: number): void {
    const { type = 0, max = 0 } = this.data ?? {};
    // The change is signed: with a step of 5, the minus button passes -5. The maximum goes along
    // as the limit of this elixir.
    gd.cuitiData.setChooseDanyao(type, sign * gd.cuitiData.choseChangePoint, max);
  }

  protected override dataChanged(): void {
    if (!this.data) return;
    const { type, name, max, proportion } = this.data;
    const eaten = gd.cuitiData.getDanyaoByType(type)?.count ?? 0;
    const more = gd.cuitiData.getChooseDanyaoOne(type);
    this.txt_name.text = name;
    // The gain already counts the points not yet confirmed, while the count below shows confirmed
    // ones alone: 3 eaten and 2 chosen at 10 each read +50 and 3.
    this.txt_gain.text = `+${(eaten + more) * proportion}`;
    this.txt_count.text = `${eaten}/${max}`;
    this.txt_more.text = more > 0 ? `(+${more})` : '';
    // Both sorts of points fill the maximum, so the plus button goes as soon as their sum reaches
    // it.
    this.btn_add.visible = eaten + more < max;
    this.btn_jian.visible = more > 0;
  }
}

/** What all points together give, and the next tier. */
function tierLines(): string {
  const points = gd.cuitiData.hasPoint;
  const now = gd.cuitiData.getDanyaoCfg();
  const next = gd.cuitiData.getDanyaoNextCfg();
  const first = inOrder(cm.cuitiDanYaocfgs)[0];
  const need = ({ count }: RowOf<'cuitiDanYaocfgs'>) => `需要获得分配点数：${count}点`;
  const gains = ({ attribute, spAttribute }: RowOf<'cuitiDanYaocfgs'>, style: number) =>
    `${getAttr(attribute, { colour: style })}\n${Html.str1(`淬体效果提升：${spAttribute / 100}%`, style)}`;
  const ahead = (tier: RowOf<'cuitiDanYaocfgs'>) =>
    [`丹灵之心·${tier.id}阶(未激活)`, '[属性加成]', need(tier), gains(tier, NOT_YET)].join('\n');
  // With a tier held, its gains come first, then the next tier, or a note that this is the last.
  // With none held, the first tier of the table is shown as the goal; if the table is empty, the
  // filter drops that line.
  const lines = now
    ? [
        Html.str1(`丹灵之心·${now.id}阶(已激活)`, GOOD),
        gains(now, GOOD),
        next ? ahead(next) : `丹灵之心·${now.id}阶(已满级)\n${need(now)}`,
      ]
    : [first && ahead(first)];
  return [...lines, `已获得分配点数：${points}`].filter(Boolean).join('\n');
}

/** Free points are put into elixirs, and may be taken back for a price. */
export class CuitiDanYaoPop extends skinned(PopUpBase, 'cuitidanyaoSkin') {
  protected override subjects = () => [gd.cuitiData, gd.bag];

  protected override myCreated(): void {
    this.list.itemRenderer = ElixirRow;
    CuitiModel.ins().send4();
    onTap(this.btn_step, () => this.chooseStep());
    onTap(this.btn_ok, () => gd.cuitiData.danyaoUp());
    onTap(this.btn_cancel, () => {
      gd.cuitiData.resetDanyao();
      this.draw();
    });
    tipOn(this.btn_tier, ({ xx, yy, x }) => {
      // No tip appears until the data of the elixirs is there.
      if (gd.cuitiData.danyaoData) TipsManager.Instance.showTips(0, { text: tierLines(), xx, yy }, 3, x);
    });
  }

  protected override closed(): void {
    // The store outlives the window, so without this the unconfirmed points would still be there
    // at the next opening.
    gd.cuitiData.resetDanyao();
  }

  private chooseStep(): void {
    // Returns a function for the menu to run later, so building the menu changes nothing.
    const choose = (step: number) => () => {
      gd.cuitiData.choseChangePoint = step;
      this.draw();
    };
    openMenu(
      STEPS.map((step) => ({ caption: `${step}点`, run: choose(step) })),
      this.btn_step,
    );
  }

  protected override draw(): void {
    // The first argument tells which window led here; it changes only the title and the hint on
    // where points come from.
    const isTitles = this.opd.args[0] === TITLES;
    this.txt_title.text = isTitles ? '封号天赋' : '丹药分配';
    const left = gd.cuitiData.getTmpOnlyCount();
    const hasChosen = gd.cuitiData.tmpUseCount > 0;
    const source = isTitles ? '提升封号得点数' : '吃淬体丹得点数';
    // The hint appears only when no points are free and none are chosen, as otherwise the player
    // still has points to place.
    this.txt_left.text = `未分配点数：${left}${left || hasChosen ? '' : `（${source}）`}`;
    this.btn_step.label = `${gd.cuitiData.choseChangePoint}点`;
    this.btn_ok.enabled = this.btn_cancel.enabled = hasChosen;
    this.btn_ok.currentState = this.btn_cancel.currentState = hasChosen ? 'up' : 'disabled';
    const elixirs = inOrder(cm.cuitiPoint);
    // One confirmed point in any elixir is enough to allow the reset. Without one, the button gets
    // a hint in place of an action; points merely chosen do not count.
    const hasEaten = elixirs.some(({ type }) => (gd.cuitiData.getDanyaoByType(type)?.count ?? 0) > 0);
    this.reset.show({
      caption: '重 置',
      price: cm.global[RESET]?.value,
      dot: false,
      ...(hasEaten ? { run: () => CuitiModel.ins().send3() } : { hint: '还没有分配过点数' }),
    });
    this.list.show(elixirs);
  }
}
