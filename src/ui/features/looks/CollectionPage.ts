/*
 * Shows the collections of one style: their pieces, the rewards for a number of found pieces, and
 * the suit attributes that can be switched on. The chosen type and stage live in the two lists,
 * and stageClaims works out the state of the stages anew from gd.shenzhuangcollect at every call.
 * Choosing a type clears the stage, and so does a claimed reward in update; the next draw then
 * picks the first stage not yet claimed. Claims and suit stages are sent through CollectModel.
 */
import type { RowOf } from '#config/tables';
import type { Claim } from '#data/shapes/claims';
import { goalState } from '#data/shapes/goals';
import { getAttr } from '#logic/text/attributeText';
import type { GridData } from '#logic/items/GridData';
import { GridFactory } from '#logic/items/GridFactory';
import { Html } from '#logic/Html';
import { inOrder } from '#logic/rows';
import { numbers } from '#logic/text/joined';
import { SectionToChinese } from '#logic/text/texts';
import { CollectModel } from '#net/models/CollectModel';
import { ItemRenderer } from '#platform/controls/ItemRenderer';
import { FilterUtil } from '#platform/ui/FilterUtil';
import { onTap } from '#platform/ui/touch';
import { skinned } from '#platform/ui/skin/skinned';
import { cm, gd, ncm } from '#registry';
import { openCellTip } from '#ui/framework/cells/cellTip';
import { BagEquipRenderBg } from '#ui/framework/cells/variants';
import { UIPlayerAnimation } from '#ui/framework/previews/UIPlayerAnimation';
import { tipOn } from '#ui/framework/tipOn';
import { UIBase } from '#ui/framework/UIBase';
import { justTaken } from '#ui/units/claims/taking';
import { flyToBag } from '#ui/units/common/flyToBag';
import { rules } from '#ui/units/common/rules';
import { leavesFirst } from '#ui/framework/manager/innerParts';

type Stage = NonNullable<NonNullable<RowOf<'shenzhuangcollect'>>[number]>;

const RULES = 2810;
const CHANGED = 736;
/** How far above its box a title's wreath is. */
const WREATH = 98;
/** Where the player's client keeps whether the figure is cut at its frame. */
const CUT = { record: 2, field: 16 } as const;

const stagesOf = (type: number): Stage[] => inOrder(cm.shenzhuangcollect[type]);
const countOf = (type: number): number => gd.shenzhuangcollect.getCollectitemSubList(type).length;

/** The rewards for so many pieces of a collection. */
function stageClaims(type: number): Claim[] {
  // One count serves all stages of the type. For a stage with sub 4, three pieces fall short and
  // the fourth reaches it.
  const now = countOf(type);
  return stagesOf(type).map(({ id, sub, reward }) => ({
    key: `collection${id}`,
    reward,
    title: `收集${sub}件奖励`,
    state: goalState(now >= sub, gd.shenzhuangcollect.rewardData.includes(id)),
    now,
    target: sub,
    claim: () => CollectModel.ins().send3(id),
  }));
}

interface SuitStage {
  type: number;
  stage: Stage;
}

/** What a stage gives once its suit is switched on. */
class SuitStageRow extends skinned(ItemRenderer<SuitStage>, 'CollectionSuitRowSkin') {
  constructor() {
    super();
    onTap(this.btn_active, () => {
      const { type, stage } = this.data!;
      // The count is checked at the tap, since the button also shows for stages that lack pieces.
      // Too few give a message and send nothing.
      if (countOf(type) < stage.sub) ncm.err('未达到收集件数');
      else CollectModel.ins().send4(stage.id);
    });
  }

  protected override dataChanged(): void {
    if (!this.data) return;
    const { stage } = this.data;
    // A stage is active when its id is in this list; having enough pieces doesn't switch it on.
    const isActive = gd.shenzhuangcollect.activeAttrCfgArr.includes(stage.id);
    const state = isActive ? Html.str1('（已激活）', 4013) : Html.str1('（未激活）', 4012);
    this.txt_title.textFlow = Html.toEle(`激活${stage.sub}件装备${state}`);
    this.txt_gains.textFlow = Html.toEle(getAttr(stage.att));
    this.btn_active.visible = !isActive;
  }
}

/** A piece of the collection; grey until it is found. */
class PieceCell extends BagEquipRenderBg {
  protected override dataChanged(): void {
    super.dataChanged();
    // A cell without data, or without the noHave mark, counts as found and keeps its colours. The
    // mark is set in cells of the page.
    const isFound = !(this.data as { noHave?: boolean } | null)?.noHave;
    this.filters = isFound ? [] : [FilterUtil.FILTER_GRAY()];
    this.alpha = isFound ? 1 : 0.5;
  }
}

/** Collections of one style: the pieces that count as found, and what so many of them bring. */
export class CollectionPage extends skinned(UIBase<number>, 'CollectionPageSkin') {
  protected override subjects = () => [gd.shenzhuangcollect, gd.player, gd.kept];
  private readonly hero = new UIPlayerAnimation(this.grp_hero);

  protected override myCreated(): void {
    this.pieces.itemRenderer = PieceCell;
    this.suits.itemRenderer = SuitStageRow;
    this.types.onChoose(() => {
      // A stage number belongs to the type it was chosen in. Were it kept, draw would leave it as
      // it is and could show a claimed stage, or one that the new type lacks.
      this.stages.chosen = undefined;
      this.draw();
    });
    this.stages.onChoose(() => this.draw());
    this.check_cut.onChange((on) => {
      // The choice is stored and also applied at once, so the figure is cut without waiting for
      // refr.
      gd.kept.setSelectValue(CUT.record, CUT.field, on);
      this.grp_stand.clip = on;
    });
    onTap(this.btn_suit, () => void (this.grp_suits.visible = true));
    onTap(this.btn_close, () => void (this.grp_suits.visible = false));
    leavesFirst(this.grp_suits);
    tipOn(this.title, (place) => {
      // The stage is read when the tip is asked for, so the tip fits the present choice. Without a
      // stage or an item there is no tip.
      const { item } = this.stage ?? {};
      if (item) openCellTip(GridFactory.createItemGridVo(item, null, 1), place);
    });
    rules(this.btn_help, RULES);
  }

  override refr(): void {
    this.hero.init(gd.player, 1.44);
    // One stored value sets both the box and the clip, so the two agree whenever the page is
    // refreshed.
    this.check_cut.selected = this.grp_stand.clip = !!gd.kept.getSelectValue(CUT.record, CUT.field);
    this.grp_suits.visible = false;
  }

  /** Once the stage that shows is paid, the next one does. */
  override update(id: number): void {
    if (id !== CHANGED) return;
    // The reward still holds the claim from the last draw, while stageClaims gives fresh states.
    // The objects differ, so the key tells which stage it is.
    const paid = stageClaims(this.types.chosen ?? 0).find(({ key }) => key === this.reward.data?.key);
    if (paid?.state !== 'claimed') return;
    if (justTaken(paid)) flyToBag(paid.reward, this.reward);
    this.stages.chosen = undefined;
  }

  private get types_(): number[] {
    const style = this.opd.data ?? 1;
    // A type's style is that of its first stage, so the stages of one type must share it. A type
    // without stages matches no style and is left out.
    return Object.keys(cm.shenzhuangcollect)
      .map(Number)
      .filter((type) => stagesOf(type)[0]?.style === style);
  }

  private get stage(): Stage | undefined {
    // Stages are chosen by numbers from 1, so stage 3 is at index 2. The result is undefined when
    // the type has no such stage.
    return stagesOf(this.types.chosen ?? 0)[(this.stages.chosen ?? 1) - 1];
  }

  protected override draw(): void {
    const types = this.types_;
    const hasMore = (type: number): boolean => stageClaims(type).some(({ state }) => state !== 'claimed');
    // A choice once made stays. Otherwise the first type with an unclaimed stage is taken, and
    // when all are claimed, the first type.
    this.types.chosen ??= types.find(hasMore) ?? types[0];
    this.types.show(
      types.map((key) => {
        const dot = stageClaims(key).some(({ state }) => state === 'ready');
        return { key, name: stagesOf(key)[0]?.suitName ?? '', dot };
      }),
    );
    const type = this.types.chosen ?? 0;
    this.pieces.show(this.cells(type));
    this.drawStages(type);
    const { isShowSuit } = gd.shenzhuangcollect;
    this.btn_suit.visible = isShowSuit;
    this.txt_suit.text = `${SectionToChinese(type)}阶`;
    this.suits.show(stagesOf(type).map((stage): SuitStage => ({ type, stage })));
  }

  private cells(type: number): GridData[] {
    const found = gd.shenzhuangcollect.getCollectitemSubList(type);
    return Object.entries(cm.shenzhuangcollectitem[type] ?? {}).flatMap(([piece, rows]) => {
      // Object.entries gives keys as text, so the piece must become a number before it is looked
      // for among the found ones.
      const has = found.includes(Number(piece));
      const cell = GridFactory.createItemGridVo(rows?.[0]?.itemid ?? 0, null, 1);
      return [Object.assign(cell, { showeff: has, noHave: !has })];
    });
  }

  private drawStages(type: number): void {
    const claims = stageClaims(type);
    const first = claims.findIndex(({ state }) => state !== 'claimed');
    // With the first two stages claimed, first is 2 and stage 3 is chosen. When all four are
    // claimed, first is -1 and the last, 4, is chosen. A type without stages gives 0, for which
    // the reward below becomes null.
    this.stages.chosen ??= first < 0 ? claims.length : first + 1;
    this.stages.show(
      claims.map(({ target, state }, i) => ({ key: i + 1, name: `${target}件`, dot: state === 'ready' })),
    );
    const now = countOf(type);
    const total = stagesOf(type)[0]?.total ?? 1;
    this.bar.maximum = total;
    // The bar stops at the total, while the label gives the true count even beyond it.
    this.bar.value = Math.min(now, total);
    this.bar.labelFunction = () => `${now} / ${total}`;
    this.reward.data = claims[(this.stages.chosen ?? 1) - 1] ?? null;
    // The numbers are an offset and a scale for the title. Missing ones leave it at 76, 130 in
    // full size, and a scale of 0 counts as 1.
    const [x = 0, y = 0, scale = 1] = numbers(this.stage?.xys);
    this.title.effect = cm.title[this.stage?.title ?? 0]?.specially ?? 0;
    this.title.position.set(76 + x, 130 + y);
    this.title.scale.set(scale || 1);
    this.txt_wreath.text = cm.title[this.stage?.title ?? 0]?.name ?? '';
    // The distance to the wreath shrinks with the title. With offset 10, 20 and scale 0.5 the
    // title is at 86, 150 and the wreath at 150 - 49 = 101.
    this.txt_wreath.position.set(76 + x, 130 + y - WREATH * (scale || 1));
  }
}
