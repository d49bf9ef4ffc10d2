import { ItemColumn } from '#config/rows/item';
import { CallBack3 } from '#logic/CallBack';
import { itemConditon } from '#logic/gear/equipment';
import type { ItemRow } from '#logic/items/GridData';
import { Html } from '#logic/Html';
import { nameOf, worn } from '#logic/items';
import { askBeforeLeaving } from '#logic/maps/leaving';
import { onAgree } from '#logic/onAgree';
import { itemCounts } from '#logic/text/items';
import { numberAt } from '#logic/text/joined';
import { BagModel } from '#net/models/BagModel';
import { Long } from '#platform/Long';
import { AlertDialog, cm, effects, emIns, gd, ncm, uim } from '#registry';
import type { UsingData } from './UsingData';

/** A use on its way to the server. */
export interface Use {
  count: number;
  itemId: number;
  clientParam: number;
  lid: Long;
  /** The random box's own window asks. */
  fromWindow: boolean;
}

type Prompt = (use: Use, row: ItemRow, bag: UsingData) => void;

/** The kind that leads into the vault. */
const BOOK = 2137;
/** The kind that gives an order, and its window. */
const [EDICT, ORDER] = [2131, 452];
const SCRAPS = 34;
const RANDOM_BOX = 798;
const EFFECT_LAYER = 2001;
const ROCKET = 211;
const WITH_EFFECT = [ROCKET, 230];

/** On a slow line the last one isn't asked for twice: neither by a second tap nor by what the game uses for the player. */
function send({ count, itemId, lid, clientParam }: Use): void {
  const { itemsInUse: asked } = gd.using;
  const before = asked.get(itemId) ?? 0;
  const takes = piecesOfOne(itemId);
  const left = Math.floor((gd.bag.getCount(itemId) - before) / takes);
  const some = before > 0 ? Math.min(count, left) : count;
  if (some <= 0) return;
  BagModel.ins().send4(some, itemId, lid, clientParam);
  asked.set(itemId, before + some * takes);
  gd.serv.beat(() => void asked.set(itemId, (asked.get(itemId) ?? 0) - some * takes));
}

/** Of scraps it takes so many for one use. */
function piecesOfOne(itemId: number): number {
  const row = cm.item[itemId];
  return row?.[ItemColumn.useKind] === SCRAPS ? numberAt(row[ItemColumn.useParam], 0) : 1;
}

const openWith =
  (windowId: number): Prompt =>
  ({ itemId, lid }) =>
    void uim.show(windowId, { data: { id: itemId, lid }, args: [] });

/** What a kind asks or opens before the use is sent. */
const prompts: Readonly<Record<number, Prompt>> = {
  51(use, row, bag) {
    if (!bag.luckWheelUseTip2) return send(use);
    const takes = itemCounts(row[ItemColumn.useParam], ';');
    const total = takes.reduce((sum, { count }) => sum + count, 0);
    const answer = new CallBack3((given) => {
      const { AGREE, AGREE_SELECT, CANCEL_SELECT, CLOSE_SELECT } = AlertDialog;
      if (given === CANCEL_SELECT || given === CLOSE_SELECT) bag.luckWheelUseTip2 = false;
      if (given === AGREE || given === AGREE_SELECT) send(use);
    });
    AlertDialog.showAlertById(144, answer, [Html.numToWan(total) + nameOf(takes[0]?.itemId ?? 0)]);
  },
  62: (use) => send({ ...use, count: 1 }),
  67({ itemId }, row) {
    const param = row[ItemColumn.useParam];
    const agreed = onAgree(() =>
      send({ count: 1, itemId, clientParam: 0, lid: Long.Zero, fromWindow: false }),
    );
    AlertDialog.showAlertById(103, agreed, [numberAt(param, 1), nameOf(numberAt(param, 0))]);
  },
  201(use, row) {
    const piece = worn(numberAt(row[ItemColumn.useParam], 0));
    if (piece)
      AlertDialog.showAlertById(
        155,
        onAgree(() => send(use)),
        [nameOf(piece.itemId)],
      );
    else send(use);
  },
  206(use) {
    if (use.fromWindow || !uim.getUI(RANDOM_BOX)) send(use);
  },
  [ROCKET](use, row) {
    const fire = (): void => {
      showUseItemEff(row);
      send(use);
    };
    const hero = emIns.firstPlayer?.fighterObject;
    const isWhole = !!hero && hero.truehp >= hero.maxHp && hero.trueInner >= hero.maxInner;
    if (!isWhole) fire();
    else
      AlertDialog.showAlert(
        '生命和内力都是满的，现在放只听个响，确定吗？',
        '',
        ['取消', '确定'],
        onAgree(fire),
      );
  },
  227({ itemId }) {
    const enter = onAgree(() => void uim.show(459, { data: itemId, args: [] }));
    AlertDialog.showAlert('是否开启元宝天堂副本', '', ['取消', '确定'], enter);
  },
  // One order at a time: another token shows what is still open.
  [EDICT](use) {
    if (gd.huangbangling.checkData()) uim.show(ORDER);
    else send(use);
  },
  [BOOK]: (use) => askBeforeLeaving(() => send(use)),
  303(use, row) {
    if (!itemConditon(row)) return ncm.err('不满足使用条件');
    uim.show(300, { data: null, args: [0] });
    send(use);
  },
  320: openWith(681),
  321: openWith(688),
  329(use) {
    if (gd.bag.getCount(use.itemId, true) > use.count) uim.show(366, { data: use.itemId, args: [] });
    else send(use);
  },
};

/** Some items show an effect when they are used. */
function showUseItemEff(row: ItemRow): void {
  const shows =
    row[ItemColumn.kind] === 3 && WITH_EFFECT.includes(row[ItemColumn.useKind]) && itemConditon(row);
  const effect = numberAt(row[ItemColumn.effectModel], 0);
  if (shows && effect) effects?.playOnce(effect, EFFECT_LAYER, { x: 0, y: -100, centred: true });
}

/** Sends a use, after whatever the item's kind has to ask or open. */
export function useAsked(bag: UsingData, row: ItemRow, use: Use): void {
  if (use.itemId === 4611) return void uim.show(672);
  const prompt = prompts[row[ItemColumn.useKind]];
  if (prompt) return prompt(use, row, bag);
  showUseItemEff(row);
  send(use);
}
