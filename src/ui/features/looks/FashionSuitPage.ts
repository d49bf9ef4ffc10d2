/*
 * Shows suits of looks, where the list chooses a suit by its sort and the row of parts chooses a
 * look within it. partsOf gathers the config rows of a suit by look, and the list lines, the
 * parts, the step and the hero are all derived from that. A part not yet owned is activated by
 * using its item from the bag, while an owned one is raised through TitleModel. The draw order
 * matters: the suit is settled first, then the parts, and then the base page.
 */
import { ItemColumn } from '#config/rows/item';
import type { RowOf } from '#config/tables';
import { checkCondition } from '#logic/conditions/check';
import { GridFactory } from '#logic/items/GridFactory';
import { Html } from '#logic/Html';
import { inOrder } from '#logic/rows';
import { SuitUtil } from '#logic/gear/SuitUtil';
import { getNewAttr } from '#logic/text/attributeText';
import { itemCounts } from '#logic/text/items';
import { TitleModel } from '#net/models/TitleModel';
import { skinned } from '#platform/ui/skin/skinned';
import { onTap } from '#platform/ui/touch';
import { cm, gd, TipsManager } from '#registry';
import { UIPlayerAnimation } from '#ui/framework/previews/UIPlayerAnimation';
import { tipOn } from '#ui/framework/tipOn';
import { type Choice, ChoiceTab } from '#ui/units/common/ChoiceTabs';
import { rules } from '#ui/units/common/rules';
import type { Gains, Step } from '#ui/units/growth/Gains';
import { type GrowthLine, GrowthPage } from '#ui/units/growth/GrowthPage';
import { changeLook, isWorn, type Look } from './kinds';

type Row = NonNullable<NonNullable<NonNullable<RowOf<'fashionSuit'>>[number]>[number]>;

const RULES = 2828;

const isOwned = (look: number): boolean => !!gd.fame.titleDic[look];
/**
 * A look that isn't owned has level 0, so finding its present row needs a config row of level 0.
 */
const levelOf = (look: number): number => gd.fame.titleDic[look]?.level ?? 0;
/** The item that brings a look. */
const itemOf = (look: number): number => cm.title[look]?.itemsId ?? 0;
const itemName = (look: number): string => cm.item[itemOf(look)]?.[ItemColumn.name2] ?? '';

/** The rows of a suit by look and level. Those whose condition fails don't count. */
function partsOf(sort: number): Map<number, Row[]> {
  const rows = inOrder(cm.fashionSuit)
    .flatMap((looks) => inOrder(looks).flatMap((levels) => inOrder(levels)))
    .filter((row) => row.sort === sort && checkCondition(row.condition));
  const parts = new Map<number, Row[]>();
  // A look joins the map at its first row and later rows are added behind, so both looks and
  // levels keep the config's order.
  for (const row of rows) parts.set(row.titleId, [...(parts.get(row.titleId) ?? []), row]);
  return parts;
}

/** All that a part gives at a level: as a look, and for the suit. */
function gainsAt({ titleId, attribute, desc }: Row): Gains {
  // The look's describe goes before its attribute. The row's desc is added when the row has no
  // attribute of its own.
  const look = cm.title[titleId];
  const all = getNewAttr([look?.describe || look?.attribute, attribute]);
  return { attribute: all, ...(!attribute && { extra: desc }) };
}

/** What the next level of a part lacks; empty when nothing does. */
export function lacking(need: string | undefined): string {
  // Needing 10 of an item with 7 in the bag gives 还需要3个 and its name. When several items fall
  // short, the first one is named.
  const short = itemCounts(need).find(({ itemId, count }) => gd.bag.getCount(itemId, true) < count);
  if (!short) return '';
  const missing = short.count - gd.bag.getCount(short.itemId, true);
  return `还需要${missing}个${cm.item[short.itemId]?.[ItemColumn.name2] ?? ''}`;
}

/**
 * An owned part needs a price that the bag can pay; an empty need means no further level. A part
 * not owned needs its item in the bag.
 */
const canRaise = (row: Row | undefined): boolean =>
  !!row &&
  (isOwned(row.titleId) ? !!row.need && !lacking(row.need) : gd.bag.getCount(itemOf(row.titleId)) > 0);

/** A part of the suit: its stars, and the button that puts it on. */
class PartCell extends skinned(ChoiceTab, 'SuitPartSkin') {
  constructor() {
    super();
    onTap(this.btn_wear, () => {
      // The look is read at the tap, because the constructor runs before the cell has any data.
      const look = cm.title[this.data?.key ?? 0];
      if (look) changeLook(look);
    });
  }

  protected override dataChanged(): void {
    super.dataChanged();
    const look = cm.title[(this.data as Choice).key];
    if (!look) return;
    const owned = isOwned(look.id);
    this.item.data = look.itemsId ? GridFactory.createItemGridVo(look.itemsId, null, 1) : null;
    this.item.alpha = owned ? 1 : 0.4;
    this.stars.visible = owned;
    this.stars.show(levelOf(look.id));
    this.txt_state.visible = !owned;
    this.txt_state.text = gd.bag.getCount(look.itemsId) > 0 ? '未激活' : '未获得';
    this.btn_wear.visible = owned;
    this.btn_wear.label = isWorn(look) ? '卸下' : '穿戴';
  }
}

/** Suits of looks: each part is activated by its item and raised level by level; several parts give more. */
export class FashionSuitPage extends skinned(GrowthPage, 'FashionSuitPageSkin') {
  protected override subjects = () => [gd.fame, gd.zuoqi, gd.bag];
  private readonly hero = new UIPlayerAnimation(this.grp_hero);
  /**
   * The weapon and cloth last put on the hero, joined by #. drawKey compares against it, so
   * redrawing the same suit doesn't dress him again.
   */
  private worn = '';

  /**
   * Suits without a single row whose condition holds are left out. The Set drops repeated sorts
   * and keeps the ascending order.
   */
  protected override keys = () => [
    ...new Set(
      inOrder(cm.fashionSuit)
        .flatMap((looks) => inOrder(looks).flatMap((levels) => inOrder(levels)))
        .filter(({ condition }) => checkCondition(condition))
        .map(({ sort }) => sort)
        .toSorted((a, b) => a - b),
    ),
  ];

  protected override myCreated(): void {
    super.myCreated();
    this.parts.itemRenderer = PartCell;
    this.parts.onChoose(() => this.draw());
    rules(this.btn_help, RULES);
    tipOn(this.btn_tiers, ({ xx, yy, x }) =>
      TipsManager.Instance.showTips(0, { text: this.tierText(), xx, yy }, 3, x),
    );
  }

  private get part(): Row[] | undefined {
    return partsOf(this.chosen ?? 0).get(this.parts.chosen ?? 0);
  }

  protected override lineOf(sort: number): GrowthLine {
    const parts = [...partsOf(sort).values()];
    // Name, item and suitId of the line come from the first row of the first part, so the rows of
    // one sort are taken to agree on the suit.
    const first = parts[0]?.[0];
    const owned = SuitUtil.isTitleSuitInfo(first?.suitId ?? 0) > 0;
    return {
      name: first?.suitName ?? '',
      level: owned ? '已拥有' : '未激活',
      item: itemOf(first?.titleId ?? 0) || undefined,
      faint: !owned,
      dot: parts.some((levels) => canRaise(levels.find(({ level, titleId }) => level === levelOf(titleId)))),
    };
  }

  protected override draw(): void {
    // A choice once made stays. Otherwise the first suit with something to raise is taken, or else
    // the first of all.
    const suits = this.keys();
    // The parts are drawn before the list, which would choose by itself.
    this.list.chosen ??= suits.find((sort) => this.lineOf(sort).dot) ?? suits[0];
    const parts = partsOf(this.chosen ?? 0);
    this.parts.show(
      [...parts]
        .toSorted(([, a], [, b]) => (a[0]?.part ?? 0) - (b[0]?.part ?? 0))
        .map(([key, levels]) => {
          // The dot is judged by the row of the part's present level, since that row holds the
          // price of the next one.
          const row = levels.find(({ level }) => level === levelOf(key));
          return { key, name: cm.title[key]?.name ?? '', dot: canRaise(row) };
        }),
    );
    // stepOf reads the chosen part, so the parts must be filled before the base page draws.
    super.draw();
  }

  protected override stepOf(): Step | undefined {
    const look = this.parts.chosen ?? 0;
    const now = this.part?.find(({ level }) => level === levelOf(look));
    if (!now) return undefined;
    const owned = isOwned(look);
    // A row without need is the last level. At level 2 with a need, the row of level 3 is looked
    // for.
    const next = now.need ? this.part?.find(({ level }) => level === now.level + 1) : undefined;
    // A part not owned shows no present gains, and its price is one piece of its item, written
    // like 500#1.
    return {
      about: look,
      now: owned ? gainsAt(now) : undefined,
      next: next && gainsAt(next),
      deal: {
        caption: owned ? '升级' : '激活',
        price: owned ? now.need : `${itemOf(look)}#1`,
        lack: owned ? lacking(now.need) : `未获得${itemName(look)}`,
        run: () => (owned ? TitleModel.ins().send11(look) : activate(look)),
      },
    };
  }

  protected override drawKey(sort: number): void {
    const parts = [...partsOf(sort)];
    // Part 1 dresses the hero's weapon and part 2 his cloth. A suit that lacks one of them gives 0
    // for it.
    const lookAt = (place: number): Look | undefined =>
      cm.title[parts.find(([, levels]) => levels[0]?.part === place)?.[0] ?? 0];
    const [weaponId = 0, fashionId = 0] = [lookAt(1)?.id, lookAt(2)?.id];
    this.txt_name.text = parts[0]?.[1][0]?.suitName ?? '';
    if (this.worn === `${weaponId}#${fashionId}`) return;
    this.worn = `${weaponId}#${fashionId}`;
    this.hero.wear({ sex: gd.player.sex, weaponId, fashionId }, 1.2);
  }

  private tierText(): string {
    const group = this.part?.[0]?.suitId ?? 0;
    const owned = SuitUtil.isTitleSuitInfo(group);
    return inOrder(cm.equipsuit)
      .filter((tier) => tier.group === group)
      .map(({ num, desc }) => {
        // With 3 parts owned, a tier of 2 reads (2/2) as reached and a tier of 5 reads (3/5) as
        // not reached.
        const isReached = owned >= num;
        const count = Html.str1(`(${Math.min(owned, num)}/${num})`, isReached ? 4013 : 4012);
        return `${Html.str1(`激活${num}件套装`, 4004)}${count}\n${Html.str1(desc, isReached ? 4013 : 40071)}`;
      })
      .join('\n');
  }
}

/** Uses the first item in the bag that brings the look. */
function activate(look: number): void {
  // Nothing happens when the bag doesn't hold the item.
  const item = gd.bag.itemList.find(({ itemId }) => itemId === itemOf(look));
  if (item) gd.using.useItem(item);
}
