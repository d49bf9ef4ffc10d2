/*
 * Takes messages about instances and shared maps and files them in the stores under gd, often with
 * a numbered notice for whoever shows them. Handlers are registered once, in the constructor, and
 * look up the map through scene() when a message comes; with no map, the data is still stored and
 * the part for the map is skipped. Values that belong together are written before their notice
 * goes out. Offers of an instance or a called boss become questions first, and a request is sent
 * only from the player's answer.
 */
import { Notif } from '#data/Notif';
import { CallBack3 } from '#logic/CallBack';
import { Html } from '#logic/Html';
import { present } from '#logic/lists';
import { oneCall } from '#logic/maps/summons';
import { challenge } from '#logic/links';
import { withAll } from '#net/backlog';
import { DreamLandModel } from '#net/models/DreamLandModel';
import { DuplicateModel } from '#net/models/DuplicateModel';
import { FirechinesedragonModel } from '#net/models/FirechinesedragonModel';
import { LingLongTowerModel } from '#net/models/LingLongTowerModel';
import { MapModel } from '#net/models/MapModel';
import { PlayModel } from '#net/models/PlayModel';
import { clock } from '#platform/services/Clock';
import { AlertDialog, cm, emIns, gd, ncm, uim } from '#registry';
import { GameSceneManager } from '#scene/GameSceneManager';
import { ARPGFireMonkey } from '#scene/instance/ARPGFireMonkey';
import type { ARPGInstanceBase } from '#scene/instance/ARPGInstanceBase';
import { ARPGZombieHunterMap } from '#scene/instance/ARPGZombieHunterMap';
import { GameObjectCreator } from '#scene/record/GameObjectCreator';
import { Control } from './Control';

/**
 * This and the next are duplicateType values that decide which boss store gets an instance result.
 */
const SAMSARA = 8;
const WORLD_BOSS = 9;
/**
 * Map class on which an empty item list in PlayModel reply 1 clears the owner.
 */
const OWNERLESS_CLASS = 50;
const FIRE_WINDOW = 845;
const FLOOR_RESULT = 306;
const MODE_LINE = 10;

/** The controller of the current map, if there is one. */
const scene = (): ARPGInstanceBase | null => GameSceneManager.Instance.curInstance;

/** Instances and the maps that many play together. These messages count with or without a map on the screen. */
export class ARPGInstanceControl extends Control {
  constructor() {
    super();
    this.takeMaps();
    this.takeInstances();
    this.takeSharedMaps();
    this.on(FirechinesedragonModel, {
      3: () => {
        // Set before the result window opens, so that the window can read it.
        gd.running.keep('lordBeaten', true, 769);
        uim.show(FLOOR_RESULT);
      },
    });
    this.on(DreamLandModel, {
      1: (seconds) => gd.inst.keep('dreamlandTime', seconds, 500),
    });
    this.on(LingLongTowerModel, {
      5: (tower) => gd.running.updateLLT(tower),
      6: (dice) => gd.running.onLLTDiceResult(dice),
      7: (wheel) => gd.running.updateLLTCircle(wheel),
      9: (rewards) => gd.running.updatelltReward(rewards),
    });
  }

  private takeMaps(): void {
    this.on(MapModel, {
      22: (owner) => gd.arpgInst.setOwner(owner),
      26: (offer) => gd.arpgInst.reliveHandle(offer),
      30: (mode) => changeFightMode(mode),
      50: (ruins) => gd.bossMaps.updateKuafuyjInfo(ruins),
      51: (count) => gd.bossMaps.updateKuafuyjNum(count),
      52: (ruin) => gd.bossMaps.getKuafuyjInfo(ruin),
      57: ({ skillId, level }) => {
        // The level goes in first, because the notice number travels with the id: by then both
        // values are in place.
        gd.arpgInst.mapskillLevel = level;
        gd.arpgInst.keep('mapskillid', skillId, 305);
      },
      59: (assist) => scene()?.updatePlayerAssistInfo(assist),
      64: (info) => gd.arpgInst.setDigCrystal(info),
      65: (count) => gd.arpgInst.setDigCrystalLeftCount(count),
      66: (info) => gd.arpgInst.updatePlayerDigCrystal(info),
      71: ({ lid, recoverLeftTime }) => {
        const monster = emIns.getEntity(lid.toString())?.monsterObject;
        // The entity may have left, or may be no monster; then neither the time is set nor the
        // notice sent.
        if (!monster) return;
        monster.nextRecoverHpTime = recoverLeftTime;
        gd.arpgInst.sendNotif(527);
      },
      72: (state) => scene()?.updateMonsterPickState(state),
      84: (ranking) => {
        gd.bossMaps.setHongHuangBossRankData(ranking);
        gd.bossMaps.sendNotif(741, ranking);
      },
      86: (monsters) => gd.map.updateMiniMapMonsterData(monsters),
      89: (info) => gd.inst.updateKuangMaiInfo(info),
      93: ({ roleId, planGroup }) => {
        // The reply names a role, and only the player's own group is stored; those of others are
        // ignored here.
        if (roleId === gd.player.uid.toString()) gd.player.zhenYingActivityGroup = planGroup;
      },
      94: (drops) => {
        // Without a map the optional call also skips its argument, so no drop object is created.
        for (const drop of present(drops)) scene()?.addDrop(GameObjectCreator.createDrop(drop));
      },
      95: (ids) => {
        for (const id of ids) scene()?.pushExitEntityQuEue(id);
      },
    });
  }

  private takeInstances(): void {
    this.on(DuplicateModel, {
      1: (start) => gd.running.begin(start),
      5: () => gd.running.keep('dupstate', 2, 769),
      7: (monsters) => gd.running.keep('playerMonsterArr', monsters),
      9: (result) => {
        // An unknown instance id gives no kind, and the result is then dropped like that of any
        // other type.
        const kind = cm.duplicate[result.duplicateId]?.duplicateType;
        if (kind === SAMSARA) gd.bossMaps.setSamsaraData(result);
        else if (kind === WORLD_BOSS) gd.bossMaps.setWorldBossData(result);
      },
      10: (value) => gd.running.sendNotif(186, value),
      13: (book) => gd.cangbaotu.getDugBookInfo(book),
      14: (book) => gd.cangbaotu.changeDugBook(book),
      15: (value) => gd.running.getNMGZInfo(value),
      16: (value) => gd.running.getNMGZReward(value),
      18: (value) => gd.running.getNMGZBossState(value),
      19: (value) => gd.running.getYMSYInfo(value),
      20: (value) => gd.running.getYMSYBossState(value),
      21: (state) => gd.cangbaotu.getCbtBossState(state),
      23: (count) => gd.running.keep('jianjiMonsterInfo', count, 464),
      26: (state) => gd.running.keep('ymsyRewardState', state, 460),
      28: (city) => {
        // Keyed by the id as a string, with the Long itself as value. The whole table is replaced,
        // so helpers who are no longer listed disappear, and a repeated id takes one entry.
        gd.running.defendCityGuys = Object.fromEntries(city.helpFriends.map((id) => [id.toString(), id]));
        gd.running.keep('defendCityInfo', city, 461);
      },
      30: (duplicateId) => offerInstance(duplicateId),
      31: (value) => gd.running.sendNotif(243, value),
      38: (bought) => keepEntries(bought),
      39: (bought) => keepEntries(bought),
      43: (bosses) => {
        // The hint is checked after the new boss data is in.
        gd.bossMaps.setPersonalBossData(bosses);
        withAll(({ rewardDots }) => rewardDots.checkPersonalBossHint());
      },
      45: (count) => gd.bossMaps.updateDuplicateCount(count),
      46: (bosses) => gd.bossMaps.setFairylandBossDic(bosses),
      51: ({ bean, doubleList }) => {
        for (const { duplicateId, leftChallengeCount } of present(bean)) {
          // Only the first id of the list serves as key: ids [7, 8] with 3 challenges left set
          // entry 7 to 3. An empty list is skipped, and bosses that aren't mentioned keep their
          // count.
          const [first] = duplicateId;
          if (first !== undefined) gd.bossMaps.materialbossdic[first] = leftChallengeCount;
        }
        // Unlike the counts, this table is rebuilt each time: [4, 9] becomes {4: 4, 9: 9}, and ids
        // missing from the list are gone.
        gd.bossMaps.materialbosstimedic = Object.fromEntries(doubleList.map((id) => [id, id]));
        gd.bossMaps.sendNotif(193);
      },
      53: (rewards) => void uim.show(730, { data: rewards, args: [] }),
      56: (hunter) => {
        gd.running.updateZombieHunter(hunter);
        const map = scene();
        // The hunter data is stored on any map; the owner is redrawn only on this kind. A null map
        // fails the test too.
        if (map instanceof ARPGZombieHunterMap) map.updateOwner();
      },
      57: (ranking) => gd.running.keep('fmpkRankInfo', ranking, 514),
      59: (value) => gd.running.sendNotif(515, value),
      60: (time) => gd.running.keep('pkStartTime', time, 513),
      61: (counts) => gd.bossMaps.setDuplicateCount(counts),
      64: ({ x, y }) => gd.map.gotoStagePoint(x, y, gd.map.curMapId, true),
      65: (info) => {
        gd.bossMaps.fireMonkeyInfo = info;
        gd.bossMaps.sendNotif(549, info);
        const map = scene();
        if (map instanceof ARPGFireMonkey) map.updatePlayer();
        // A new owner brings a new end to a window that is open already.
        if (info.ownerTime) uim.show(FIRE_WINDOW, { data: info.ownerTime, args: [] });
        else uim.hide(FIRE_WINDOW);
      },
      66: (count) => {
        gd.bossMaps.shengsiGateNum = count;
        gd.bossMaps.sendNotif(569);
      },
      71: () => gd.running.sendNotif(597),
      76: (spots) => gd.running.keep('jiqingpaodianData', spots, 713),
      79: (count) => gd.running.keep('liangongfangKillNum', count, 771),
      80: (rewards) => void uim.show(307, { data: rewards, args: [] }),
    });
  }

  /** Maps that many play on together. */
  private takeSharedMaps(): void {
    this.on(PlayModel, {
      1: ({ itemBean }) => {
        const { arpgInst, map } = gd;
        arpgInst.sendNotif(258);
        // Items, or a map of another class, lead to notice 226 with the map's type, or 1 when the
        // map has no row. Only an empty list on a map of class 50 resets the owner.
        if (itemBean.length > 0 || map.config.cls !== OWNERLESS_CLASS) {
          arpgInst.sendNotif(226, cm.mapPlay[map.curMapId]?.mapType ?? 1);
        } else arpgInst.keep('ownerData', null, 220);
      },
      4: (times) => gd.inst.keep('dumTimes', times, 215),
      5: (value) => gd.inst.sendNotif(216, value),
      7: (value) => gd.inst.sendNotif(217, value),
      8: (value) => gd.inst.sendNotif(218, value),
      13: (uses) => {
        // Merged into the marks: items that the message leaves out keep their earlier number.
        for (const { globalId, useNum } of present(uses)) gd.inst.itemUseMark[globalId] = useNum;
        gd.inst.sendNotif(195, uses);
      },
      18: ({ killerId, playerName, killName }) => {
        // The same message goes to both sides. For the killer the other one is playerName, for the
        // loser it is killName.
        const isKiller = killerId.equals(gd.player.uid);
        const you = Html.str('你', Html.New105);
        // Names are escaped because they end up inside markup.
        const other = Html.str(Html.escape(isKiller ? playerName : killName), Html.New105);
        const msg = isKiller ? `${other}被${you}击败了` : `${you}被${other}击败了`;
        gd.inst.sendNotif(254, { state: isKiller ? 1 : 0, msg });
        ncm.show(msg);
      },
      28: ({ mapId, isDoubleChallenge }) => {
        gd.boss.bossDoubleDic[mapId] = isDoubleChallenge;
        gd.boss.sendNotif(97);
      },
      31: (ranking) => gd.inst.setHurtBossRank(ranking),
      33: (value) => gd.setting.updateChuangShiRemind(value),
      34: (summons) => offerSummons(summons),
      40: (time) => gd.inst.getGuwuTime(time),
      41: (count) => gd.inst.setGuwuAllCount(count),
      42: (seconds) => gd.inst.keep('mapPlayRemainTime', seconds, 500),
      43: ({ mapId, timeStamp }) => {
        // Times for a map other than the current one are ignored, so they can't overwrite the time
        // on show.
        if (mapId !== gd.map.curMapId) return;
        gd.times.timeStamp = timeStamp;
        scene()?.showTrainRoomTime();
      },
    });
  }
}

function changeFightMode(mode: number): void {
  const { arpgInst } = gd;
  // Compared before the new mode is kept; the other way round the chat line would never appear. A
  // repeated mode writes no line but is still kept and passed to the map.
  if (mode !== arpgInst.fightModel) {
    const content = `[攻击模式:${arpgInst.getFightModelStr(mode)}]`;
    gd.chat.onRecivedAnnouce2({ type: MODE_LINE, content });
  }
  arpgInst.keep('fightModel', mode, Notif.FIGHT_MODE);
  scene()?.updateFightMode();
}

/**
 * Replies 38 and 39 both end here, so the later of the two wins.
 */
function keepEntries({ count, hasBuyCount }: { count: number; hasBuyCount: number }): void {
  gd.bossMaps.kelbindupNum = count;
  gd.bossMaps.kelbindupBuyNum = hasBuyCount;
  gd.bossMaps.sendNotif(114);
}

/**
 * One for each kind of question, so that instance offers and boss calls are handled apart.
 */
const [askToInstance, askToBoss] = [oneCall(), oneCall()];

/** Milliseconds after which the team knows that somebody is on another map. */
const TOLD = 5000;

/** An instance that is offered: who agrees enters it. */
function offerInstance(duplicateId: number): void {
  // An unknown instance falls back to map 0; if no name is found, no question is asked.
  const { mapId = 0 } = cm.duplicate[duplicateId] ?? {};
  const name = cm.map[mapId]?.name;
  if (!name) return;
  const asked = clock.now;
  // Fixed when the offer comes: someone who leaves the team before answering is still treated as a
  // team member.
  const isForTeam = gd.group.teamMember.length > 1;
  const answer = new CallBack3((button) => {
    if (button !== AlertDialog.AGREE) return;
    // Whom his mates have called doesn't go alone, nor when he has none any more. At first nobody has told where they are.
    const isLate = clock.now - asked > TOLD && !gd.group.isMateOn(mapId);
    // In a team of three, an answer after 3000 ms enters at once; after 8000 ms it enters only if
    // a mate is on that map. Exactly 5000 ms isn't late yet. A player without a team enters at any
    // time.
    if (isForTeam && isLate) ncm.err(`${name}里已经没有你的队友了`);
    else DuplicateModel.ins().send2(duplicateId);
  });
  askToInstance(AlertDialog.showAlertById(118, answer, name));
}

/** A boss has been called on another map: who agrees travels there. */
function offerSummons({ mapId, monsterId }: { mapId: number; monsterId: number }): void {
  const monster = cm.getMonsterConfig(monsterId);
  const map = cm.map[mapId];
  // The current map must allow calls with convene 1, and both the monster and its map must be
  // known; otherwise the call passes without a question.
  if (gd.map.config.convene !== 1 || !monster || !map) return;
  const answer = new CallBack3((button) => {
    if (button !== AlertDialog.AGREE) return;
    // Looked up when the player agrees, not when asked. Rows 12 and 40 leading to the map give
    // "12#40" for challenge; without any row the server is asked by map id instead.
    const ways = Object.values(cm.deliver).filter((row) => row.toMapId === mapId);
    if (ways.length > 0) challenge(ways.map(({ id }) => id).join('#'), monsterId);
    else PlayModel.ins().send3(mapId);
  });
  askToBoss(AlertDialog.showAlertById(138, answer, [monster.name, map.name]));
}
