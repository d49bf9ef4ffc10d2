/*
 * Feeds server replies to a test hero and checks the state, notifications, windows and requests
 * that come of them. `start` sets up the hero and the clock before each test; a test that needs
 * config tables calls it again with its own. Server time begins at 100,000 ms, and many expected
 * numbers rest on that. Replies pass through `hero.receive`, so a test covers the handling of the
 * reply as well as the data class behind it.
 */
import { afterEach, beforeEach, describe, expect, it, vi } from 'vitest';
import { record } from '#net/fields';
import { CrossShabakeModel } from '#net/models/CrossShabakeModel';
import { CrossunionoccupyModel } from '#net/models/CrossunionoccupyModel';
import { GradbossModel } from '#net/models/GradbossModel';
import { ShachengjuanxianModel } from '#net/models/ShachengjuanxianModel';
import { ShobakModel } from '#net/models/ShobakModel';
import { UnionbaodiModel } from '#net/models/UnionbaodiModel';
import { UnionModel } from '#net/models/UnionModel';
import { WeiwangModel } from '#net/models/WeiwangModel';
import { ZhenyingModel } from '#net/models/ZhenyingModel';
import { bagItem } from '#net/records/items';
import { Long } from '#platform/Long';
import { clock } from '#platform/services/Clock';
import { emIns, gd } from '#registry';
import { blank, blankListing, blankReply } from '../../../sandbox/server/blank';
import { FAILS, HOLDS, notifications } from '../../../tests/harness/gameData';
import { TestHero } from '../../../tests/harness/hero';
import { UnionData } from './UnionData';

const long = (n: number) => Long.fromNumber(n);
const ME = 1;

let hero: TestHero;
/**
 * Tables given here replace the default ones of the same name. The hero comes first, since the
 * lines after it write to the registry's data.
 */
function start(tables: object = {}): void {
  hero = new TestHero({ global: {}, item: {}, map: { 5: { name: '青石镇' } }, ...tables });
  gd.player.uid = long(ME);
  // Server second 100. Red packets, the rest of camp work and the trial's end are reckoned from
  // it.
  gd.serv.sync(100_000);
  clock.clear();
}
beforeEach(() => start());
// Timers left by a test, such as the check of a red packet, must not tick in the next one.
afterEach(() => clock.clear());

/**
 * Fills bag slots 0, 1, 2 and so on with one piece of each item. A second call overwrites the
 * slots from 0.
 */
const hold = (...ids: number[]) =>
  ids.forEach((itemId, i) => {
    gd.bag.bagDic[`${i}`] = { ...blank(record(bagItem)), itemId, count: 1, lid: long(i) } as never;
  });

const { UNION_HZ, UNION_FHZ, UNION_CY } = UnionData;
/**
 * An `offlineTime` of 0, the default, makes the member online.
 */
const member = (id: number, position: number = UNION_CY, offlineTime = 0) => ({
  id: long(id),
  memberName: '',
  memberLevel: 1,
  contribution: Long.Zero,
  crossSBKKillCount: 0,
  position,
  offlineTime: long(offlineTime),
});
/**
 * A full guild reply for guild 7, blank but for its name and members. By default the player is the
 * leader and the sole member.
 */
const tell = (unionName = '青石会', memberInfo = [member(ME, UNION_HZ)]) => {
  const blankGuild = blankReply(UnionModel, 5);
  const unionInfo = { ...blankGuild.unionInfo, unionId: long(7), unionName };
  hero.receive(UnionModel, 5, { ...blankGuild, unionInfo, memberInfo });
};

describe('the guild', () => {
  it('counts who is online anew each time and knows the own post', () => {
    // Sixteen members: the player comes first, as deputy, and the last one is offline.
    const members = Array.from({ length: 16 }, (_, i) =>
      member(i + 1, i === 0 ? UNION_FHZ : UNION_CY, i === 15 ? 9 : 0),
    );
    // Told twice, so that a count that adds up instead of starting anew would give 30.
    for (let i = 0; i < 2; i++) tell('青石会', members);
    const { onlineNum, unionMemberZxList } = gd.union;
    // Fifteen are online. Without the player fourteen remain, which the short list cuts to ten.
    expect([onlineNum, unionMemberZxList.length]).toEqual([15, 10]);
    expect(unionMemberZxList.some(({ id }) => id.equals(long(ME)))).toBe(false);
    expect(gd.union.getUnionPosition()).toBe(UNION_FHZ);
    // Member 2 becomes leader while the player stays deputy. The counts come from the member list,
    // as the blank reply gave no useful totals.
    hero.receive(UnionModel, 17, { id: long(2), position: UNION_HZ });
    expect(gd.union.unionPosition).toMatchObject({ master: 1, master2: 1 });
  });

  it('tells of a new name, but not of the first', () => {
    // The first name follows an empty one and the second is the same, so just the third counts as
    // a renaming.
    for (const name of ['青石会', '青石会', '白石会']) tell(name);
    expect([hero.notices, gd.union.unionName]).toEqual([['行会改名成功!'], '白石会']);
    expect(gd.player.unionid).toEqual(long(7));
  });

  it('is forgotten with all that came of it', () => {
    tell();
    const foe = { unionId: long(9), time: long(1) };
    // Lists from the server may hold null, which has to be dropped before the guilds are keyed by
    // id.
    hero.receive(UnionModel, 125, { unionWarList: [foe], unionAllianceList: [null] });
    expect(Object.keys(gd.guilds.unionWarList)).toEqual(['9']);
    const [packet] = blankListing(UnionModel, 40).unionRedPackBeanList;
    // Sets the hint for red packets, so that its fall to 0 further down proves something.
    hero.receive(UnionModel, 40, { ...blankReply(UnionModel, 40), unionRedPackBeanList: [packet!] });
    expect(gd.rewardDots.union_redpackage).toBe(1);
    // Leaving the guild has to reach the relations, the player's guild id and the hints, not just
    // the guild's own fields.
    hero.receive(UnionModel, 15, undefined);
    const { haveUnion, unionName, onlineNum } = gd.union;
    const { unionWarList } = gd.guilds;
    expect([haveUnion, unionName, onlineNum, unionWarList]).toEqual([false, '', 0, {}]);
    // With the member list empty, the own post falls back to that of a plain member.
    expect([gd.union.getUnionPosition(), gd.player.unionid]).toEqual([UNION_CY, Long.Zero]);
    expect(gd.rewardDots.union_redpackage).toBe(0);
  });

  it('names posts', () => {
    const names = [5, 4, 3, 2, 1].map((post) => UnionData.getUnionPositionLang(post));
    expect(names).toEqual(['会长', '副会长', '左护法', '右护法', '成员']);
  });

  it('follows single requests for help', () => {
    // A request for help; its place is fixed, so that a later change of `x` can be told apart.
    const help = (recordId: number, seeker: number) => ({
      recordId: long(recordId),
      seekerId: long(seeker),
      seekerName: '甲',
      mapId: 5,
      x: 1,
      y: 1,
    });
    // Gives the notifications that one reply causes. As the expected results show, type 1 adds a
    // request, 2 removes it and 3 changes it.
    const change = (type: number, infos = help(1, 2)) =>
      notifications(gd.guildHelp, () => hero.receive(UnionModel, 91, { type, infos }));
    // Removing a request that isn't listed gives 478 without 477. The second request added is the
    // player's own.
    expect([change(2), change(1), change(1, help(2, ME))]).toEqual([[478], [478], [478]]);
    // Two requests were added, yet the window was opened once.
    expect(hero.windows.map(([id]) => id)).toEqual([329]);
    // The changed request keeps its record id, so it replaces the old one in its place: the list
    // reads 8, 1 and not 1, 8.
    expect(change(3, { ...help(1, 2), x: 8 })).toEqual([477, 478]);
    expect(gd.guildHelp.assistList.map(({ x }) => x)).toEqual([8, 1]);
    // This time the request is listed, so its removal gives 477 as well, and the player's own
    // remains.
    expect([change(2), gd.guildHelp.assistList.length]).toEqual([[477, 478], 1]);
  });

  it('calls and invites by questions in which names are harmless', () => {
    // The name carries markup, which the question must show as plain text.
    hero.receive(UnionModel, 52, { roleName: '<b>甲', mapId: 5, x: 3, y: 4 });
    hero.receive(UnionModel, 57, { unionId: long(7), unionName: '会', name: '乙' });
    // A second invitation while the first is unanswered raises no further question.
    hero.receive(UnionModel, 57, { unionId: long(8), unionName: '会', name: '丙' });
    expect(hero.alerts.map(({ id }) => id)).toEqual([
      '行会成员&lt;b&gt;甲在青石镇召集你，是否立即前往？',
      '乙邀请你加入行会“会”，是否同意？',
    ]);
    for (const alert of hero.alerts) alert.answer(1);
    // The answer goes to guild 7, whose question was shown, and not to guild 8, which came later.
    expect([hero.sent, hero.lastRequest(UnionModel)]).toEqual([[72005, 23001], { unionId: long(7) }]);
  });

  it('raises the altar with its gift while there is a level ahead', () => {
    // Level 1 has a further step, while level 2, with a `needGodl` of 0, is the last.
    start({ guildConfigs: { 2: { condition: HOLDS } }, union: { 1: { needGodl: 5 }, 2: { needGodl: 0 } } });
    gd.union.unionLevel = 1;
    // One gift is the least that the altar asks for.
    vi.spyOn(gd.bag, 'getCount').mockReturnValue(1);
    // Level, condition and gift are all in place, so the missing guild alone gives false.
    expect(gd.union.CanUpShenhuang()).toBe(false);
    gd.union.haveUnion = true;
    expect(gd.union.CanUpShenhuang()).toBe(true);
    // Raises the altar to level 2, where nothing is ahead any more, although the gift still lies
    // in the bag.
    hero.receive(UnionModel, 131, { juyiLevel: 2, juyiExp: 0 });
    expect(gd.union.CanUpShenhuang()).toBe(false);
  });

  it('knows what lies in its warehouse', () => {
    const item = (lid: number, count: number) => ({ ...blank(record(bagItem)), lid: long(lid), count });
    // Reply 62 brings the stock, 64 adds an item, 66 sets a new count and 68 brings a count of 0,
    // which takes item 2 out.
    hero.receive(UnionModel, 62, [item(1, 1), item(2, 1)]);
    hero.receive(UnionModel, 64, [item(3, 1)]);
    hero.receive(UnionModel, 66, [item(1, 9)]);
    hero.receive(UnionModel, 68, [item(2, 0)]);
    const counts = Object.entries(gd.guildHall.storageItems).map(([lid, { count }]) => [lid, count]);
    expect(Object.fromEntries(counts)).toEqual({ 1: 9, 3: 1 });
  });
});

describe('the castle', () => {
  // Lets five seconds pass and counts the 815s within them. The one that is sent when a packet
  // arrives falls outside.
  const told = () => notifications(gd.siege, () => clock.advance(5000)).filter((id) => id === 815).length;
  const packet = (startTime: number) => ({ startTime, size: 1, rewardTotal: 1, rewardCount: 0 });

  it('leaves a red packet whose end is told once', () => {
    start({ global: { 46078: { value: '60' } } });
    // This packet is 90 seconds old, past its limit of 60, but the next one replaces it before the
    // first check.
    hero.receive(UnionModel, 133, packet(10));
    hero.receive(UnionModel, 133, packet(98));
    expect(told()).toBe(0);
    // Five seconds have passed, so it is second 105 and this packet is 67 seconds old. The first
    // check tells its end, and the following five seconds stay silent.
    hero.receive(UnionModel, 133, packet(38));
    expect([told(), told()]).toEqual([1, 0]);
  });

  // Two ways to end the watch: an empty record from the server, and the disposal of the data.
  it.each([
    ['without a record', () => hero.receive(UnionModel, 133, undefined)],
    ['after a new login', () => gd.siege.dispose()],
  ])('watches no red packet %s', (_, end) => {
    hero.receive(UnionModel, 133, packet(100));
    end();
    expect(told()).toBe(0);
  });

  it('ranks who fights for it; an empty ranking changes nothing', () => {
    const guild = (rank: number) => ({ rank, unionId: Long.Zero, unionName: '', score: 0 });
    // Out of order and with a null, so that both the sorting and the dropping of empty entries are
    // tested.
    const ranking = { unionInfos: [guild(2), null, guild(1)], personInfos: [], systemScoreInfos: [] };
    hero.receive(ShobakModel, 6, ranking);
    // The empty reply comes after the full one, whose ranking must survive it.
    hero.receive(ShobakModel, 6, undefined);
    expect(gd.siege.sbkCurUnionList.map(({ rank }) => rank)).toEqual([1, 2]);
  });

  it('has a holder with two deputies, and a flag that stands again after the siege', () => {
    const holder = (position: number, name: string) => ({ position, name, unionName: '会', rid: Long.Zero });
    // Post 5 is the leader and 4 a deputy. The leader isn't first, and there is one deputy too
    // many: the first two in the list take the places.
    const holders = [holder(4, '乙'), holder(5, '甲'), holder(4, '丙'), holder(4, '丁')];
    const panel = (state: number) =>
      hero.receive(CrossShabakeModel, 4, { state, leaderBean: holders as never });
    panel(1);
    // After this reply the flag counts as fallen.
    hero.receive(CrossShabakeModel, 9, undefined);
    const { kfSbkSecondBean, kfSbkThirdBean, unionHZName, kfSbkQiziDie } = gd.kuafusbk;
    expect([unionHZName, kfSbkSecondBean?.name, kfSbkThirdBean?.name, kfSbkQiziDie]).toEqual([
      '甲',
      '乙',
      '丙',
      true,
    ]);
    // State 1 means that the siege still runs, so the same panel told again must not raise the
    // flag.
    panel(1);
    expect(gd.kuafusbk.kfSbkQiziDie).toBe(true);
    // With any state other than 1 the siege is over and the flag stands again.
    panel(0);
    expect(gd.kuafusbk.kfSbkQiziDie).toBe(false);
  });

  it('gives a buff and draws for donations', () => {
    const goal = (type: number, at: number, buffid: number) => ({ type, goal: at, buffid });
    // The higher goal comes first, so the buff can't depend on the order of rows. The third row
    // has a type that gives no buff, whatever its goal.
    start({ shaChengJuanXian: { 1: goal(2, 50, 5), 2: goal(2, 10, 1), 3: goal(1, 20, 9) } });
    const donate = (count: number, draws: number) => {
      // The number of rewards taken is what matters here, so they share one id.
      const baoKuReward = Array<number>(draws).fill(3);
      const rest = { mergeCount: 0, shaChengJuanXianBean: [] };
      hero.receive(ShachengjuanxianModel, 3, { ...rest, count, oldcount: count, baoKuReward });
      return [gd.kuafusbk.checkUpRedHint(), gd.kuafusbk.getJuanXianBuff()];
    };
    // 49 reaches the goal of 10 but not that of 50, which gives buff 1. 195,000 would make 19
    // draws, but 18 is the most: with 18 taken none is left, with 17 there is one.
    expect([donate(9, 0), donate(49, 0), donate(195_000, 18), donate(195_000, 17)]).toEqual([
      [false, 0],
      [false, 1],
      [false, 5],
      [true, 5],
    ]);
  });
});

it('the trial has a pause after each boss, in which no health is left', () => {
  // With 60 seconds each and pauses of 5, the bosses have the seconds 0 to 60, 65 to 125 and 130
  // to 190, the end of each span excluded.
  start({ global: { 16901: { value: '60#60#60' } } });
  // `continueTime` is in seconds, `left` in milliseconds. 30,000 of 60,000 ms left show 50 of 100
  // health.
  const health = (continueTime: number, left = 30_000) => {
    const times = { boss1dieTime: left, boss2dieTime: left, boss3dieTime: left };
    hero.receive(GradbossModel, 8, { continueTime, ...times });
    return [gd.guildTrial.bossType, gd.guildTrial.getUnionBossTrueHp(100, 69)];
  };
  // Seconds 60 and 125 fall into pauses: the boss number stays, but the health is 0. At 189 the
  // third boss has 6,000 of 60,000 ms left, hence 10.
  expect([health(0), health(60), health(65), health(125), health(130), health(189, 6000)]).toEqual([
    [0, 50],
    [0, 0],
    [1, 50],
    [1, 0],
    [2, 50],
    [2, 10],
  ]);
  clock.advance(7000);
  // Second 200 lies behind the last span, so the reply sets nothing. The end told before, six
  // seconds ahead, has passed after seven.
  expect(health(200)).toEqual([2, 0]);
  // A map of another class has no boss that goes by the clock.
  expect(gd.guildTrial.getUnionBossTrueHp(100, 1)).toBe(0);
});

it('flags tell who holds them; the treasure land tells its state', () => {
  const npc = (npcid: number, tags: string) => ({
    npcObject: { npcid, config: { function: tags } },
    setDuoQiName: vi.fn(),
  });
  // One NPC without the tag, one with the tag among others and one with the tag alone.
  const npcs = [npc(1, ''), npc(2, 'x#qizhi'), npc(3, 'qizhi')];
  vi.spyOn(emIns, 'getAllNpc').mockReturnValue(npcs as never);
  hero.receive(CrossunionoccupyModel, 4, { rid: long(3), npcunionName: ['2#会#1#7'] });
  // Each flag is given its own NPC id, and the NPC without the tag isn't called.
  expect(npcs.map(({ setDuoQiName }) => setDuoQiName.mock.calls)).toEqual([[], [[2]], [[3]]]);
  vi.spyOn(console, 'log').mockImplementation(() => {});
  const heard = notifications(gd.baodi, () => {
    hero.receive(UnionbaodiModel, 5, { totalCount: 1, monsterIdx: 1 });
    hero.receive(UnionbaodiModel, 8, 3);
  });
  // The two replies together cause a single notification.
  expect(heard).toEqual([728]);
});

describe('the camp', () => {
  // Rests ten seconds for each step of the id. The work may bring two items, but just the first
  // one has a task.
  const work = (id: number, item: number, task: number) => ({
    id,
    lqcd: id * 10,
    probability: `${item}#50|9#1`,
    itemtaskid: `${item}#${task}`,
  });
  // By kind, and within it the first row for camp 1 and the second for any other choice.
  const works = {
    2: [work(1, 101, 11), work(2, 102, 12)],
    4: [work(3, 201, 21), work(4, 202, 22)],
  };
  const choose = (type: number, lastExit = 0) =>
    hero.receive(ZhenyingModel, 2, { type, lastExit: long(lastExit) });

  it('may be chosen by a leader whose guild never left one', () => {
    const canChoose = (change: () => void) => {
      change();
      return gd.rewardDots.union_zhenying;
    };
    // The player leads the guild after `tell`, but the hint waits until the server has said that
    // there is no camp.
    expect([canChoose(tell), canChoose(() => choose(0))]).toEqual([0, 1]);
    // A time of leaving above 0 rules the choice out, and so does a camp already chosen. With
    // neither, the hint comes back.
    expect([canChoose(() => choose(0, 5)), canChoose(() => choose(1)), canChoose(() => choose(0))]).toEqual([
      0, 0, 1,
    ]);
    // A change of post has to renew the hint too, without a new reply about the camp.
    const appoint = (position: number) => hero.receive(UnionModel, 17, { id: long(ME), position });
    expect([canChoose(() => appoint(UNION_CY)), canChoose(() => appoint(UNION_HZ))]).toEqual([0, 1]);
  });

  it('is left with the guild', () => {
    // Without a camp there is nothing to leave, so nobody is told.
    expect(notifications(gd.zhenying, () => gd.zhenying.onUnionExit())).toEqual([]);
    choose(2);
    expect(notifications(gd.zhenying, () => gd.zhenying.onUnionExit())).toEqual([708]);
  });

  it('has work of its own, which rests by its kind', () => {
    start({ zhenyingbanzhuan: works, item: { 202: { 2: '密信' } } });
    choose(2);
    gd.zhenying.bzCfg = works[2][1] as never;
    const done = (cfgId: number) => hero.receive(ZhenyingModel, 10, { cfgId, state: 1 });
    // Row 4 rests 40 seconds, from 100,000 to 140,000 ms. The bag is still empty, so there is no
    // message about an item.
    done(4);
    expect([gd.zhenying.banzhuanTime, hero.notices]).toEqual([{ 4: 140_000 }, []]);
    gd.zhenying.banzhuanTime = {}; // the page was loaded anew
    // The rest of kind 4 comes back from storage. Kind 2 was never done, so its missing entry
    // gives 0.
    expect([2, 4].map((kind) => gd.zhenying.restsUntil(kind))).toEqual([0, 140_000]);
    // The bag holds what both kinds bring, but finished spying must report its own item, 202.
    hold(102, 202);
    done(4);
    expect(hero.notices).toEqual(['刺探成功，获得密信']);
    expect([hero.windows, hero.sent]).toEqual([[[870, [202, 4]]], [102008]]);
    // In camp 2 the second row applies. Numbers up to 2 mean copying and higher ones spying, so 3
    // gives row 4.
    expect([0, 2, 3].map((kind) => gd.zhenying.getZhenYingBanZhaunCfg(kind)?.id)).toEqual([2, 2, 4]);
  });

  it('looks for what one kind of work has brought, and takes each task once', () => {
    start({ zhenyingbanzhuan: works });
    choose(1);
    hold(101, 201);
    // Task 11 is already taken. Of the two items found, just 201 leads to a request, for task 21.
    gd.task.dailyTaskDic[1000] = { id: 11 } as never;
    expect([gd.zhenying.checkBagItemByType(1), gd.zhenying.checkBagItemByType(3)]).toEqual([101, 201]);
    expect(hero.sent).toEqual([102008]);
  });

  it('gives prestige only to those who have one', () => {
    // Level 2 has a cost with an empty part after "&", which counts as incomplete, and level 3 has
    // no cost at all. Neither may raise the hint.
    start({
      global: { 43213: { value: '31#32' } },
      task: { 31: { type: 5 }, 32: { type: 6 } },
      weiWangRank: { 1: { cost: '8#2' }, 2: { cost: '8#2&' }, 3: {} },
      open_level: { 723: { 1: { openCondition: HOLDS } }, 724: { 1: { openCondition: FAILS } } },
    });
    // Two pieces are just enough for the cost "8#2".
    vi.spyOn(gd.bag, 'getCount').mockReturnValue(2);
    // Task 32 is of type 6, so it has to lie under that key; state 3 means finished but not handed
    // in.
    gd.task.dailyTaskDic[6] = { id: 32, state: 3 } as never;
    const hints = () => [gd.weiwang.getTaskHint(), gd.weiwang.getLingQuHint(), gd.weiwang.getLevelUpHint()];
    const at = (level: number, isRequired: boolean) => {
      hero.receive(WeiwangModel, 2, { level, isRequired, isLevelUp: false });
      return hints();
    };
    // The finished task, the waiting reward and the payable level are all there, yet without a
    // camp no hint shows.
    expect([at(0, false), gd.weiwang.getWeiWangLevel()]).toEqual([[false, false, false], 0]);
    choose(1);
    // At level 0 level 1 can be paid and its reward waits. Later the reward is taken and the next
    // cost is incomplete or missing, so just the task's hint stays.
    expect([at(0, false), at(1, true), at(2, true)]).toEqual([
      [true, true, true],
      [true, false, false],
      [true, false, false],
    ]);
  });
});
