/*
 * Drives links, deliveries, payment and the gear arrow against small invented tables and checks
 * what comes of them. A new TestHero before each test holds the tables and collects what is sent,
 * shown and noticed, while a spy catches walks on the map. Tests that need other tables build a
 * second hero, and those that follow links also replace the window manager.
 */
import { afterEach, beforeEach, expect, it, vi } from 'vitest';
import { toPay } from '#logic/host/pay';
import { deliverToFindNpc } from '#logic/maps/travel';
import { clock } from '#platform/services/Clock';
import { Vars } from '#platform/Vars';
import { gd, type Installed, install } from '#registry';
import { FAILS } from '../../tests/harness/gameData';
import { TestHero } from '../../tests/harness/hero';
import { isItemShowArrow } from './gear/equipment';
import { checkSubType } from './gear/power';
import { checkLinkOpen, checkLinkOpen2, follow } from './links';

let hero: TestHero;
let walks: unknown[][];
/**
 * Not emptied between tests, so the counts in the payment test hold only while no earlier test
 * makes a report.
 */
const reports: object[] = [];
beforeEach(() => {
  const npc = { mapid: 5, x: 30, y: 40 };
  hero = new TestHero({
    item: { 7: { 1: 3, 2: '令牌' }, 889: { 1: 3, 2: '代金券' } },
    mapnpc: { 9: npc },
    mapPlay: { 50: { mapType: 22 }, 51: { mapType: 3 } },
    duplicate: { 306: {} },
    recharge: { 1: { id: 1, rmb: 60 } },
    deliver: {
      301: { toMapId: 5, x: 0, y: 0 },
      302: { toMapId: 6, x: 1, y: 1 },
      303: { toNpcId: 9 },
      304: { toMapId: 5, x: 1, y: 1, transferType: 1 },
      305: { toMapId: 50 },
      306: { toMapId: 6 },
      307: { toMapId: 51 },
      308: { toMapId: 6, cost: '7#1' },
      309: { toMapId: 6, condition: FAILS },
      310: { toMapId: 5, x: 2, y: 2, cost: '7#1' },
      311: { toMapId: 8 },
    },
    global: { 46261: { value: '8' } },
  });
  // Deliveries to map 5 therefore count as staying on the same map.
  gd.map.curMapId = 5;
  walks = [];
  vi.spyOn(gd.map, 'gotoStagePoint').mockImplementation((...where) => void walks.push(where));
  install({
    PlatformManager: { Instance: { dataReport: (report: object) => reports.push(report) } },
  } as unknown as Partial<Installed>);
});
afterEach(() => {
  clock.clear();
  Vars.payType = 0;
});

it('walks on the same map and asks the server for everything else', () => {
  const go = (id: number) => {
    const went = deliverToFindNpc(id, true);
    // Takes the first trace found: a walk, else a message, else a notice. Each list is emptied as
    // it is read, but a walk leaves the other two unread, so anything sent along with it would
    // show up in a later call.
    return [went, walks.splice(0)[0]?.slice(0, 3) ?? hero.sent.splice(0)[0] ?? hero.notices.splice(0)[0]];
  };
  expect(go(301)).toEqual([true, [0, 0, 5]]);
  expect(go(302)).toEqual([true, 72001]);
  expect(go(303)).toEqual([true, [30, 40, 5]]);
  expect(gd.arpgInst.findNPCid).toBe(9);
  // Delivery 304 stays on map 5 too, but its transferType sends it through the server. It names no
  // character, so the one sought by 303 must be forgotten.
  expect(go(304)).toEqual([true, 72001]);
  expect(gd.arpgInst.findNPCid).toBe(0);
  expect(go(305)[0]).toBe(true);
  expect(go(306)[0]).toBe(true);
  expect(go(307)).toEqual([false, 'deliver不支持进入此多人副本：51']);
  expect(go(308)).toEqual([false, '令牌不足']);
  expect(go(309)[0]).toBe(false);
  // The token that 308 lacked is missing here as well, yet a walk on the same map goes ahead
  // without it.
  expect(go(310)).toEqual([true, [2, 2, 5]]);
  expect(go(311)).toEqual([false, '挑战次数已用完，无法继续挑战']);
  expect(go(404)).toEqual([false, 'deliverId不存在：404']);
});

it('follows links to windows, places and pages', () => {
  const opened: unknown[][] = [];
  const record = (id: number, given?: { args: unknown[] }) => void opened.push([id, ...(given?.args ?? [])]);
  install({ uim: { show: record, showOrHide: record } } as unknown as Partial<Installed>);
  const open = vi.fn();
  vi.stubGlobal('window', { open });
  // This form begins with the kind of link, 1 for a window; checkLinkOpen begins with the window's
  // own number.
  checkLinkOpen2('1#501#2#3');
  checkLinkOpen('536#700001#2#3');
  checkLinkOpen('506#1#2#3');
  gd.union.haveUnion = true;
  checkLinkOpen('506#1#2#3');
  // Window 536 gets its own number again as first argument. Window 506 falls back to 0 until the
  // player has a union, then takes the link's arguments.
  expect(opened).toEqual([
    [501, 2, 3],
    [536, 536, 700001, 2, 3],
    [506, 0],
    [506, 1, 2, 3],
  ]);

  // With two alternatives 0.6 picks the second, 301, which walks. The first, 302, would ask the
  // server and leave the list of walks empty.
  vi.spyOn(Math, 'random').mockReturnValue(0.6);
  checkLinkOpen2('2#302&301');
  expect(walks).toHaveLength(1);
  // The "#" inside the address must survive the splitting of the link. The javascript address
  // after it must open nothing, so the single call expected is this one.
  checkLinkOpen2('5#https://example.org/a#b');
  checkLinkOpen2('5#javascript:alert(1)');
  expect(open).toHaveBeenCalledExactlyOnceWith('https://example.org/a#b', '_blank', 'noopener');
  vi.unstubAllGlobals();
  vi.restoreAllMocks();
});

it('sends the hero to hunt where a link leads among monsters, to gather among herbs, and to the boss at whose door it ends', () => {
  const home = { x: 1, y: 1, range: 4 };
  hero = new TestHero({
    monster: { 1: { type: 1 }, 2: { type: 1, gather: 1 }, 3: { type: 4 } },
    mongen: {
      11: [{ ...home, mid: 1 }],
      12: [{ ...home, mid: 2 }],
      13: [{ ...home, range: 0, mid: 3 }],
      14: [{ ...home, mid: 2 }],
      15: [{ ...home, x: 30, mid: 1 }],
      17: [{ ...home, x: 30, mid: 1 }],
      18: [{ ...home, x: 30, mid: 1 }],
    },
    // Treasures fall there.
    global: { 46057: { value: '16' } },
    deliver: Object.fromEntries(
      [11, 12, 13, 14, 15, 16, 17, 18].map((id) => [id, { toMapId: id, x: 4, y: 4 }]),
    ),
    // Of 14 and 17 one sees the exit; 18 is open country.
    map: { 14: { mapquit: 1 }, 17: { mapquit: 1 } },
    mapPlay: { 15: { mapType: 22 } },
  });
  install({ uim: { leave() {} } } as unknown as Partial<Installed>);
  const hunts = [11, 12, 13, 14, 15, 16, 17, 18].map((id) => {
    // Cleared before each link, so that what is read afterwards comes from this link and not from
    // the one before.
    Object.assign(gd.arpgInst, { fightsOn: undefined, soughtBoss: 0 });
    return [follow(`2#${id}`), gd.arpgInst.fightsOn, gd.arpgInst.soughtBoss];
  });
  // Maps 15, 17 and 18 have the same monster far from the point of arrival: the map type of 15 and
  // the mapquit of 17 still start a hunt, and 18 has neither. Map 16 has no monsters listed and
  // counts through row 46057.
  expect(hunts).toEqual([
    [true, 11, 0],
    [true, 12, 2],
    [true, 13, 3],
    [true, undefined, 0],
    [true, 15, 0],
    [true, 16, 0],
    [true, 17, 0],
    [true, undefined, 0],
  ]);
  // A link of kind 4 must start the hunt just as kind 2 does.
  gd.arpgInst.fightsOn = undefined;
  expect([follow('4#15'), gd.arpgInst.fightsOn]).toEqual([true, 15]);
});

it('sends the hero where an item is to be had among those who leave it, not to those who live at the entrance', () => {
  const home = { x: 1, y: 1, range: 4 };
  const [ORE, CARD] = [7, 8];
  hero = new TestHero({
    monster: { 1: { type: 1 }, 4: { type: 1, bossDrop: 9 }, 5: { type: 1 } },
    mongen: { 16: [{ ...home, mid: 1 }, ...[4, 5].map((mid) => ({ ...home, x: 80, mid }))] },
    deliver: { 16: { toMapId: 16, x: 4, y: 4 } },
    box: { 9: { items: `${ORE}-1` } },
    tulu: { 1: { 1: { 1: { level: 1, cost: `${CARD}#1`, pic: '5' } } } },
  });
  install({ uim: { leave() {} } } as unknown as Partial<Installed>);
  // Without an item the prey is monster 1, near the arrival. Ore leads to 4, whose bossDrop is the
  // box that holds it, and the card to 5, named by the tulu row that costs it. A link that fails
  // would give false here.
  const prey = [0, ORE, CARD].map((itemId) => follow('2#16', itemId) && gd.arpgInst.soughtPrey);
  expect(prey).toEqual([[1], [4], [5]]);
});

it('pays with vouchers that cover the price, and reports every try', () => {
  gd.recharge.isShowRechargeAlert = true;
  // The price is 60, so 60 vouchers just cover it and window 737 opens. With 59 no further window
  // appears, but the try is still reported.
  gd.bag.itemCount[889] = 60;
  toPay(1);
  expect([hero.windows.map(([id]) => id), reports.length]).toEqual([[737], 1]);
  gd.bag.itemCount[889] = 59;
  toPay(1);
  expect([hero.windows.length, reports.length]).toEqual([1, 2]);
});

it('shows the arrow only for gear that the hero can wear and that adds power', () => {
  // Column 1 is the kind, 23 the slot and 39 the power. Pieces 4 and 5 are the strongest, so only
  // their entries in 54 and 58 can keep them out.
  const piece = (power: number, more = {}) => ({ 1: 2, 23: 2, 39: power, ...more });
  hero = new TestHero({
    item: { 1: piece(10), 2: piece(20), 3: piece(15), 4: piece(99, { 54: 2 }), 5: piece(99, { 58: 2 }) },
  });
  const better = () => [1, 2, 3, 4, 5].filter((itemId) => isItemShowArrow({ itemId }));
  // The slot is empty and counts as 0, so any power is a gain.
  expect(better()).toEqual([1, 2, 3]);
  // Two rings are worn; the weaker one counts.
  gd.worn.equipInfo = { 2: { itemId: 2 }, 9: { itemId: 1 } } as never;
  // Slot 9 holds power 10 against 20 in slot 2, so 10 is what must be beaten: piece 1 gains 0 and
  // drops out, piece 3 gains 5 and piece 2 gains 10.
  expect(better()).toEqual([2, 3]);
  expect(checkSubType(2)).toBe(9);
});
