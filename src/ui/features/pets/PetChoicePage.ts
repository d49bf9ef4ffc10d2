/*
 * Lets the player choose a pet from a list of kinds, or swap the present pet for another. Each
 * kind is shown through its row at the level of the pet held, so figure, gains and price agree
 * with what a swap would give. Without a pet the deal sends a choice, otherwise a change, and both
 * go through a confirmation first.
 */
import { ItemColumn } from '#config/rows/item';
import type { RowOf } from '#config/tables';
import { onAgree } from '#logic/onAgree';
import { inOrder } from '#logic/rows';
import { itemCount } from '#logic/text/items';
import { ChongwuModel } from '#net/models/ChongwuModel';
import { skinned } from '#platform/ui/skin/skinned';
import { cm, gd, ncm } from '#registry';
import { AlertDialog } from '#ui/framework/alerts/AlertDialog';
import { headOf } from '#ui/units/bosses/BossRow';
import { canPay } from '#ui/units/common/Act';
import { type Figure, FigurePage } from '#ui/units/growth/FigurePage';
import type { Step } from '#ui/units/growth/Gains';
import type { GrowthLine } from '#ui/units/growth/GrowthPage';

const KINDS = [2000, 3000, 4000];
const [CHOOSE, CHANGE] = [204, 205];

/**
 * Undefined when cfgId has no row; rowOf then looks for rows of level 0.
 */
const held = (): RowOf<'chongWu'> | undefined => cm.chongWu[gd.chongWu.cfgId];

/** A kind at the level of the pet that the hero has. */
const rowOf = (kind: number): RowOf<'chongWu'> | undefined =>
  inOrder(cm.chongWu).find(({ type, level }) => type === kind && level === (held()?.level ?? 0));

/** The head of the beast that a pet is. */
const portraitOf = (model: number | undefined): string =>
  headOf(Object.values(cm.monster).find((beast) => beast?.model === model)?.id ?? 0);

/** A hero chooses one pet of three, and may change it for another. */
export class PetChoicePage extends skinned(FigurePage, 'PetChoicePageSkin') {
  protected override subjects = () => [gd.chongWu, gd.bag];
  /**
   * The kind number doubles as a row id here, and a kind without such a row is left out of the
   * list.
   */
  protected override keys = () => KINDS.filter((kind) => cm.chongWu[kind]);

  override refr(): void {
    this.list.chosen = held()?.type;
  }

  protected override lineOf(kind: number): GrowthLine {
    const row = rowOf(kind);
    const level = held()?.type === kind ? `${row?.level}级` : '';
    return { name: row?.name ?? '', level, icon: portraitOf(row?.model), dot: gd.chongWu.getSelectHit() };
  }

  protected override stepOf(kind: number): Step | undefined {
    const row = rowOf(kind);
    if (!row) return undefined;
    const isOwn = held()?.type === kind;
    const gains = { attribute: row.attr };
    const { itemId = 0, count = 0 } = itemCount(row.cost) ?? {};
    // Returns false in either case, because the request goes out later, and only if the player
    // agrees.
    const ask = (alert: number, args: unknown[], send: () => void) => {
      // Nobody is asked to spend what he hasn't got.
      if (canPay(row.cost)) AlertDialog.showAlertById(alert, onAgree(send), args);
      return false;
    };
    const choose = () => ask(CHOOSE, [count], () => ChongwuModel.ins().send3(row.id));
    const change = () => {
      // The pet already held is refused with a message before any question. For another kind the
      // row already has the present level, so its id is the one to send.
      if (!isOwn) return ask(CHANGE, [count, row.name], () => ChongwuModel.ins().send4(row.id));
      ncm.err('已拥有该宠物');
      return false;
    };
    // For the pet held, the gains stand under now and next stays blank; for another kind they
    // stand under next, as what it would bring.
    return {
      ...(isOwn ? { now: gains, next: { title: '' } } : { next: { title: '宠物属性', ...gains } }),
      note: held() ? `更换消耗：${cm.item[itemId]?.[ItemColumn.name2] ?? ''}*${count}，等级不变` : undefined,
      deal: held()
        ? { caption: '更换宠物', price: row.cost, dot: false, run: change }
        : { caption: '选择宠物', price: row.cost, run: choose },
    };
  }

  protected override figureOf(kind: number): Figure {
    const row = rowOf(kind);
    const stage = held()?.type === kind ? '已结缘' : undefined;
    // Faint only while a different pet is held; as long as there is none, no kind is drawn faint.
    return { name: row?.name ?? '', stage, model: row?.model, faint: !!held() && !stage };
  }
}
