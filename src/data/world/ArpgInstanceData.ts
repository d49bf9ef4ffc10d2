import { checkRoundPos } from '#logic/maps/flagRings';
import { lastHunt } from '#data/tasks/lastHunt';
import { taskOfNpc } from '#data/tasks/npcTasks';
import { hideReliveDialog, showReliveDialog } from '#logic/windows';
import type { Reply } from '#net/defineModel';
import { MapModel } from '#net/models/MapModel';
import type { BuffModel } from '#net/models/BuffModel';
import type { SlaveModel } from '#net/models/SlaveModel';
import type { Long } from '#platform/Long';
import { clock } from '#platform/services/Clock';
import { cm, emIns, gd, NpcDialogManager, uim } from '#registry';
import type { Entity } from '#scene/entity/Entity';
import { DataBase } from '../DataBase';
import { Notif } from '../Notif';
import { nextFloor } from '../towers/towers';
import { FIGHT_MODE_NAMES } from './fightModes';

type OnMap<N extends keyof (typeof MapModel)['replies']> = Reply<typeof MapModel, N>;
type Buff<N extends keyof (typeof BuffModel)['replies']> = Reply<typeof BuffModel, N>;

/** What the hero does by himself. Mode 3 is run by the patrol while that is on. */
export const AutoFight = { FIGHT: 1, WALK: 2, MANUAL: 3, ESCORT: 4, HALTED: 50 } as const;

/** How long somebody who hit the hero counts as an attacker. */
const ATTACKER_TIME = 3000;
const INGOTS = 20;
/** Cells from which buried treasure can be dug up. */
export const DIG_REACH = 2;
const DIG_OFFERED = 412;
/** Where a cell lies: in the ring of a flag. */
const IN_RING = 1;
/** Classes of maps where a death ends the challenge, and the windows that tell its result. */
const Tower = { map: 85, result: 891 } as const;
const Beasts = { map: 104, result: 889 } as const;
/** Of the arena's maps. */
export const ARENA_CLASS = 58;
/** Kinds of dialogs. */
const USUAL_DIALOG = 2;
const TASK_DIALOG = 100;

/** The hero on the current map: his automatic play, the attack mode, his attackers, death and gathering. */
export class ArpgInstanceData extends DataBase {
  /** One of `AutoFight`. */
  autoFightType: number = AutoFight.MANUAL;
  /** The attack mode: whom the hero's blows may strike. */
  fightModel = 0;
  /** The mouse button of the last press: 2 right, else 0; -1 before the first. */
  clickType = -1;
  /** The hero stands where nobody can be attacked. */
  issafe = false;
  /** The NPC to talk to on arrival: its place in `mapnpc` and, where that stands several times, its unique id. */
  findNPCid = 0;
  findNpcLid: Long | null = null;
  readonly separateNpcIdList: readonly number[] = [9002, 9003];
  isDuoqi = false;
  hpRemindBol = true;
  /** Other players are hidden as long as the place isn't crowded. */
  autoHide = false;

  /** The map to which he is on his way to fight. */
  fightsOn: number | undefined;
  /** The kind of boss for which he has come: he fights it before others. Or the herb that he gathers until he stops. */
  soughtBoss = 0;
  /** Whom a link that belongs to no task has sent him to hunt: his tasks wait. */
  soughtPrey: readonly number[] = [];
  /** He was on such a hunt when he last set out for a fight: no task takes him back afterwards. */
  leftHunt = false;

  /** Who owns a monster, by its unique id; the last one named. */
  ownerDic: Record<string, { ownerId: Long; name: string }> = {};
  ownerData: OnMap<22> | null = null;

  // Digging and gathering.
  miningInfo: OnMap<43> | null = null;
  miningTargetUid: Long | null = null;
  treasurePoint: OnMap<45> | undefined;
  /** Server millisecond at which the hero may dig again. */
  digCd = 0;
  diging = false;
  cbtRunning = false;
  digCrystal: OnMap<64> | undefined;
  digCrystalLeftCount = 0;
  playerDigCrystal: Record<string, number> = {};

  // What the map lends to the hero.
  mapskillid = 0;
  mapskillLevel = 0;
  SlaveState = 0;
  Slaveinfo: Reply<typeof SlaveModel, 2> | undefined;
  /** The server second at which the dead pet lives again. */
  slaveReliveTime = 0;
  tongTianTeQuanUIPos = false;

  private onTreasure = false;
  /** What the hero was doing when his automatic play was halted. */
  private halted: number = AutoFight.MANUAL;
  private readonly attackers = new Map<string, { name: string; time: number }>();

  /** Changes what the hero does by himself. */
  setAutoFight(type: number): void {
    const changes = type !== this.autoFightType;
    this.autoFightType = type;
    if (type !== AutoFight.WALK) gd.questing.isIngTaskGo = false;
    if (type === AutoFight.MANUAL) {
      this.forgetHerbs();
      lastHunt.forget();
    }
    if (changes) emIns.changeAI(type);
    gd.player.sendNotif(Notif.AUTO_FIGHT, type);
  }

  /** The hero sets out to fight on a map: there he begins by himself. */
  fightOn(mapId: number, boss = 0): void {
    this.fightsOn = mapId;
    this.soughtBoss = boss;
    this.leftHunt = this.soughtPrey.length > 0;
    const isHere = mapId === gd.map.curMapId;
    // After a boss of this map the hunt goes on.
    if (!isHere || !boss) this.soughtPrey = [];
    if (!isHere) return;
    // A boss is a matter of minutes; other hunts take the place of what he did before.
    if (boss) gd.questing.callAway();
    else gd.questing.dropErrand();
    this.setAutoFight(AutoFight.FIGHT);
  }

  /** He has gathered enough, or a task counts what he takes. */
  forgetHerbs(): void {
    this.soughtPrey = [];
    if (cm.monster[this.soughtBoss]?.gather) this.soughtBoss = 0;
  }

  /** The hero does nothing by himself for a while: the connection is lost, or he digs. */
  haltAutoFight(): void {
    if (this.autoFightType !== AutoFight.HALTED) this.halted = this.autoFightType;
    this.setAutoFight(AutoFight.HALTED);
  }

  /** He may again: a fight goes on, while a way has to be found anew. */
  resumeAutoFight(): void {
    if (this.autoFightType !== AutoFight.HALTED) return;
    this.setAutoFight(this.halted === AutoFight.FIGHT ? AutoFight.FIGHT : AutoFight.MANUAL);
  }

  getFightModelStr(mode = this.fightModel): string {
    return FIGHT_MODE_NAMES[mode] ?? '';
  }

  /** Why a player can't be attacked where fights are allowed. */
  get whyBarred(): string {
    return `${this.getFightModelStr()}模式打不了对方，先换一种攻击模式`;
  }

  /** Opens the dialog of an NPC in the scene. A task that he has for the player comes first. */
  openNPCDialog(npc: Entity): void {
    const config = npc.npcObject?.config;
    if (!config) return;
    const kind = taskOfNpc(config.id) ? TASK_DIALOG : config.dialogType || USUAL_DIALOG;
    NpcDialogManager?.Instance.showTips(kind, config, null, { npcLid: npc.realUid });
  }

  /** The hero was hit. */
  addAttacker(attacker: Entity): void {
    if (!attacker.playerObject) return;
    const isNew = !this.getAttackerName().some(({ id }) => id === attacker.uid);
    this.attackers.set(attacker.uid, { name: attacker.playerObject.name, time: clock.now });
    if (isNew) this.sendNotif(707);
  }

  /** The players who hit the hero within the last seconds. */
  getAttackerName(): { id: string; name: string }[] {
    for (const [id, { time }] of this.attackers) {
      if (clock.now - time > ATTACKER_TIME) this.attackers.delete(id);
    }
    return Array.from(this.attackers, ([id, { name }]) => ({ id, name }));
  }

  /** A crowd ends the automatic hiding of other players. */
  checkCrowd(count: number, limit: number): void {
    if (!this.autoHide || count < limit) return;
    this.autoHide = false;
    this.sendNotif(187);
  }

  setOwner(owner: OnMap<22>): void {
    this.ownerData = owner;
    const uid = owner.lid.toString();
    if (owner.ownerId.isZero()) delete this.ownerDic[uid];
    else this.ownerDic[uid] = owner;
    if (gd.map.mzBossLid?.equals(owner.lid)) gd.map.mzBossOwner = owner.name;
    this.sendNotif(222, owner);
  }

  /** The hero is dead: the map decides how he comes back. */
  reliveHandle(offer: OnMap<26>): void {
    this.sendNotif(Notif.HEALTH);
    this.sendNotif(236);
    this.checkRing(false);
    gd.questing.waitsForPlayer = true;
    const { cls } = gd.map.config;
    const patrol = gd.autopatrol;
    if (cls === Tower.map) {
      const configId = nextFloor(gd.tongtianroad.tower).floor?.id ?? 0;
      uim.show(Tower.result, { data: { configId, success: 0 }, args: [] });
    } else if (cls === Beasts.map) uim.show(Beasts.result, { data: -1, args: [] });
    else if (patrol.guajiState && patrol.isAutoFuhuo) {
      // Who can't pay for the spot gets up in town, and the healer sees him first.
      const canPay = gd.bag.getCount(INGOTS, true) >= offer.cost;
      if (canPay) {
        patrol.changeMap = 3;
        patrol.changeIndex();
      } else patrol.rest();
      MapModel.ins().send25(Number(canPay));
    } else {
      // Wherever he gets up he goes back to his round.
      if (patrol.guajiState) patrol.changeMap = 3;
      showReliveDialog({ data: offer, args: [] });
    }
  }

  /** The hero is alive again. */
  relived(): void {
    if (uim.getUI(992)) hideReliveDialog();
    // There one death is the last: who stands up again only watches.
    if (gd.map.config.cls === ARENA_CLASS) this.setAutoFight(AutoFight.MANUAL);
    this.sendNotif(Notif.HEALTH);
  }

  /** A monster is to be the hero's kill. Of one that was somebody's when it came into view only his name is known. */
  owns(uid: string): boolean {
    const owner = this.ownerDic[uid];
    return !!owner && (owner.ownerId.equals(gd.player.uid) || owner.name === gd.player.roleName);
  }

  addShowBuff(buff: Buff<5>): void {
    gd.times.spBuff[buff.id.toString()] = buff;
    this.sendNotif(264, buff);
  }

  removeShowBuff(buff: Buff<6>): void {
    delete gd.times.spBuff[buff.id.toString()];
    this.sendNotif(265, buff);
  }

  updateSpecialBuff(buff: Buff<8>): void {
    const wasOn = !!gd.times.slBuff?.shenlong;
    gd.times.slBuff = buff;
    this.sendNotif(266, buff);
    if (buff.shenlong && !wasOn) this.sendNotif(267, buff);
  }

  updateReviveBuffCd(second: Buff<9>): void {
    gd.times.reviveBuffCd = second;
    this.sendNotif(268, second);
  }

  setMiningInfo(info: OnMap<43>): void {
    this.miningInfo = info;
    const { typeStr, totalTime, limitTime } = info;
    this.sendNotif(397, { typeStr, totalTime, limitTime, callback: null });
  }

  setTreasurePoint(point: OnMap<45>): void {
    this.keep('treasurePoint', point, 409);
    this.checkTreasure();
  }

  /** Cells from the hero to what is buried on this map. */
  get treasureAway(): number {
    const { treasurePoint: spot } = this;
    const hero = emIns.firstPlayer?.gameObject;
    if (!hero || spot?.mapId !== gd.map.curMapId) return Infinity;
    return Math.max(Math.abs(hero.gridX - spot.x), Math.abs(hero.gridY - spot.y));
  }

  /** The hero stands on another cell, or the treasure lies elsewhere: where he can dig, he is offered a shovel. */
  checkTreasure(): void {
    const isHere = this.treasureAway <= DIG_REACH;
    if (isHere === this.onTreasure) return;
    this.onTreasure = isHere;
    this.sendNotif(DIG_OFFERED, isHere);
  }

  /** The hero stands on another cell, has fallen or lives again: he may have come to a flag or left it. */
  checkRing(isAlive = true): void {
    const hero = emIns.firstPlayer?.gameObject;
    if (!hero) return;
    const ring = checkRoundPos(hero.gridX, hero.gridY);
    const isInRing = isAlive && ring.state === IN_RING;
    if (isInRing === this.isDuoqi) return;
    this.isDuoqi = isInRing;
    if (isInRing) gd.crossunionoccupy.curNpcId = ring.npcId;
    gd.player.sendNotif(580);
  }

  updatePlayerDigCrystal({ lid, count }: OnMap<66>): void {
    this.playerDigCrystal[lid.toString()] = count;
  }

  setDigCrystal(info: OnMap<64>): void {
    this.keep('digCrystal', info);
  }

  setDigCrystalLeftCount(count: number): void {
    this.keep('digCrystalLeftCount', count);
  }

  /** Gathering is done or broken off. */
  stopMinig(): void {
    this.miningInfo = null;
    this.miningTargetUid = null;
    this.sendNotif(398);
  }

  updateTequanPos(): void {
    this.sendNotif(541);
  }

  /** What was true of the map that the hero leaves. */
  clear(): void {
    emIns.firstPlayer?._entityAI?.closeNPCDialog();
    this.attackers.clear();
    this.ownerDic = {};
    this.ownerData = this.miningInfo = this.miningTargetUid = null;
    this.isDuoqi = this.diging = this.cbtRunning = this.issafe = false;
  }
}
