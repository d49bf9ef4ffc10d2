import { AutoFight } from '#data/world/ArpgInstanceData';
import { checkCondition } from '#logic/conditions/check';
import { serverNow } from '#logic/time/server';
import { numbers } from '#logic/text/joined';
import { losesByLeaving } from '#logic/maps/leaving';
import { deliverToFindNpc } from '#logic/maps/travel';
import { CureModel } from '#net/models/CureModel';
import { MapModel } from '#net/models/MapModel';
import { clock } from '#platform/services/Clock';
import { cm, emIns, gd } from '#registry';
import type { Player } from '../entity/Player';
import { FightMode } from '../relations';
import { ArpgFirstPlayerAI } from './ArpgFirstPlayerAI';

/** Why the patrol last changed the map. */
const PatrolChange = { USUAL: 1, TO_HEAL: 2, REVIVED: 3 } as const;

const PATROL_ROW = 300001;
const HEALER = 1001;
/** Percent of health from which the hero goes out again. */
const HEALTHY = 95;
/** Milliseconds until a journey is asked for again. */
const JOURNEY_PAUSE = 5000;
/** The same for the healer. */
const CURE_PAUSE = 2000;

/** Kind 7: the hero goes from map to map and fights; he heals, comes back and strikes back as the player has set. */
export class ArpgPatrolAI extends ArpgFirstPlayerAI {
  private nextJourney = 0;
  private nextCure = 0;
  /** When he came to this place of his round. */
  private since = 0;

  override start(): void {
    super.start();
    // It also takes over again at the end of each way.
    if (!gd.autopatrol.isShoudong) return;
    this.nextJourney = this.nextCure = 0;
    this.since = clock.now;
  }

  override update(elapsed: number): void {
    if (gd.autopatrol.guajiState) super.update(elapsed);
    else emIns.changeAI(gd.arpgInst.autoFightType);
  }

  protected override check(hero: Player): void {
    super.check(hero);
    const patrol = gd.autopatrol;
    if (!patrol.isRechargeXunhang) return;
    const isHealthy = healthOf(hero) > HEALTHY;
    if (patrol.changeMap === PatrolChange.TO_HEAL) this.heal(isHealthy);
    if (patrol.isAutoFanji) this.strikeBack();
    if (patrol.changeMap !== PatrolChange.TO_HEAL || isHealthy) this.patrol(hero);
    if (patrol.guajiState) this.keepFighting();
  }

  private heal(isHealthy: boolean): void {
    const patrol = gd.autopatrol;
    if (isHealthy) {
      patrol.changeIndex();
      patrol.changeMap = PatrolChange.USUAL;
      return;
    }
    const healer = cm.mapnpc[HEALER];
    // The healer's first offer has a cooldown of its own.
    if (!healer || gd.cure.cureCd2 > 0 || gd.cure.cureCd > 0 || clock.now < this.nextCure) return;
    const pause = () => (this.nextCure = clock.now + CURE_PAUSE);
    pause();
    gd.map.gotoStagePoint(healer.x, healer.y, healer.mapid, false, false, () => {
      pause();
      CureModel.ins().send2(0);
    });
  }

  private strikeBack(): void {
    const attacker = gd.arpgInst
      .getAttackerName()
      .map(({ id }) => emIns.getEntity(id))
      .find((entity) => entity?.playerObject && !entity.playerObject.isDead);
    if (!attacker || emIns.firstPlayer?._entityTargetId === attacker.uid) return;
    if (gd.arpgInst.fightModel !== FightMode.ALL) MapModel.ins().send29(FightMode.ALL);
    this.attackTarget(attacker);
  }

  /** Goes to the map whose turn it is, and on when there is nothing left to fight. */
  private patrol(hero: Player): void {
    const patrol = gd.autopatrol;
    const row = patrol.place;
    if (!row) return;
    if (!checkCondition(row.conditions)) {
      patrol.guajiState = false;
      return;
    }
    if (!patrol.isOn(gd.map.curMapId)) {
      if (clock.now < this.nextJourney || losesByLeaving()) return;
      this.nextJourney = clock.now + JOURNEY_PAUSE;
      patrol.clearRandomCount();
      deliverToFindNpc(Number(row.param));
      this.since = clock.now;
      return;
    }
    if (patrol.changeMap === PatrolChange.REVIVED && gd.arpgInst.autoFightType === AutoFight.FIGHT) {
      patrol.changeMap = PatrolChange.USUAL;
    }
    const [minutes = 0] = numbers(cm.patrolMap[PATROL_ROW]?.param);
    if (minutes > 0 && patrol.patrolMap.length > 1 && clock.now - this.since > minutes * 60_000) {
      this.since = clock.now;
      this.thenLeave(() => patrol.changeIndex());
    } else this.lookAround(hero);
  }

  private lookAround(hero: Player): void {
    const patrol = gd.autopatrol;
    const now = serverNow();
    if (this.attacking || this.nextTarget(hero)) {
      patrol.curNullTime = 0;
      return;
    }
    patrol.curNullTime ||= now;
    const [, , , patience = 0] = numbers(cm.patrolMap[PATROL_ROW]?.param);
    if (now - patrol.curNullTime < patience * 1000) return;
    patrol.curNullTime = now;
    if (patrol.randomCount < patrol.maxRanomCount) patrol.AutoPatrolRandom();
    else {
      patrol.clearRandomCount();
      patrol.changeIndex();
    }
  }

  /** Tasks can wait while he is on patrol. */
  protected override plants(): readonly number[] {
    return [];
  }

  protected override isAtTask(): boolean {
    return false;
  }

  /** Where nobody is left the patrol has its own ways: it jumps, and then takes the next map. */
  protected override search(): void {}

  /** The patrol lives with the automatic fight: it starts that once, and ends when the player ends it. */
  private keepFighting(): void {
    const patrol = gd.autopatrol;
    if (gd.arpgInst.autoFightType === AutoFight.FIGHT) return;
    if (patrol.isShoudong) {
      patrol.isShoudong = false;
      gd.arpgInst.setAutoFight(AutoFight.FIGHT);
    } else if (patrol.changeMap === PatrolChange.USUAL) patrol.guajiState = false;
  }
}

function healthOf({ fighterObject: fighter }: Player): number {
  return fighter && fighter.maxHp > 0 ? (fighter.delayhp / fighter.maxHp) * 100 : 0;
}
