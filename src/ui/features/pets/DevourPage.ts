/*
 * Lets the player feed materials from the bag to gain levels. HandPick holds the selection over
 * cloned bag items, ticks keeps in the settings which materials are picked by default, and drawKey
 * hands the panel the functions that total the selection and turn it into a request. The row of
 * the current level decides how much experience is needed and whether a further level exists.
 */
import type { BagItem } from '#data/bag/BagData';
import { HandPick } from '#logic/items/HandPick';
import { inOrder } from '#logic/rows';
import { sendSetting } from '#logic/settings';
import { MochongModel } from '#net/models/MochongModel';
import { skinned } from '#platform/ui/skin/skinned';
import { cm, gd } from '#registry';
import { cloneItem } from '#logic/gear/equipment';
import { rules } from '#ui/units/common/rules';
import type { Step } from '#ui/units/growth/Gains';
import { GrowthPage } from '#ui/units/growth/GrowthPage';
import type { Tick } from '#ui/units/picks/TickRow';

const RULES = 2833;
const CELLS = 48;
/** So many are told one by one; more as their sum. */
const FEW = 3;

/**
 * An item outside the material table is worth 0; 3 pieces of 50 experience each are worth 150.
 */
const expOf = ({ itemId, count }: Pick<BagItem, 'itemId' | 'count'>): number =>
  (cm.mochongtunshicailiao[itemId]?.exp ?? 0) * count;

const worthOf = (items: readonly Parameters<typeof expOf>[0][]): number =>
  items.reduce((sum, item) => sum + expOf(item), 0);

/** Boxes that pick all of a material. */
const ticks = (): Tick[] =>
  inOrder(cm.mochongtunshicailiao).map(({ itemId, name }) => ({
    name,
    on: !!gd.setting.getSetState(itemId),
    set: (on) => sendSetting(itemId, { state: on }),
  }));

/** The general devours what lies in the bag: the player picks it, and enough for a whole level goes at once. */
export class DevourPage extends skinned(GrowthPage, 'DevourPageSkin') {
  protected override subjects = () => [gd.mochong, gd.bag, gd.player, gd.setting];
  private readonly pick = new HandPick(
    () => gd.bag.itemList.filter(({ itemId }) => cm.mochongtunshicailiao[itemId]).map(cloneItem),
    ({ itemId }) => !!gd.setting.getSetState(itemId),
  );

  protected override myCreated(): void {
    super.myCreated();
    this.panel.cells = CELLS;
    rules(this.btn_rules, RULES);
  }

  /**
   * Without data the level counts as 0, so the row of level 0 is looked up.
   */
  private get row() {
    return inOrder(cm.mochongtunshi).find(({ level }) => level === (gd.mochong.data?.tunshiLv ?? 0));
  }

  protected override stepOf(): Step | undefined {
    const { row } = this;
    return row && { now: row, next: row.nextid ? cm.mochongtunshi[row.nextid] : undefined };
  }

  protected override drawKey(): void {
    const { row } = this;
    // A missing row counts as the top as well, and then neither ticks nor an action are offered.
    const isTop = !row?.nextid;
    const exp = gd.mochong.data?.exp.toNumber() ?? 0;
    const need = row?.costExp ?? 0;
    this.txt_name.text = row?.level ? `吞噬${row.level}级` : '尚未吞噬';
    this.img_devour.source = `devour_${row?.level ?? 0}`;
    this.bar.maximum = Math.max(need, 1);
    // The bar stops at need while the label keeps the true figure: 120 of 100 fills it and reads
    // 120/100.
    this.bar.value = isTop ? this.bar.maximum : Math.min(exp, need);
    this.bar.labelFunction = () => (isTop ? '已满级' : `${exp}/${need}`);
    this.panel.show({
      title: '吞噬材料',
      pick: this.pick,
      ...(!isTop && { ticks }),
      sum: (picked) => {
        if (isTop) return '';
        // With 20 held and 500 needed, picks worth 50 and 100 read 20+50+100/500; from four picks
        // on, their worth is joined into one number.
        const worth = picked.length > FEW ? [worthOf(picked)] : picked.map(expOf);
        return `经验 ${[exp, ...worth].join('+')}/${need}`;
      },
      act: (picked) => {
        if (isTop) return undefined;
        // An empty selection, or one worth less than need, yields a hint in place of run, so
        // nothing can be sent.
        const hint = picked.length === 0 ? '请先选择材料' : worthOf(picked) < need ? '经验值不足' : undefined;
        // Items without a lid drop out, because flatMap flattens the empty array away.
        const lids = picked.flatMap(({ lid }) => lid ?? []);
        return { caption: '吞 噬', ...(hint ? { hint } : { run: () => MochongModel.ins().send4(lids) }) };
      },
    });
  }
}
