/*
 * Draws one tab of recipes as groups with folding sub-groups, shows the chosen recipe with its
 * needs, products, odds and price, and sends the order to make it. `draw` settles the group and
 * the fold first, because `recipe` is read from the chosen fold, and then `drawRecipe` fills the
 * panel. The button runs `make`, `makeOf` and `send`; a question may stop them on the way, and its
 * callback then carries on from there. Results come back through `update`, which plays the effect
 * and keeps the product in `made` until `offerGear` takes it.
 */
import type { Recipe } from '#data/bag/recipeParts';
import { Notif } from '#data/Notif';
import { BoxUtil } from '#logic/items/BoxUtil';
import { checkCostItems, checkCostItems3 } from '#logic/items/costs';
import { Html } from '#logic/Html';
import { nameOf } from '#logic/items';
import { Lang } from '#logic/Lang';
import { quickGetItem } from '#logic/items/quickGet';
import { type ItemCount, itemCounts } from '#logic/text/items';
import { numberAt } from '#logic/text/joined';
import { CompoundModel } from '#net/models/CompoundModel';
import { skinned } from '#platform/ui/skin/skinned';
import { onTap } from '#platform/ui/touch';
import { AlertDialog, cm, gd, ncm, uim } from '#registry';
import { BagEquipRender } from '#ui/framework/cells/BagEquipRender';
import { UIBase } from '#ui/framework/UIBase';
import { UIData } from '#ui/framework/UIData';
import { offerGear } from '../bag/notices/offerGear';
import { flyToBag } from '#ui/units/common/flyToBag';
import { rules } from '#ui/units/common/rules';
import { StockRow } from '#ui/units/common/StockRow';
import { partWith } from '#ui/units/picks/partWith';
import { type Need, needOf } from '#ui/units/recipes/NeedCell';
import { AccessRow, waysOf } from './AccessRow';
import { askWorn, isCoin, isSkilledIn, priceOf, raisedAmong, usesSouls, wornAmong } from './materials';
import { quickPlan } from './quickPlan';
import { type Group, groupsOn, nextBarrier, takesApart, titleOf } from './recipes';

/**
 * A window and an alert, by id: the first makes many at once, the second is the question for
 * recipes that bring no alert of their own.
 */
const [BATCH, ASKS] = [634, 184];
const QUICK_RULES = 2636;
/** What the skilled read. */
const SKILLED = 3318;
/**
 * Chances are counted in ten-thousandths, so this is 100%. A recipe whose `probability` lies above
 * it shows no rate and has no box to tick.
 */
const SURE = 10_000;
/** The hero's buffs have changed: his hands may be skilled now. */
const BUFFS = 270;

/** Recipes of a tab in groups, and the chosen one over its cauldron. */
export class BagPopCompound extends skinned(UIBase<number>, 'BagPopCompoundSkin') {
  /** The recipe that was drawn last: with another one the plan starts anew. */
  private shown = 0;
  /**
   * Whether the list of the quick plan is open. It closes when another recipe is drawn, so a
   * confirmation can't carry over to a recipe the player hasn't looked at.
   */
  private planned = false;
  /** What was made, until the bag has it. */
  private made = '';
  /** The group and the sub-group that a link asks for. */
  private asked: number[] = [];

  protected override subjects = () => [
    gd.recycling,
    gd.crafting,
    gd.worn,
    gd.bag,
    gd.player,
    gd.countData,
    gd.skill,
    gd.insure,
    gd.task,
  ];

  protected override myCreated(): void {
    this.groups.onChoose(() => this.draw());
    this.folds.onChoose(() => this.draw());
    this.ways.itemRenderer = AccessRow;
    this.sure.itemRenderer = StockRow;
    this.list_select.itemRenderer = BagEquipRender;
    rules(this.btn_help, QUICK_RULES);
    // From here on the tick is the player's own: `compoundSelect` is set, and `isSure` no longer
    // goes by what he can pay.
    this.check_success.onChange((on) => {
      gd.crafting.compoundSelect = on;
      this.draw();
    });
    this.btn_quick.onChange((on) => {
      gd.crafting.quickCompoundBoo = on;
      this.plan(false);
    });
    onTap(this.btn_qx, () => this.plan(false));
    // The plan is closed after the order is sent, so a second order needs the list to be opened
    // again through the main button.
    onTap(this.btn_qd, () => {
      const { recipe } = this;
      if (recipe) CompoundModel.ins().send12(recipe.id);
      this.plan(false);
    });
  }

  override refr(): void {
    CompoundModel.ins().send20();
    this.bindSubject(gd.arpgInst);
    // The first argument is skipped; the next two are the keys of a group and a sub-group. They
    // wait here until the next `draw` uses them up.
    this.asked = this.opd.args.slice(1).map(Number);
  }

  protected groupsOf(): Group[] {
    return groupsOn(this.opd.data ?? 0);
  }

  /** Whether a dot asks for a recipe. */
  protected hint(recipe: Recipe): boolean {
    return gd.crafting.checkCompoundInGroup(recipe);
  }

  /** The chosen recipe. */
  private get recipe(): Recipe | undefined {
    return cm.compound_id[this.folds.chosen ?? 0];
  }

  private plan(open: boolean): void {
    this.planned = open;
    this.draw();
  }

  protected override draw(): void {
    const groups = this.groupsOf();
    // `splice` empties the list while reading it, so the link steers one draw. Were it kept, each
    // later redraw would throw the player back to the group of the link.
    const [group, sub] = this.asked.splice(0);
    if (groups.some(({ key }) => key === group)) this.groups.chosen = group;
    this.groups.show(groups);
    this.currentState = groups.length > 1 ? 'several' : 'lone';
    const shown = groups.find(({ key }) => key === this.groups.chosen);
    const subs = shown?.subs ?? [];
    // Each group numbers its sub-groups anew.
    const keyOf = (of: number): number => (shown?.key ?? 0) * 1000 + of;
    // Keys must differ between groups, or a fold opened in one would count as open in another.
    // Sub-group 3 of group 2 gets the key 2003.
    const folds = subs.map((one) => ({
      ...one,
      key: keyOf(one.key),
      entries: one.recipes.map((recipe) => ({
        key: recipe.id,
        name: titleOf(recipe),
        dot: this.hint(recipe),
      })),
    }));
    const named = subs.find(({ key }) => key === sub);
    this.folds.showFolds(folds, named && keyOf(named.key));
    // Read only now: the getter looks up the chosen fold, which `showFolds` has just had the
    // chance to change.
    const { recipe } = this;
    this.panel.visible = this.grp_more.visible = !!recipe;
    this.txt_none.visible = !recipe;
    if (!recipe) this.txt_none.text = nextBarrier(this.opd.data ?? 0) || '没有可以合成的东西';
    if (recipe) this.drawRecipe(recipe);
  }

  private drawRecipe(recipe: Recipe): void {
    if (recipe.id !== this.shown) this.planned = false;
    this.shown = recipe.id;
    const materials = itemCounts(recipe.itemid1);
    // Money is left out of the needs because the button shows it as the price.
    const goods = materials.filter((one) => !isCoin(one));
    const apart = takesApart(recipe);
    const products: Need[] = (apart ? BoxUtil.getItemOrBox : BoxUtil.getItem)(recipe.product).map((item) => ({
      item,
    }));
    this.panel.show({
      name: titleOf(recipe),
      needs: goods.map((one) => needOf(one)),
      gives: products,
      text: this.notesOf(recipe),
      deal: {
        caption: apart ? '分 解' : '合 成',
        price: priceOf(materials, isSkilledIn(recipe)),
        dot: this.hint(recipe),
        run: () => this.make(recipe),
      },
    });
    this.drawSure(recipe);
    this.drawQuick(recipe);
    const ways = waysOf(recipe.access);
    this.ways.show(ways);
  }

  /** Chances, what failures do to them, how often it can still be made, and what the skilled save. */
  private notesOf(recipe: Recipe): string {
    const { id, probability, probabilityUp, itemSave, time } = recipe;
    // The last entry for this recipe counts; without one nothing is added.
    const extra = gd.crafting.extraProbabilityArr.findLast((one) => one?.key === id)?.value ?? 0;
    // With a probability of 8550 and 300 extra, 8850 / 100 is rounded down to 88%. The sum is
    // capped first, so 9900 and 300 give 100% and not 102%.
    const rate = Math.floor(Math.min(probability + extra, SURE) / 100);
    const more = Html.str(`${Math.floor(probabilityUp / 100)}%`, Html.New101);
    // Notes that don't apply come out as false, 0 or undefined and are dropped before joining, so
    // no gaps remain between the others.
    const notes = [
      probability <= SURE && `成功率：${rate}%`,
      probabilityUp && `每次失败成功几率+${more}`,
      itemSave && '失败不损失材料',
      time && `还能合成${time - gd.countData.getCount(id)}次`,
      isSkilledIn(recipe) && Lang.getId(SKILLED),
    ];
    return notes.filter(Boolean).join('　');
  }

  private hasSure = ({ probability, baiFenbai }: Recipe): boolean => probability <= SURE && baiFenbai !== '';

  /**
   * Shows the first item of `baiFenbai`. The box takes its tick from `isSure`, so what the player
   * sees is what `send` will pass on.
   */
  private drawSure(recipe: Recipe): void {
    const sure = itemCounts(recipe.baiFenbai)[0];
    this.gp_bai.visible = this.hasSure(recipe);
    this.check_success.selected = this.isSure;
    this.sure.show(sure ? [sure] : []);
  }

  /**
   * Without a plan the whole block is hidden, and `makeOf` reads that visibility to decide whether
   * the quick way is open. With a count of 0 the same list names what is missing; then the confirm
   * button goes, and the other one turns from cancel into OK.
   */
  private drawQuick(recipe: Recipe): void {
    const plan = quickPlan(recipe.id);
    this.grp_quick.visible = !!plan;
    this.btn_quick.selected = gd.crafting.quickCompoundBoo;
    this.grp_select.visible = !!plan && this.planned;
    if (!plan) return;
    const name = Html.str(nameOf(numberAt(recipe.product, 0)), Html.New106);
    this.txt_num.textFlow = Html.toEle(`可合成${Html.str(plan.count, Html.New101)}个`);
    this.txt_tip.textFlow = Html.toEle(plan.count > 0 ? `确认合成${name}？` : `合成${name}还缺少以下材料`);
    // Each item of the plan must resolve to at least one entry, as the first is taken unchecked.
    this.list_select.show(plan.items.map((item) => BoxUtil.getItem(`${item.itemId}#${item.count}`)[0]!));
    this.btn_qd.visible = plan.count > 0;
    this.btn_qx.label = plan.count > 0 ? '取 消' : '确 定';
  }

  /** Until the player has ticked it himself, it counts only for who can pay it. */
  private get isSure(): boolean {
    const { recipe } = this;
    if (!recipe || !this.hasSure(recipe)) return false;
    // A tick that was taken away is `false` and stays so; `??` falls back to the means of the
    // player only while nothing is set.
    return gd.crafting.compoundSelect ?? checkCostItems(recipe.baiFenbai, true);
  }

  /** False: the player is asked or shown something first. */
  private make(recipe: Recipe): boolean {
    // Asks about raised pieces first, and hands `makeOf` over as the step to run once the player
    // agrees. If a material is lacking, that question is skipped.
    const materials = itemCounts(recipe.itemid1);
    const raised = this.lackOf(recipe) ? [] : raisedAmong(materials, !takesApart(recipe));
    const verb = takesApart(recipe) ? '分解' : '合成';
    return raised.length > 0
      ? partWith(raised, verb, () => this.makeOf(recipe, materials))
      : this.makeOf(recipe, materials);
  }

  /**
   * The first branch that fits wins: quick plan, worn gear, batch window, confirmation, souls,
   * shortage, and otherwise the order goes out. The result is true only when `send` has sent
   * something at once; false means that a window, a question or a message took over.
   */
  private makeOf(recipe: Recipe, materials: readonly ItemCount[]): boolean {
    const worn = takesApart(recipe) || this.lackOf(recipe) ? undefined : wornAmong(materials);
    if (this.grp_quick.visible && gd.crafting.quickCompoundBoo) this.plan(true);
    else if (worn) {
      // Agreeing here leads straight to the souls or to sending; the batch window and the
      // confirmation are not reached on this path.
      askWorn(titleOf(recipe), worn, () => {
        if (usesSouls(materials)) this.askSouls(recipe);
        else this.send(recipe);
      });
    } else if (recipe.prompt2) {
      // The batch window is worth opening only if each material suffices for two rounds. With 3
      // needed, 6 held opens it, while 5 held sends a single order.
      const isMany = materials.every(({ itemId, count }) => gd.bag.getCount(itemId, true) >= 2 * count);
      if (!isMany) return this.send(recipe);
      uim.show(BATCH, new UIData(recipe));
    } else if (recipe.prompt1 && gd.crafting.comPound && !this.lackOf(recipe)) this.ask(recipe);
    else if (usesSouls(materials)) this.askSouls(recipe);
    else if (recipe.type3 && !checkCostItems3(recipe.itemid1)) {
      // Recipes with `type3` are stopped here when materials are short. Others are sent all the
      // same, and `send` then shows what is lacking.
      ncm.err('您准备的材料不足！');
      this.showLack(recipe);
    } else return this.send(recipe);
    return false;
  }

  private askSouls(recipe: Recipe): void {
    // Checked before asking, so that the player doesn't agree to something that `send` would turn
    // down.
    if (this.lacksSure(recipe)) return;
    const run = (answer: number) => answer === AlertDialog.AGREE && this.send(recipe);
    AlertDialog.showAlert('装备有附魂,合成后将返回至背包', '', ['取消', '确定'], { run });
  }

  /** With the box ticked the player is asked no more, whatever he answers. */
  private ask(recipe: Recipe): void {
    const answered = (answer: number): void => {
      const { AGREE, AGREE_SELECT, CANCEL_SELECT } = AlertDialog;
      if (answer === AGREE_SELECT || answer === CANCEL_SELECT) gd.crafting.comPound = false;
      if (answer === AGREE || answer === AGREE_SELECT) this.send(recipe);
    };
    // A `prompt1` of 1 means the common question; a greater number is itself the id of the alert
    // to show.
    const alert = recipe.prompt1 > 1 ? recipe.prompt1 : ASKS;
    AlertDialog.showAlertById(alert, { run: answered }, [titleOf(recipe)], true, true, true);
  }

  /** What makes sure of it is ticked, but not held: the player sees where to get it. */
  private lacksSure(recipe: Recipe): boolean {
    // The default tick of `isSure` already implies that the cost is covered, so this goes on only
    // for a tick the player set himself.
    if (!this.isSure || checkCostItems(recipe.baiFenbai, true)) return false;
    quickGetItem(itemCounts(recipe.baiFenbai)[0]?.itemId ?? 0);
    return true;
  }

  private send(recipe: Recipe): boolean {
    if (this.lacksSure(recipe)) return false;
    // What is sent is taken at once.
    const lack = this.lackOf(recipe);
    // One piece is ordered; the last argument is 1 when the box is ticked and 0 when it isn't.
    CompoundModel.ins().send3(recipe.id, 1, Number(this.isSure));
    if (lack) this.showLack(recipe);
    return true;
  }

  /** The first material besides money of which there isn't enough. */
  private lackOf({ itemid1 }: Recipe): ItemCount | undefined {
    // Missing money is not found here, so callers must not take an empty result as proof that the
    // price can be paid.
    const goods = itemCounts(itemid1).filter((one) => !isCoin(one));
    return goods.find((one) => (needOf(one).held ?? 0) < one.count);
  }

  private showLack(recipe: Recipe): void {
    const lack = this.lackOf(recipe);
    if (lack && gd.using.hasSource(lack.itemId)) gd.using.showLack(lack.itemId);
  }

  override update(id: number, data?: unknown): void {
    if (id === BUFFS) this.redraw();
    if (id === Notif.BAG) this.offerMade();
    if (id !== Notif.CRAFTED) return;
    const { configId, succedCound } = data as { configId: number; succedCound: number };
    const recipe = cm.compound_id[configId];
    // A reply for a recipe that is no longer on display is passed over: its effect would play over
    // the wrong cauldron.
    if (!recipe || recipe.id !== this.shown) return;
    if (succedCound <= 0) return this.panel.tell('fail/hecheng');
    this.panel.tell(takesApart(recipe) ? 'succeed/fenjie' : 'succeed/hecheng');
    flyToBag(recipe.product, this.panel.gives);
    this.made = recipe.product;
    // The bag may have been updated before this reply or may follow it, so the offer is tried now
    // and again with each notice of the bag.
    this.offerMade();
  }

  private offerMade(): void {
    // `made` is cleared only once the offer succeeds; until then the next change of the bag tries
    // again.
    if (this.made && offerGear(this.made)) this.made = '';
  }
}
