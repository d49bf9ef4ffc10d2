/*
 * Drives fightForReward through what decides between fighting at once and asking first: counts
 * unknown, counts used up, consent given, a bounty running. One hero lasts through the whole test,
 * so counts, alerts and fights pile up and the order of the steps matters.
 */
import { expect, test } from 'vitest';
import { BossChallengeData } from '#data/boss/BossChallengeData';
import { XuanShangData } from '#data/boss/XuanShangData';
import { RoleModel } from '#net/models/RoleModel';
import { XuanshangModel } from '#net/models/XuanshangModel';
import { AlertDialog, gd } from '#registry';
import { FAILS } from '../../../tests/harness/gameData';
import { TestHero } from '../../../tests/harness/hero';
import { challenge } from '../links';
import { fightForReward } from './bossRewards';

const [CAVE, FIELD, FREE] = [11, 12, 13];
const [BOSS, OTHER] = [7, 8];
const CLOSED = 21;

test('before a fight for nothing the player is asked, unless somebody pays for it', () => {
  const hero = new TestHero(
    {
      monster: { [BOSS]: { name: '牙将' } },
      bossTiaoZhan: { 1: { type: 1, showid: `${BOSS}`, mapid: `${CAVE}#${FREE}`, dropid: 1 } },
      droplimit: { 1: { id: 1, freeCount: 1 }, 2: { id: 2, freeCount: 1, maps: `${FIELD}` } },
      xuanShang: { 1: { type: 1, monsterId: `${BOSS}` } },
      deliver: { [CLOSED]: { toMapId: CAVE, condition: FAILS } },
    },
    { bossChallengeData: new BossChallengeData(), xuanShang: new XuanShangData(), huangbangling: {} },
  );
  const fights: number[] = [];
  // push returns the new length, so the callback reports true, and the list holds just the fights
  // that really ran.
  const fight = (mapId: number, boss: number) => fightForReward(mapId, boss, () => fights.push(mapId) > 0);
  const taken = (count: number) =>
    hero.receive(
      RoleModel,
      70,
      [1, 2].map((configId) => ({ configId, count, buyCount: 0 })),
    );
  // Nobody has told yet how many there are.
  expect([fight(CAVE, BOSS), fight(FIELD, OTHER), fight(99, OTHER)]).toEqual([true, true, true]);
  taken(1);
  // With one taken of one free, limits 1 and 2 have nothing left; map 99 falls under neither, and
  // an unknown count is treated as 1.
  expect([fight(CAVE, BOSS), fight(FIELD, OTHER), fight(99, OTHER)]).toEqual([false, false, true]);
  expect(hero.alerts.map(({ id }) => id)).toEqual([
    '今日奖励次数已用完，牙将不会给你留东西，还要打吗？',
    '今日奖励次数已用完，首领不会给你留东西，还要打吗？',
  ]);
  // He isn't asked about a fight that he can't have.
  expect([challenge(CLOSED, BOSS), hero.alerts.length]).toEqual([false, 2]);
  hero.alerts[0]!.answer(AlertDialog.AGREE);
  // The two held-back calls added nothing; agreeing to the first alert runs its callback, which
  // appends the last CAVE.
  expect(fights).toEqual([CAVE, FIELD, 99, 99, CAVE]);
  // The count stays used up, so it is the bounty that lets the next fight run unasked.
  hero.receive(XuanshangModel, 1, [{ type: 1, killInfoList: [0], hasDraw: false }] as never);
  expect([gd.xuanShang.wants(BOSS), fight(CAVE, BOSS)]).toEqual([true, true]);
});
