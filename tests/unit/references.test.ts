/*
 * Holds the content tables against the code, the pictures, the windows and each other. The tables
 * are built once and shared, so tests must only read them. A test usually filters out the rows
 * that break its rule and compares them with an empty list, so that a failure names the offenders.
 * The test of links goes further: it starts a game and opens windows to learn which pages they
 * have.
 */
import { expect, it } from 'vitest';
import clips from '../../content/art/clips.json';
import { ItemColumn } from '#config/rows/item';
import { RecycleKind } from '#data/bag/RecyclingData';
import { slots } from '#logic/items';
import { GoalAim } from '#logic/states';
import { entries, fields, lists, numbers } from '#logic/text/joined';
import type { RowOf } from '#config/tables';
import { PopCommon } from '#ui/framework/PopCommon';
import type { SourceError } from '../../tools/content/Output';
import { buildTables, readTables } from '../../tools/content/tables';
import { windowCheck } from '../../tools/content/windows';
import { codeNames } from '../harness/codeNames';
import { startGame } from '../harness/game';
import { openingsOf } from '../harness/openings';
import { allWindows } from '../harness/windows';

/** Events, offers, guides and windows that the world lacks. Code does without them. */
const rowsToCome = [
  'activitys 125',
  'activitys 19834',
  'activitygoals 19833',
  'activitygoals 19834',
  'window 672',
  'window 847',
  'window 2004',
];

/**
 * The second argument collects the problems of the build. They aren't looked at here; the test of
 * links builds again with a list that it checks.
 */
const tables = buildTables(readTables(), []);

it('what code names by a number has its row or window', () => {
  const hasWindow = windowCheck();
  // A table that isn't among the built ones counts as having the row, so only ids of known tables
  // can be missing.
  const has = (table: string, id: string): boolean => {
    if (table === 'window') return hasWindow(id);
    if (table === 'clip') return id.replace('resource/assets/eff/', '') in clips;
    return !(table in tables) || id in tables[table]!;
  };
  // A name may give several tables joined by a bar, and a row in one of them is enough.
  const missing = codeNames()
    .filter(({ named: [names, id] }) => !names.split('|').some((table) => has(table, id)))
    .map(({ place, named }) => ({ place, name: named.join(' ') }));
  const faults = missing.filter(({ name }) => !rowsToCome.includes(name));
  expect(faults.map(({ place, name }) => `${place}: ${name} is missing`)).toEqual([]);
  // The other direction: an entry whose row has come, or that code no longer names, fails here
  // until it is taken off the list.
  expect(rowsToCome.filter((name) => !missing.some((one) => one.name === name))).toEqual([]);
});

it('investments give on each day what they promise', () => {
  const { activitytouzi, activitygoals } = tables as {
    activitytouzi: Record<string, RowOf<'activitytouzi'>>;
    activitygoals: Record<string, RowOf<'activitygoals'>>;
  };
  const days = Object.values(activitytouzi).flat();
  // Days count from 1 and the list from 0, so day 1 is held against entry 0. A missing goal gives
  // undefined and differs from the promised reward.
  const given = ({ id, day }: (typeof days)[number]) => activitygoals[id]?.[day - 1]?.showReward;
  expect(days.filter((day) => given(day) !== day.reward)).toEqual([]);
});

it('what stands on the page of an activity begins and ends with it', () => {
  /** Its days are those of each hero: what its page doesn't live to see comes by mail. */
  const OWN_DAYS = [703_001];
  const activitys = tables.activitys as Record<string, RowOf<'activitys'>>;
  // Two pages agree when these strings are equal. Types 3 and 7 are equal whatever their dates
  // say; for the others the type and all four times must match.
  const calendar = ({ timeType, startTime, overTime, fixStartTime, fixOverTime }: RowOf<'activitys'>) =>
    timeType === 3 || timeType === 7
      ? 'always'
      : [timeType, startTime, overTime, fixStartTime, fixOverTime].join();
  // An id in showGroup without a row of its own is a stray as well.
  const strays = Object.values(activitys).flatMap((page) =>
    numbers(page.showGroup)
      .filter((id) => !OWN_DAYS.includes(id))
      .filter((id) => !activitys[id] || calendar(activitys[id]) !== calendar(page)),
  );
  expect(strays).toEqual([]);
});

it('strips of days that follow each other count from their own first day, as the label beside them does', () => {
  const days = Object.values(tables.daysrewards as Record<string, RowOf<'daysrewards'>>);
  expect(days.filter(({ showday, sequence }) => showday !== sequence)).toEqual([]);
});

it('what a task hunts or picks lives where its link leads', () => {
  /** Beyond that nobody sees it from where he arrives. Into the far east leads one gate only. */
  const [sight, east] = [20, 210001];
  const { goals, deliver, mongen } = tables as {
    goals: Record<string, RowOf<'goals'>>;
    deliver: Record<string, RowOf<'deliver'>>;
    mongen: Record<string, RowOf<'mongen'>>;
  };
  const lost = Object.values(goals).filter(({ aim, param, link }) => {
    // A link such as 2#57 splits into kind 2 and row 57 of deliver. Other kinds get no gate, hence
    // no coordinates, and aren't judged below.
    const [kind, id = ''] = link.split('#');
    const gate = kind === '2' ? deliver[id] : undefined;
    const { x: atX, y: atY, toMapId = 0 } = gate ?? {};
    const isOut = aim === GoalAim.KILL || aim === GoalAim.GATHER;
    if (!isOut || !atX || !atY || toMapId === east) return false;
    // The longer of the two axis distances counts, less the range within which the monster is
    // spread. With 25 across, 10 down and a range of 6 that is 19, still in sight; with a range of
    // 4 it is 21 and too far. A map without any mongen rows makes the task lost.
    return !mongen[toMapId]?.some(
      ({ mid, x, y, range }) =>
        lists(param, mid) && Math.max(Math.abs(x - atX), Math.abs(y - atY)) - range <= sight,
    );
  });
  expect(lost.map(({ id, goInfo }) => `${id} ${goInfo}`)).toEqual([]);
});

it('ways to a shopkeeper lead to one who sells what is looked for', () => {
  const { wayGeter, deliver, npc, store } = tables as {
    wayGeter: Record<string, RowOf<'wayGeter'>>;
    deliver: Record<string, RowOf<'deliver'>>;
    npc: Record<string, RowOf<'npc'>>;
    store: Record<string, RowOf<'store'>>;
  };
  const lost = Object.values(wayGeter).filter(({ storeId, iconLink }) => {
    const shops = fields(storeId).map((id) => store[id]?.sellId);
    const gates = entries(iconLink).filter((link) => link.startsWith('2#'));
    // From the link to its deliver row, on to the npc it leads to, whose param names the shop he
    // keeps. The number is cut out behind the 2#.
    const sellers = gates.map((link) => npc[deliver[Number.parseInt(link.slice(2))]?.toNpcId ?? 0]);
    // One wrong gate among several is enough to report the row. A seller who isn't found gives
    // NaN, which matches no shop. Rows without a storeId are left out, as there is nothing to look
    // for.
    return shops.length > 0 && sellers.some((seller) => !shops.includes(Number(seller?.param)));
  });
  expect(lost.map(({ id, name }) => `${id} ${name}`)).toEqual([]);
});

it('who lacks what a shop is paid with is shown where to get it', () => {
  const { item, store } = tables as {
    item: Record<string, RowOf<'item'>>;
    store: Record<string, RowOf<'store'>>;
  };
  /** Whoever lacks these is asked whether he wants to pay for them. */
  const PAID = [2, 6];
  // Many shops share a currency, so each is judged once.
  const coins = new Set(Object.values(store).map(({ moneyType }) => moneyType));
  const lost = [...coins].filter((id) => !PAID.includes(id) && !item[id]?.[ItemColumn.wayGet]);
  expect(lost.map((id) => item[id]?.[ItemColumn.name])).toEqual([]);
});

it('each box that is opened holds something, and purses grow by a few percent a level', () => {
  const { item, box } = tables as { item: Record<string, RowOf<'item'>>; box: Record<string, RowOf<'box'>> };
  const [BOX, MOST] = [2, 20];
  // A param of exactly 20 still passes, 21 doesn't. The box is looked up by the id of the item
  // itself.
  const faults = Object.entries(item).filter(
    ([id, row]) =>
      row[ItemColumn.useKind] === BOX && (!box[id]?.items || Number(row[ItemColumn.useParam]) > MOST),
  );
  expect(faults.map(([, row]) => row[ItemColumn.name])).toEqual([]);
});

it('each place for gear has a piece that fits', () => {
  /** The second ring and bracelet are as the first; a hat and the gear of companions are to come. */
  const without = [9, 10, ...slots(180, 189), 401];
  const pictures = import.meta.glob<object>('../../content/art/pictures/*.json', {
    eager: true,
    import: 'default',
  });
  // The number is taken from names like grid_12. Other names give NaN, which the empty list drops
  // from the result.
  const places = Object.values(pictures)
    .flatMap((sheet) => Object.keys(sheet))
    .flatMap((name) => Number(/^grid_(\d+)$/.exec(name)?.[1]) || []);
  const items = Object.values(tables.item as Record<string, RowOf<'item'>>);
  const fitting = new Set(items.map((row) => row[ItemColumn.slot]));
  // Equality works both ways: a new place without a piece fails, and so does a listed place once a
  // piece for it exists. Sorting by number matters, because the default order would put 180 before
  // 9.
  expect(places.filter((place) => !fitting.has(place)).sort((a, b) => a - b)).toEqual(without);
});

it('what is made in two windows costs the same in both', () => {
  const { compound_id, xinfacfg } = tables as {
    compound_id: Record<string, RowOf<'compound_id'>>;
    xinfacfg: Record<string, RowOf<'xinfacfg'>>;
  };
  const SURE = 10_000;
  const recipes = Object.values(compound_id).filter(({ probability }) => probability >= SURE);
  // Only recipes that are sure to succeed and yield a single piece are compared: product 4 matches
  // 4#1, but not 4#2. A stone without such a recipe has nothing to differ from.
  const uneven = Object.values(xinfacfg).filter((stone) =>
    recipes.some(({ product, itemid1 }) => product === `${stone.product}#1` && itemid1 !== stone.material),
  );
  expect(uneven.map(({ itemid }) => itemid)).toEqual([]);
});

it('all that the furnace takes can be picked beforehand, by its kind', () => {
  const { huishou = {}, ronglianconfig = {} } = tables as Record<string, Record<string, object>>;
  const kindOf = (id: string): number | undefined =>
    (huishou[id] as RowOf<'huishou'> | undefined)?.[RecycleKind.SMELT]?.type1;
  const boxes = Object.values(ronglianconfig) as RowOf<'ronglianconfig'>[];
  // The furnace row names an item and perhaps more behind a bar; only the part before the first
  // bar is the id whose kind counts.
  const boxed = new Set(boxes.map(({ item }) => kindOf(`${item}`.split('|')[0]!)));
  // Items without a smelting kind are skipped, since the furnace doesn't take them by this table.
  expect(Object.keys(huishou).filter((id) => kindOf(id) && !boxed.has(kindOf(id)))).toEqual([]);
});

it('all common gear can be left lying', () => {
  const { item, pickup } = tables as {
    item: Record<string, RowOf<'item'>>;
    pickup: Record<string, RowOf<'pickup'>>;
  };
  const listed = new Set(
    Object.values(pickup).flatMap((rows) => Object.values(rows).map(({ itemid }) => itemid)),
  );
  const [GEAR, IS_WORN] = [2, 1];
  const common = Object.entries(item).filter(
    ([, row]) =>
      row[ItemColumn.kind] === GEAR &&
      row[ItemColumn.craftKind] === IS_WORN &&
      slots(1, 10).includes(row[ItemColumn.slot]),
  );
  // Without this, a filter that matches nothing would let the next check pass on an empty list.
  expect(common.length).toBeGreaterThan(0);
  expect(common.filter(([id]) => !listed.has(Number(id))).map(([, row]) => row[ItemColumn.name])).toEqual([]);
});

it('links lead to pages that stand', async () => {
  const built = Object.keys(allWindows).map(Number);
  const hasWindow = windowCheck();
  expect(built.filter((id) => !hasWindow(`${id}`))).toEqual([]);

  const game = await startGame({ tables });
  // Filled on first demand, so a window that many links name is opened only once.
  const pages = new Map<number, number[]>();
  /** Only windows with tabs have pages. */
  const hasPage = (id: number, page: number): boolean => {
    if (!pages.has(id)) {
      const window = game.open(id, openingsOf(id)[0]);
      // A window that isn't a PopCommon ends up with an empty list, and hasPage then accepts any
      // page number for it.
      const { radioName = [], pages: classes = {} } = window instanceof PopCommon ? window : {};
      const stated = Object.keys(classes).map(Number);
      // Page classes are the better witness. Where none are stated, the positions of the tab names
      // serve: two names give pages 0 and 1.
      pages.set(id, stated.length > 0 ? stated : Object.keys(radioName).map(Number));
      game.uim.hide(id);
    }
    const found = pages.get(id)!;
    return found.length === 0 || found.includes(page);
  };
  const problems: SourceError[] = [];
  // The callback is asked about each window that content names. 541#2 means page 2 of window 541,
  // and a bare 541 means page 0. Windows that aren't built are accepted, as there is nothing to
  // open.
  buildTables(readTables(), problems, (named) => {
    const [id = 0, page = 0] = named.split('#').map(Number);
    return !built.includes(id) || hasPage(id, page);
  });
  expect(problems.map(({ message }) => message)).toEqual([]);
});

it('what opens with a level says so, and comes while heroes still grow', () => {
  const GROWN = 70;
  const { open_level, activebuttons, conditions } = tables as {
    open_level: Record<string, Record<string, { openCondition: string; tips: string }>>;
    activebuttons: Record<string, RowOf<'activebuttons'>>;
    conditions: Record<string, RowOf<'conditions'>>;
  };
  const levelOf = (condition: string): string => conditions[condition]?.conditionParam ?? '';
  const gates = Object.values(open_level).flatMap((pages) => Object.values(pages));
  // A gate for level 30 has to carry 30级开 in its tip, so a changed level with an old text is
  // found.
  expect(gates.filter(({ openCondition, tips }) => !tips.includes(`${levelOf(openCondition)}级开`))).toEqual(
    [],
  );
  const doors = Object.values(activebuttons).filter(({ showCondition }) => showCondition);
  // Written as a negated comparison so that a param that is no number counts as late; NaN > 70
  // would be false and let it through.
  const late = doors.filter(({ showCondition }) => !(Number(levelOf(showCondition)) <= GROWN));
  expect(late.map(({ name }) => name)).toEqual([]);
});
