import { ItemColumn } from '#config/rows/item';
import type { RowOf } from '#config/tables';
import { inOrder } from '#logic/rows';
import { itemCounts } from '#logic/text/items';
import type { Reply } from '#net/defineModel';
import { StrangefireModel } from '#net/models/StrangefireModel';
import { cm, gd } from '#registry';
import { PopCommon } from '#ui/framework/PopCommon';
import { type Mix, MixPage } from '#ui/units/recipes/MixPage';
import { StrangeFireSyntheticPage } from './StrangeFireSyntheticPage';

const [COUNTS, TURNED] = [759, 760];
const PATIENCE = 10;
/** The fire of the first recipe has this grade, that of the next one is one better. */
const FIRST_GRADE = 5;
/** What crafting takes strange fires for. */
const FIRE_CRAFT = 9;

type Turn = RowOf<'yihuozhuanhuan'>;

/** The kinds of fires in the bag that a recipe takes. */
function firesFor({ id }: Turn): number[] {
  const isFire = (itemId: number): boolean => {
    const item = cm.item[itemId];
    return item?.[ItemColumn.craftKind] === FIRE_CRAFT && item[ItemColumn.grade] === FIRST_GRADE + id - 1;
  };
  return [...new Set(gd.bag.equipList.map(({ itemId }) => itemId))].filter(isFire);
}

/** A fire turns into another one of its grade. */
class StrangeFireTransformPage extends MixPage {
  protected readonly rulesText = 2827;
  protected readonly done = TURNED;
  protected override readonly words = { place: '放入异火', empty: '请先选择异火', make: '转 换' };
  protected override subjects = () => [gd.strangeFireData, gd.bag];
  private counts: Reply<typeof StrangefireModel, 7> = [];
  /** The fire that it shall become. */
  private target = 0;

  protected override myCreated(): void {
    super.myCreated();
    this.panel.gives.onItemTap(({ itemIndex }) => {
      this.target = itemIndex;
      this.draw();
    });
  }

  override refr(): void {
    super.refr();
    StrangefireModel.ins().send6();
  }

  protected recipes(): Mix[] {
    return inOrder(cm.yihuozhuanhuan).map((row) => {
      const left = PATIENCE - (this.counts.find((one) => one?.key === row.id)?.value ?? 0);
      const gives = itemCounts(row.itemCareer, '|');
      // What it turns into could go in as well.
      const fires = new Set([...firesFor(row), ...gives.map(({ itemId }) => itemId)]);
      return {
        key: row.id,
        name: row.name,
        places: [[...fires].map((itemId) => ({ itemId, count: 1 }))],
        fixed: [],
        price: row.itemid,
        gives,
        text:
          left <= 0
            ? '本次转换必得同级万字诀自选宝箱'
            : `成功转换${left}次后，下次合成必得同级万字诀自选宝箱`,
      };
    });
  }

  protected override draw(): void {
    super.draw();
    const [fire] = this.chosen;
    const gives = this.recipe?.gives ?? [];
    // A fire that becomes itself would be paid for in vain.
    if (!gives[this.target] || gives[this.target]?.itemId === fire)
      this.target = gives.findIndex(({ itemId }) => itemId !== fire);
    this.panel.gives.selectedIndex = this.target;
  }

  protected make({ key, gives }: Mix, [fire = 0]: readonly number[]): void {
    const target = gives[this.target]?.itemId;
    if (target) StrangefireModel.ins().send5(key, fire, target);
  }

  override update(id: number, data?: unknown): void {
    super.update(id);
    if (id === COUNTS) this.counts = data as Reply<typeof StrangefireModel, 7>;
    if (id === TURNED) this.empty();
  }
}

/** Strange fires are made and turned into others. */
export class StrangeFirePop extends PopCommon {
  override radioName = ['合成', '转换'];
  override pages = [StrangeFireSyntheticPage, StrangeFireTransformPage];
  // Turning a fire gives another one, which could be turned again: that is no advice.
  override tabDots = { 0: () => gd.makingDots.strangeFireSyntheticHint() };
  protected override subjects = () => [gd.upgrades, gd.strangeFireData, gd.bag];
}
