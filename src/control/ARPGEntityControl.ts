/*
 * Turns server messages about a map, and what stands or moves on it, into calls on the current
 * scene and on the shared stores under gd. A map is entered in two steps: an announced map id is
 * prepared and answered with a request, and the login reply then switches to the prepared map.
 * Handlers under onScene use this.scene directly, while those under on can run without a scene and
 * reach it through curInstance with a null check.
 */
import { checkCondition } from '#logic/conditions/check';
import { getCol } from '#logic/text/colour';
import { withAll } from '#net/backlog';
import type { Reply } from '#net/defineModel';
import { LandTreasureModel } from '#net/models/LandTreasureModel';
import { MapModel } from '#net/models/MapModel';
import { MoveModel } from '#net/models/MoveModel';
import { RankModel } from '#net/models/RankModel';
import { SoulPetModel } from '#net/models/SoulPetModel';
import type { Long } from '#platform/Long';
import { cm, emIns, gd, ncm } from '#registry';
import { GameSceneManager } from '#scene/GameSceneManager';
import { GameObjectCreator } from '#scene/record/GameObjectCreator';
import { SceneControl } from './SceneControl';

/**
 * Payload of one MapModel reply, looked up by its number, so the private methods below follow the
 * model when a reply changes shape.
 */
type Sent<N extends keyof (typeof MapModel)['replies']> = Reply<typeof MapModel, N>;

/**
 * Monster types that addMonster passes on as companions instead of monsters.
 */
const COMPANIONS = [15, 24];
const INVESTMENT_BUTTON = 100035;
const SEARCHED_CORPSE = 2;
const NOTICE_COLOUR = 83;
/**
 * The second argument of moveTo; it is all that sets reply 5 apart from reply 4.
 */
const RUN = 2;

/** The way into a map, and whatever enters it, changes on it and leaves it. */
export class ARPGEntityControl extends SceneControl {
  /** The world's statues: every view of a map shows them again. */
  private saveNetData: Sent<74> = [];

  constructor() {
    super();
    this.on(MapModel, {
      9: (login) => this.enter(login),
      10: ({ mid }) => {
        this.prepare(mid);
        const button = cm.activebuttons[INVESTMENT_BUTTON] as { showCondition: string } | undefined;
        // Looked up and checked at each reply 10, so a missing row or an unmet condition merely
        // leaves the request out; the map is prepared either way.
        if (button && checkCondition(button.showCondition))
          withAll(({ linglongtouziData }) => linglongtouziData.sendLoginReq());
      },
      18: ({ mid }) => {
        console.log(`尝试请求进入地图${mid}成功开始请求登录地图`);
        this.prepare(mid);
      },
      74: (statues) => {
        // Stored first, because the list may come while no scene exists; the next view then hands
        // it over.
        this.saveNetData = statues;
        this.curInstance?.updateDiaoXiangNpc(statues);
      },
    });
    this.onScene(MapModel, {
      1: (view) => {
        this.scene.updateView(view);
        this.scene.updateDiaoXiangNpc(this.saveNetData);
      },
      2: (bean) => this.scene.addPlayer(GameObjectCreator.createRoleByBean(bean)),
      3: (bean) => this.addMonster(bean),
      4: (bean) => this.scene.seeNpc(bean),
      5: (buff) => this.scene.addScenceBuff(buff),
      6: (bean) => this.addCompanion(bean),
      7: (bean) => this.addCompanion(bean),
      8: (id) => this.scene.pushExitEntityQuEue(id),
      11: (move) => {
        this.scene.changePosition(move);
        // Ids are compared as strings, since lid is a Long. While firstPlayer is null, as right
        // after a login, no quest check runs.
        if (emIns.firstPlayer?.uid === move.lid.toString()) gd.questing.checkChangePos();
      },
      13: (event) => this.scene.addEvent(event),
      14: (revival) => this.scene.relive(revival),
      15: (bean) => this.scene.addDrop(GameObjectCreator.createDrop(bean)),
      16: (looks) => this.scene.updateEquip(looks),
      24: (guild) => this.scene.updateUnion(guild),
      27: (looks) => this.scene.updateFashion(looks),
      32: (attributes) => this.scene.updateAttr(attributes),
      38: (name) => this.scene.updateAsuram(name),
      39: (state) => gd.yabiao.updateEmsState(state),
      40: (tomb) => {
        // Stored before the NPC check and the notice, so that both find the new tomb.
        gd.map.tombInfo = tomb;
        this.scene.checkNpc();
        gd.player.sendNotif(401, tomb);
      },
      42: (kind) => {
        const text = kind === SEARCHED_CORPSE ? '你搜索了一次尸体' : '采集完成';
        ncm.showDeed(text, getCol(NOTICE_COLOUR));
        // Both kinds of success end the digging and send 396; the failure in reply 56 ends it
        // without that notice.
        gd.arpgInst.stopMinig();
        gd.arpgInst.sendNotif(396);
      },
      43: (info) => gd.arpgInst.setMiningInfo(info),
      45: (point) => gd.arpgInst.setTreasurePoint(point),
      48: (time) => gd.arpgInst.keep('digCd', time.toNumber(), 410),
      49: (legend) => this.scene.updateChuanshuo(legend),
      55: (text) => this.scene.showPiaozi(text),
      56: () => {
        ncm.err('采集失败');
        gd.arpgInst.stopMinig();
      },
      58: (looks) => this.scene.updatePlayerSex(looks),
      62: (drop) => this.scene.addEffDrop(drop),
      63: (change) => this.scene.updatePlayerInvisibale(change),
      68: (change) => this.scene.updatePlayerPunishment(change),
      70: (ids) => markFlying(ids),
      75: (buffs) => this.scene.updateforeverBuffer(buffs),
      76: (effect) => this.scene.updateMinionEffect(effect),
      77: (effect) => this.scene.updateTequanEffect(effect),
      78: (bosses) => gd.inst.updateMiGongBossState(bosses),
      80: (panel) => gd.inst.updateMonsterPanelInfo(panel),
      81: (camp) => this.scene.updateZhenYing(camp),
      82: (level) => this.scene.updateWeiWangLevel(level),
      83: (rank) => this.scene.updateFenghao(rank),
      90: (model) => this.scene.updateMinionModel(model),
      91: (ore) => this.scene.updateKuangMai(ore),
      96: (bean) => this.scene.addBullet(GameObjectCreator.createBullet(bean)),
    });
    this.onScene(MoveModel, {
      4: (move) => this.scene.moveTo(move),
      5: (move) => this.scene.moveTo(move, RUN),
      8: (move) => this.scene.changeDir(move),
    });
    this.onScene(RankModel, { 2: (ranking) => this.scene.updateNpcNameByRank(ranking) });
    this.onScene(SoulPetModel, { 3: (speech) => this.scene.updateSoulPetSay(speech) });
    this.onScene(LandTreasureModel, {
      1: (owner) => gd.inst.keep('lsTreasureOwner', owner, 425),
      2: (points) => gd.inst.keep('lsJifen', points, 426),
      4: (value) => gd.arpgInst.sendNotif(427, value),
      // Replies 5 and 7 fill the same field, but only 7 passes a notice number along.
      5: (reward) => gd.inst.keep('receivedId', reward),
      7: (reward) => gd.inst.keep('receivedId', reward, 428),
    });
  }

  stopDelayFindPath(): void {
    this.curInstance?.stopDelayFindPath();
  }

  private prepare(mapId: number): void {
    gd.map.prepareToEnterMap(mapId);
    MapModel.ins().send12();
  }

  /**
   * The target comes from gd.map.prepareMapid and not from the login reply, so prepare must have
   * run before.
   */
  private enter(login: Sent<9>): void {
    GameSceneManager.Instance.changeMap(gd.map.prepareMapid);
    gd.map.lastLoginData = login;
    console.log('玩家登录地图成功');
    // The former player object is dropped before control passes to the new id.
    emIns.firstPlayer = null;
    emIns.changeControlPlayer(login.lid);
    gd.skill.summonDic = {};
  }

  /**
   * A monster without a config row counts as an ordinary one. A row of type 15 goes to
   * addCompanion, one of type 3 to checkMonster as a list of one.
   */
  private addMonster(bean: Sent<3>): void {
    const row = cm.getMonsterConfig(bean.mid);
    if (row && COMPANIONS.includes(row.type)) this.addCompanion(bean);
    else this.scene.checkMonster([bean]);
  }

  /**
   * Shared by replies 3, 6 and 7. When the creator yields nothing, nothing is added.
   */
  private addCompanion(bean: Sent<6>): void {
    const companion = GameObjectCreator.createPetByBean(bean);
    if (companion) this.scene.addMinion(companion);
  }
}

/** Picked-up drops fly into the bag; of a great many only some, so that the sky stays clear. */
function markFlying(ids: readonly Long[]): void {
  // Step between the ids that fly: 5 ids all fly, 6 give 3, 30 give 15, and 31 give 11 (indexes 0,
  // 3 and so on up to 30).
  const every = ids.length > 30 ? 3 : ids.length > 5 ? 2 : 1;
  for (let i = 0; i < ids.length; i += every) gd.map.attractLid[String(ids[i])] = true;
}
