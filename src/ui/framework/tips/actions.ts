import { ItemColumn } from '#config/rows/item';
import { WORN_ELSEWHERE } from '#data/bag/UsingData';
import { CallBack3 } from '#logic/CallBack';
import type { GridData, ItemRow } from '#logic/items/GridData';
import { isWorkedOn, traitWords } from '#logic/items/traits';
import { keyOf } from '#logic/keys';
import { chatWindow } from '#logic/windows';
import { BourseModel } from '#net/models/BourseModel';
import type { Button } from '#platform/ui/Button';
import { onTap } from '#platform/ui/touch';
import { AlertDialog, gd, TipsManager, uim } from '#registry';
import { UIData } from '../UIData';
import { Mode } from './Mode';
import type { TipBase } from './TipBase';

const DISCARD_ALERT = 6;
/** The question about what would lie there for everybody, asked from this quality on. */
const [PRECIOUS_ALERT, PRECIOUS] = [226, 40];
const SALE = 615;
const ORDINARY = 3;
const SYSTEM = 3;
const WORLD = 1;

/** An item with its row, and where it is shown. */
interface ShownItem {
  record: GridData;
  row: ItemRow;
  mode: number;
}

interface Action {
  mode: number;
  fits?(row: ItemRow): boolean;
  run(item: ShownItem): unknown;
}

/** What the buttons of tooltips do with the item, and where it must be shown for them. */
const actions = {
  btn_puton: { mode: Mode.bag, run: ({ row, record }) => record.lid && gd.using.wearEquip(row, record.lid) },
  btn_sure: { mode: Mode.bag, fits: hasUse, run: ({ record }) => gd.using.useItem(record) },
  btn_show: { mode: Mode.bag, run: showInChat },
  btn_giveup: { mode: Mode.bag, run: discard },
  btn_paiputon: { mode: Mode.forSale, run: ({ record }) => uim.show(SALE, new UIData(record)) },
  btn_xiajia: { mode: Mode.offered, run: ({ record }) => record.lid && BourseModel.ins().send16(record.lid) },
} satisfies Record<string, Action>;

type Buttons = { readonly [Name in keyof typeof actions]?: Button };
const names = Object.keys(actions) as (keyof Buttons)[];

/** Lets the buttons that a tooltip has act on what it shows. Each closes the tooltip. */
export function wireActions(tip: TipBase & Buttons, shown: () => ShownItem | null): void {
  for (const name of names) {
    const button = tip[name];
    if (!button) continue;
    onTap(button, () => {
      const item = shown();
      TipsManager.Instance.closeTip();
      if (item) actions[name].run(item);
    });
  }
}

/** Shows the buttons that have something to do, if they can be reached. Says whether there are any. */
export function showActions(tip: TipBase & Buttons, { record, row, mode }: ShownItem): boolean {
  const usable =
    tip.eventMode === 'static' && (mode !== Mode.bag || gd.bag.bagDic[keyOf(record.lid)] !== undefined);
  let any = false;
  for (const name of names) {
    const button = tip[name];
    if (!button) continue;
    const action: Action = actions[name];
    button.visible = usable && action.mode === mode && (action.fits?.(row) ?? true);
    any ||= button.visible;
  }
  if (tip.btn_puton) tip.btn_puton.label = row[ItemColumn.useKind] === WORN_ELSEWHERE ? '前往' : '穿戴';
  return any;
}

/** Some things are only carried, handed in, or asked for where they are needed. */
function hasUse(row: ItemRow): boolean {
  return row[ItemColumn.kind] !== ORDINARY || row[ItemColumn.useKind] > 0 || row[ItemColumn.link] !== '';
}

/** Nobody can talk on the system's channel. */
function showInChat({ record }: ShownItem): void {
  if (gd.chat.lastEnterChannel === SYSTEM) gd.chat.lastEnterChannel = WORLD;
  uim.show(chatWindow(), new UIData(record, 0));
}

function discard({ record, row }: ShownItem): void {
  const { itemId, lid, count, bind } = record;
  if (!lid) return;
  const drop = (): void => gd.using.sendReqGiveUpItem(itemId, lid, count);
  // Of several he is asked how many.
  if (count <= 1 && (isWorkedOn(record) || (!bind && row[ItemColumn.quality] >= PRECIOUS))) {
    const traits = traitWords(record);
    const run = (answer: number): void => {
      if (answer === AlertDialog.AGREE) drop();
    };
    AlertDialog.showAlertById(PRECIOUS_ALERT, { run }, [
      `${row[ItemColumn.name]}${traits && `（${traits}）`}`,
    ]);
    return;
  }
  if (!bind || !gd.bag.showDiscardAlert) return drop();
  const answered = (answer: number): void => {
    if (answer === AlertDialog.AGREE_SELECT) gd.bag.showDiscardAlert = false;
    if (answer === AlertDialog.AGREE || answer === AlertDialog.AGREE_SELECT) drop();
  };
  AlertDialog.showAlertById(DISCARD_ALERT, new CallBack3(answered));
}
