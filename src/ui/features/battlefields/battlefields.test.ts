/*
 * Plays the battlefield windows in a started game and checks texts on the screen, messages sent
 * and results of the helpers. Every test gets a new game with the small tables below, and some put
 * tables of their own into `cm` before they open the window. News of bosses is planted in
 * `gd.inst` by `tell`, while the list of servers arrives as a received message.
 */
import { afterEach, beforeEach, expect, it } from 'vitest';
import { type Game, startGame } from '../../../../tests/harness/game';
import { FAILS } from '../../../../tests/harness/gameData';
import { textsOf } from '../../../../tests/harness/texts';
import { fieldFor } from '#logic/maps/battlefields';
import { cm, gd, uim } from '#registry';
import { checkActBtnState } from '#scene/mapChange';
import type { TabCommon } from '#ui/framework/TabCommon';
import type { BattlefieldPage } from './BattlefieldPage';
import { battlefields, bossState } from './battlefields';
import type { KuafuPop } from './KuafuPop';
import type { KuafuChiBiZhiZhanPanel } from './RiftPage';

const [HUB, MAP, BOSS, OTHER] = [314, 77, 501, 502];
const common = { conditions: '', time: '', tips: '', deliverid: 9, mapid: MAP };
/**
 * Whatever stands in `more` wins over the common values, so a test names only what matters to it.
 */
const field = (index: number, more = {}) => ({ ...common, index, namebtn: `场${index}`, ...more });
/**
 * Hour 0 has come at any time of day and hour 24 never does, so the first group, with both bosses,
 * is the one shown whenever the test runs.
 */
const row = field(3, { time: '0|24', monsterid: `${BOSS}#${OTHER}|${OTHER}`, itemid: '302#1|305#1' });
/**
 * Kind 2 is closed and stands before an open kind 3, which shows whether tabs keep their kinds
 * when one is left out.
 */
const kuafuzhanchang = {
  0: field(0),
  1: field(1, { monsterid: `${BOSS}`, itemid: '302#1' }),
  2: field(2, { conditions: FAILS }),
  3: row,
};
const monster = { [BOSS]: { name: '将', reliveDelay: 60_000 }, [OTHER]: { name: '王' } };

let game: Game;
beforeEach(async () => {
  game = await startGame({ tables: { kuafuzhanchang, monster } });
});
afterEach(() => game.end());

/**
 * Each entry reads id, state, x, y and time, joined by '#'. A call replaces the whole list of the
 * map, so a boss left out counts as untold. The step of the stage lets the open page take up the
 * news before the test reads it.
 */
const tell = (...monsterTimeList: string[]): void => {
  gd.inst.monsterPanelInfo2[MAP] = { mapId: MAP, monsterList: [], monsterTimeList };
  gd.inst.sendNotif(626);
  game.stage.step(2000);
};
const fieldsOf = () => game.open<KuafuPop>(HUB).page as TabCommon;

it('each battlefield that is open has its tab and its page, also after one that is closed', () => {
  const fields = fieldsOf();
  expect(fields.radioList?.children.map(({ radio }) => radio.label)).toEqual(['场0', '场1', '场3']);
  game.tap(fields.radioList!.tabOf(3)!);
  expect(textsOf((fields.page as BattlefieldPage).list)).toEqual(expect.arrayContaining(['将', '王']));
  // A field whose bosses stand on a map asks for that map when its page is shown.
  expect(game.sent().at(-1)).toEqual([67079, MAP]);
});

it('heroes see the place for their strength first, and may choose a weaker one', () => {
  const [NEAR, FAR, FARTHEST] = [MAP, 78, 79];
  // Three places share index 1. The last one is closed, so the middle one must be chosen at first;
  // its map and boss differ from those of the first, which makes the switch visible.
  cm.kuafuzhanchang = {
    1: { id: 1, ...field(1, { monsterid: `${BOSS}` }) },
    11: { id: 11, ...field(1, { monsterid: `${OTHER}`, mapid: FAR }) },
    21: { id: 21, ...field(1, { monsterid: `${BOSS}`, mapid: FARTHEST, conditions: FAILS }) },
  } as unknown as typeof cm.kuafuzhanchang;
  const { page } = fieldsOf() as unknown as { page: BattlefieldPage };
  expect(game.sent().at(-1)).toEqual([67079, FAR]);
  expect(textsOf(page.list)).toContain('王');
  game.tap(page.places.children[0]!);
  expect(game.sent().at(-1)).toEqual([67079, NEAR]);
  expect(textsOf(page.list)).toContain('将');
});

it('while guilds fight for the city, everybody is led to the ground that counts', () => {
  const [CITY, SIEGE] = [7, 9];
  cm.kuafuzhanchang = { 7: { id: 7, ...field(CITY) }, 17: { id: 17, ...field(CITY) } } as never;
  gd.serv.openDay = 1;
  // Only the end of the activity differs between the calls: with 1440 the field is place 7, with
  // -1 it is place 17.
  const leadsTo = (overTime: number): number | undefined => {
    cm.dailyActivityTime = {
      [SIEGE]: { id: SIEGE, serviceTime: '1', serviceStart: 1, serviceFinish: 1, startTime: 0, overTime },
    } as never;
    return fieldFor(CITY)?.id;
  };
  expect([leadsTo(1440), leadsTo(-1)]).toEqual([7, 17]);
});

it('who comes home from there finds them again, but not over the talk of somebody who waits for him', () => {
  const [TOWN, MAYOR] = [1, 29];
  Object.assign(cm.map, { [TOWN]: { safe: 1 }, [MAP]: { cls: 53 } });
  Object.assign(cm.mapnpc, { [MAYOR]: { mapid: TOWN } });
  gd.map.curMapId = TOWN;
  const finds = (npc: number): boolean => {
    gd.arpgInst.findNPCid = npc;
    checkActBtnState(MAP, TOWN);
    return !!uim.getUI(HUB);
  };
  // The order counts: the call that expects no window comes first, because the second one opens
  // it.
  expect([finds(MAYOR), finds(0)]).toEqual([false, true]);
});

it('a boss that has died counts down to its return', () => {
  const fields = fieldsOf();
  game.tap(fields.radioList!.tabOf(1)!);
  const shown = () => textsOf((fields.page as BattlefieldPage).list).join();
  // In a lair a state above 0 is the time of death, to which the delay is added; -1 means the boss
  // is there, and no countdown is left.
  tell(`${BOSS}#1#1#1#0`);
  expect(shown()).toMatch(/\d秒/);
  tell(`${BOSS}#-1#1#1#0`);
  expect(shown()).toContain('已刷新');
});

it('bosses of the hour that has come are shown, each with its own reward', () => {
  // State 0 reads as killed and -1 as alive. The time of -2e6 lies further back than the 1,800,000
  // after which a place is told, so (4,5) appears, though only when the place is asked for.
  tell(`${BOSS}#0#1#1#0`, `${OTHER}#-1#4#5#${-2e6}`);
  const shown = battlefields[3]!.bosses(row as never);
  expect(shown.map((boss) => [boss.monster, boss.reward, boss.state?.text])).toEqual([
    [BOSS, '302#1', '已击杀'],
    [OTHER, '305#1', '已刷新'],
  ]);
  expect([bossState(MAP, OTHER, true)?.text, bossState(MAP, 9)]).toEqual(['已刷新(4,5)', undefined]);
});

it('up to four servers stand round the rift, else eight places', () => {
  const places = (count: number) => {
    // Ids start at 11, so none can be mistaken for the 0 of a free place.
    const servers = Array.from({ length: count }, (_, i) => ({ sid: i + 11, mapId: 0 }));
    game.receive(84002, servers);
    const { page } = fieldsOf();
    const [first, ...others] = (page as KuafuChiBiZhiZhanPanel).servers.dataProvider!.source;
    return [others.length + 1, first, others.filter((server) => server === 0).length];
  };
  // Two servers leave two of four places free, and five leave three of eight.
  expect([places(2), places(5)].map(([all, , free]) => [all, free])).toEqual([
    [4, 2],
    [8, 3],
  ]);
});
