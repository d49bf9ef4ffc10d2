/*
 * Decides what a tap on "use" in the bag does with the item in a cell. Control enters at
 * runUseKind, which goes through the special items and settings in a fixed order and ends at the
 * first that settles the tap. What is left goes to the handler of its kind in the kinds table, or
 * else to useLinked or useCapped. A handler sends a use through the bag, calls a model of its own,
 * opens a window, follows the item's link, or tells the player why it refuses.
 */
import { ItemColumn } from '#config/rows/item';
import { CallBack3 } from '#logic/CallBack';
import { checkCondition } from '#logic/conditions/check';
import { itemConditon } from '#logic/gear/equipment';
import { extraValue, ExtraType } from '#logic/items/extras';
import type { ItemRow } from '#logic/items/GridData';
import { gradeOf, slotOf } from '#logic/items';
import { Lang } from '#logic/Lang';
import { JOINED_CASTLE } from '#logic/maps/joinedCastle';
import { itemCounts } from '#logic/text/items';
import { lists, numberAt, numbers, toNumber } from '#logic/text/joined';
import { secondsLeft } from '#logic/time/server';
import { CureModel } from '#net/models/CureModel';
import { FakevipModel } from '#net/models/FakevipModel';
import { PrivilegeModel } from '#net/models/PrivilegeModel';
import type { Long } from '#platform/Long';
import { launchSettings } from '#platform/Vars';
import { AlertDialog, cm, gd, ncm, uim } from '#registry';
import type { UsingData } from './UsingData';

/** The bag cell whose item is used. */
interface Cell {
  itemId: number;
  count: number;
  lid: Long;
}

const RENAME_CARD = 2001147;
const FIELD_ITEM = { itemId: 1310, maps: JOINED_CASTLE };
const GUILD_TOKENS = [1075, 1076];
const GUILD_CARD = 20445514;
const DAILY_COUNTED = 950053;
const FATE_CARD = 44;
const PRIVILEGES = 237;
const NONE_LEFT = '今日次数已用完，明日再来！';

/** Rows of `global`: kinds that the main screen follows up, kinds whose use also opens the link, and item lists. */
const Setting = { followedUp: 66, usedAndLinked: 90004, usedDespiteLink: 29501, dailyPills: 42959 } as const;
/**
 * A missing row of global passes undefined to lists instead of throwing here.
 */
const listed = (setting: number, value: number): boolean => lists(cm.global[setting]?.value, value);

type Action = (bag: UsingData, row: ItemRow, cell: Cell) => void;

/**
 * Each use that goes through the bag is sent here, so the third argument is 0 for all of them.
 */
const use = (bag: UsingData, { itemId, lid }: Cell, count: number): void =>
  bag.sendReqUseItem(count, itemId, 0, lid);
/**
 * The handlers written as constants have to stand above kinds, which reads them while the module
 * loads; useMapTicket is a function declaration and may stand below.
 */
const useAll: Action = (bag, _, cell) => use(bag, cell, cell.count);
/** Nobody chooses from a box that he can't open yet. */
const chooseFromBox: Action = (_, row) => {
  const level = row[ItemColumn.level];
  if (level > gd.player.level) ncm.err(`需要${level}级`);
  else if (itemConditon(row, true)) uim.show(559, { data: row, args: [] });
};

/** What using an item of a kind does. */
const kinds: Readonly<Record<number, Action>> = {
  4: useAll,
  10: useAll,
  34(bag, row, cell) {
    // The first number of the parameter is the pieces that one use takes, and the count sent is of
    // uses, not pieces: 25 held at 10 each send 2 and leave 5, while 9 held give 0 and are
    // refused.
    const bundles = Math.floor(cell.count / numberAt(row[ItemColumn.useParam], 0));
    if (bundles > 0) use(bag, cell, bundles);
    else ncm.err('材料数量不足');
  },
  // The cell plays no part here: the request carries neither item nor count, and the cooldown
  // comes from the cure data.
  96() {
    const wait = gd.cure.bagShenQiCureCd;
    if (wait > 0) ncm.err(`还需${wait}秒后才可使用！`);
    else CureModel.ins().send5();
  },
  206: (bag, _, cell) => use(bag, cell, 1),
  213(bag, row, { itemId }) {
    // Without a parameter both numbers are 0, and the test for slot > 0 below then lets nothing
    // match.
    const [slot = 0, highest = 0] = numbers(row[ItemColumn.useParam]);
    // Kept are held items of that slot with a grade from 1 to the highest allowed and a bad mark
    // of 1. The window gets them with the highest grade first.
    const marked = Object.values(gd.bag.bagDic)
      .filter((held) => slotOf(held.itemId) === slot && slot > 0)
      .filter((held) => gradeOf(held.itemId) > 0 && gradeOf(held.itemId) <= highest)
      .filter((held) => extraValue(ExtraType.badMark, held.extraType, held.extraValue) === 1)
      .sort((a, b) => gradeOf(b.itemId) - gradeOf(a.itemId));
    if (marked.length === 0) ncm.err(Lang.getId(1292));
    else uim.show(847, { data: itemId, args: [marked] });
  },
  222: chooseFromBox,
  // The empty handler matters: without it the kind would fall through to useLinked or useCapped,
  // which may send a use.
  300() {},
  327: chooseFromBox,
  329: (_, __, { itemId }) => void uim.show(366, { data: itemId, args: [] }),
  422: chooseFromBox,
  424(_, row) {
    const level = numberAt(row[ItemColumn.useParam], 0);
    const { lv } = gd.goalVipData;
    // Levels are activated one by one. With lv at 2, a card of level 2 is refused as already
    // active, level 3 is sent, and level 5 is refused with the name in row 4 of killVip.
    if (level <= lv) ncm.err('已经激活了');
    else if (level === lv + 1) FakevipModel.ins().send8(level);
    else if (cm.killVip[level - 1]) ncm.err(`请先激活 ${cm.killVip[level - 1]?.name}`);
  },
  444(bag, _, { itemId }) {
    // Takes the privileges not yet owned whose first cost is paid in this item, or that have no
    // cost.
    const lacking = Object.values(cm.mengzhuling)
      .filter(({ id }) => !gd.privilege.privilegeInfo[id])
      .map((row) => ({ ...row, price: itemCounts(row.cost)[0] }))
      .filter(({ price }) => !price || price.itemId === itemId);
    // The sum covers privileges whose condition isn't met yet as well. With lacking ones at 10 and
    // 20, holding 25 opens the window even if just the first is open; holding 30 requests each
    // open one directly.
    const total = lacking.reduce((sum, { price }) => sum + (price?.count ?? 0), 0);
    const open = lacking.filter(({ condition }) => checkCondition(condition));
    // Who can't have all of them chooses.
    if (open.length === 0 || total > gd.bag.getCount(itemId)) uim.show(PRIVILEGES);
    else for (const { id } of open) PrivilegeModel.ins().send3(id);
  },
  501: useMapTicket,
  609(bag, row, cell) {
    // An empty condition column is checked as '3300010', so an item without a condition of its own
    // is still tested.
    if (checkCondition(row[ItemColumn.condition] || '3300010', true)) use(bag, cell, cell.count);
  },
  611(bag, row, cell) {
    if (gd.zuoqi.checkCanUseDirectUpgradeCard(toNumber(row[ItemColumn.useParam]))) use(bag, cell, 1);
    else ncm.err('超过使用阶数，无法使用');
  },
  1003(bag, row, cell) {
    if (itemConditon(row)) use(bag, cell, 1);
    else ncm.err('请先激活对应魔宠');
  },
  10001: (bag, row) => bag.followLink(row),
};

/** A hidden-map ticket: a second one asks first, while the reminder is on. */
function useMapTicket(bag: UsingData, row: ItemRow, cell: Cell): void {
  // Tickets whose end has passed stay in the record, so they are filtered out by the time left.
  const running = Object.entries(gd.times.yincangdituquanOverTime).filter(([, end]) => secondsLeft(end) > 0);
  const key = numberAt(row[ItemColumn.useParam], 0);
  // Object keys are strings, hence the conversion before comparing with the ticket's number.
  if (running.some(([other]) => Number(other) === key)) return ncm.err(`您已使用过${row[ItemColumn.name2]}`);
  const go = () => use(bag, cell, 1);
  // Sorted by end time, latest first: if several tickets run, the question names the one that
  // lasts longest.
  const [latest] = running.sort(([, a], [, b]) => b - a);
  if (!latest || !gd.times.useYincangdituTips) return go();
  const answer = new CallBack3((given) => {
    // Agreeing with the box ticked also turns the reminder off, so later tickets go without a
    // question. Any answer but the two agreements sends nothing.
    if (given === AlertDialog.AGREE_SELECT) gd.times.useYincangdituTips = false;
    if (given === AlertDialog.AGREE || given === AlertDialog.AGREE_SELECT) go();
  });
  const other = gd.times.ticketItem(Number(latest[0]));
  AlertDialog.showAlertById(222, answer, [other?.[ItemColumn.name2] ?? '', row[ItemColumn.name2]]);
}

/** Uses left of what is counted by the day; no limit for the rest. */
function leftToday(bag: UsingData, itemId: number): number {
  const pills = gd.cuitiData.danyaoData;
  // Until the pill data has arrived, a listed pill falls through to the line below.
  if (listed(Setting.dailyPills, itemId) && pills) return gd.cuitiData.MAX_USE_COUNT - pills.usageCount;
  // A missing entry for the daily item counts as 0 left, so it is refused.
  return itemId === DAILY_COUNTED ? (bag.itemSurplusNum[itemId] ?? 0) : Number.POSITIVE_INFINITY;
}

/**
 * With 5 in the cell and 3 left today, 3 are sent. Without a daily limit the minimum is the cell's
 * whole count.
 */
function useCapped(bag: UsingData, row: ItemRow, cell: Cell): void {
  const left = leftToday(bag, cell.itemId);
  if (left <= 0) ncm.err(NONE_LEFT);
  else if (itemConditon(row, true)) use(bag, cell, Math.min(cell.count, left));
}

/**
 * An item with a link normally just follows it. Items listed as used despite the link are sent
 * without following it, and the guild card does both for a player without a guild but is just sent
 * for a member.
 */
function useLinked(bag: UsingData, row: ItemRow, cell: Cell): void {
  const isGuildCard = cell.itemId === GUILD_CARD;
  const isUsed = isGuildCard || listed(Setting.usedDespiteLink, cell.itemId);
  if (!isUsed || (isGuildCard && !gd.union.haveUnion)) bag.followLink(row);
  if (isUsed) use(bag, cell, cell.count);
}

/** What a tap on "use" does, by the item and its kind. Each refusal is told and ends it. */
export function runUseKind(bag: UsingData, row: ItemRow, cell: Cell): void {
  const { itemId, count } = cell;
  const kind = row[ItemColumn.useKind];
  const isSingle = row[ItemColumn.single] === 1;
  if (itemId === RENAME_CARD && launchSettings().disableChangeNameCard) return ncm.err('后台已禁用改名卡!');
  if (itemId === FIELD_ITEM.itemId && !FIELD_ITEM.maps.includes(gd.map.curMapId)) {
    return ncm.err('该地图无法使用!');
  }
  // This kind of item never sends a use from here; it follows its link once its condition holds.
  if (row[ItemColumn.subKind] === FATE_CARD) {
    if (itemConditon(row, true)) bag.followLink(row);
    return;
  }
  // Has to come before the returns below, so that tokens and single items are followed up too. For
  // other kinds the earlier value stays.
  if (listed(Setting.followedUp, kind)) bag.bagUseItem = itemId;
  if (GUILD_TOKENS.includes(itemId)) return use(bag, cell, 1);
  if (listed(Setting.usedAndLinked, kind)) {
    use(bag, cell, isSingle ? 1 : count);
    return bag.followLink(row);
  }
  // A single item ends here, so its kind's handler in the table isn't reached.
  if (isSingle) return use(bag, cell, 1);
  // A handler of the kind wins over the item's link; the link counts just for kinds without one.
  const action = kinds[kind] ?? (row[ItemColumn.link] ? useLinked : useCapped);
  action(bag, row, cell);
}
