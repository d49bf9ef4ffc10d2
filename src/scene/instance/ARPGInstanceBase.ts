import { Notif } from '#data/Notif';
import type { Reply } from '#net/defineModel';
import type { BuffModel } from '#net/models/BuffModel';
import type { FightModel } from '#net/models/FightModel';
import type { MapModel } from '#net/models/MapModel';
import type { SoulPetModel } from '#net/models/SoulPetModel';
import { AudioManager } from '#platform/services/AudioManager';
import { clock } from '#platform/services/Clock';
import { emIns, gd, ncm } from '#registry';
import { AIManager } from '../ai/AIManager';
import { Action } from '../animation/Action';
import { FloatingText } from '../effect/FloatingText';
import type { Entity } from '../entity/Entity';
import { EntityFreeFsm } from '../entity/states';
import { ARpgBuffManager } from '../fight/ARpgBuffManager';
import { fall, showHealth } from '../fight/hits';
import { SkillManager } from '../fight/SkillManager';
import { hasWayOut } from '../mapChange';
import type { MoveBean } from '../record/beans';
import { findAnimal, InstanceChanges } from './InstanceChanges';

type OnMap<N extends keyof (typeof MapModel)['replies']> = Reply<typeof MapModel, N>;
type InFight<N extends keyof (typeof FightModel)['replies']> = Reply<typeof FightModel, N>;

const RUN = 2;
const CHARGE_CELL_TIME = 70;
const CORPSE_TIME = 1000;
const FADE_TIME = 300;

/** By then a corpse is gone in which there is nothing. */
const SEARCHED_AFTER = 2000;

/** Who has slain a boss may search what he carried. */
function offerCorpse({ uid, realUid, gameObject, monsterObject }: Entity): void {
  if (!gd.arpgInst.owns(uid)) return;
  if (monsterObject) monsterObject.isOwnKill = true;
  if (!hasWayOut(gd.map.curMapId)) gd.questing.comeBack();
  const isThere = () => emIns.getEntity(uid)?.gameObject === gameObject;
  clock.after(SEARCHED_AFTER, () => isThere() && gd.arpgInst.sendNotif(395, realUid));
}

/** The controller of a map: what the server's messages do to the entities on it. */
export class ARPGInstanceBase extends InstanceChanges {
  /** Maps of some kinds hide health numbers or force titles, whatever the player has set. */
  hideBloodValue = false;
  forceShowTitle = false;

  // ---- moving

  /** Puts an entity on a cell. */
  changePosition(move: MoveBean): void {
    const { lid, x, y, dir } = move;
    const entity = findAnimal(lid);
    if (entity?.isHero) return AIManager.instance.walk.correct(emIns.firstPlayer!, x, y);
    if (!entity) return;
    entity.setPosition(x, y);
    entity.dir = dir;
    entity.changeFSMState(EntityFreeFsm.Instance);
  }

  moveTo(move: MoveBean, kind = 1): void {
    const entity = findAnimal(move.lid);
    if (entity?.isHero) this.changePosition(move);
    else entity?.moveTo(move.x, move.y, kind === RUN, move.time);
  }

  changeDir({ lid, dir }: MoveBean): void {
    const entity = findAnimal(lid);
    if (entity && !entity.isHero) entity.dir = dir;
  }

  /** Pushed or pulled. */
  pingyi({ lid, x, y, time }: MoveBean): void {
    findAnimal(lid)?.slideTo(x, y, time);
  }

  /** Charges to a cell. */
  ymcz({ lid, x, y }: InFight<3>): void {
    const entity = findAnimal(lid);
    if (!entity) return;
    const { gridX, gridY } = entity.gameObject;
    entity.face(x, y);
    const cells = Math.max(Math.abs(x - gridX), Math.abs(y - gridY));
    entity.slideTo(x, y, cells * CHARGE_CELL_TIME, Action.RUN);
  }

  /** A walk that waits for its end to do something forgets what. */
  stopDelayFindPath(): void {
    AIManager.instance.walk.forgetArrival();
  }

  // ---- fighting

  skill(cast: InFight<2>): void {
    const attacker = findAnimal(cast.attackerId);
    if (attacker) SkillManager.Instance.cast(attacker, cast);
  }

  updateHpMp({ lid, hp, maxHp }: InFight<4>): void {
    const entity = findAnimal(lid);
    if (!entity?.fighterObject) return;
    const { gridX, gridY } = entity.gameObject;
    // A hero who is told that he has health lives again, however he came by it.
    if (entity.isHero && entity.fighterObject.isDead && hp > 0) this.relive({ lid, x: gridX, y: gridY, hp });
    entity.fighterObject.truehp = hp;
    entity.fighterObject.maxHp = maxHp;
    if (entity.pendingHits === 0) showHealth(entity, hp);
  }

  updateInner({ lid, inner, maxInner }: InFight<9>): void {
    const entity = findAnimal(lid);
    if (!entity?.fighterObject) return;
    Object.assign(entity.fighterObject, { trueInner: inner, delayInner: inner, maxInner });
    if (entity.isHero) gd.arpgInst.sendNotif(Notif.INNER_POWER);
  }

  /** A skill of the hero cools down. */
  setskilDc({ skillId, time }: InFight<5>): void {
    gd.skill.skillCDs[skillId] = clock.now + time;
    gd.player.sendNotif(Notif.SHORTCUT_USED, { type: 1, param: skillId });
  }

  kangJu({ lid }: InFight<7>): void {
    const entity = findAnimal(lid);
    if (entity) FloatingText.Instance.show('抗拒', 'note', entity.x, entity.middleY);
  }

  die({ lid }: InFight<6>): void {
    const entity = findAnimal(lid);
    if (!entity?.fighterObject) return;
    const { uid, fighterObject, monsterObject } = entity;
    fighterObject.isDead = 1;
    fighterObject.truehp = 0;
    if (entity.pendingHits === 0) {
      showHealth(entity, 0);
      fall(entity);
    }
    if (emIns.firstPlayer?._entityTargetId === uid) emIns.selectEntity();
    if (entity.isHero) AIManager.instance.walk.stop();
    if (!monsterObject) return;
    if (monsterObject.config?.dieSound) AudioManager.Instance.playSound(monsterObject.config.dieSound);
    // What can be searched lies there until the server takes it away.
    if (monsterObject.canSearchCorpse) return offerCorpse(entity);
    // Who has left the map meanwhile waits to become somebody else.
    const isThere = (): boolean => emIns.getEntity(uid)?.gameObject === monsterObject;
    clock.after(CORPSE_TIME - FADE_TIME, () => isThere() && entity.vanish());
    clock.after(CORPSE_TIME, () => isThere() && emIns.removeEntity(uid));
  }

  relive({ lid, x, y, hp }: OnMap<14>): void {
    const entity = findAnimal(lid);
    if (!entity?.fighterObject) return;
    Object.assign(entity.fighterObject, { isDead: 0, truehp: hp });
    entity.pendingHits = 0;
    entity.setPosition(x, y);
    entity.changeFSMState(EntityFreeFsm.Instance);
    showHealth(entity, hp);
    if (!entity.isHero) return;
    // What the column does on some cells waits until it is back.
    gd.arpgInst.relived();
    AIManager.instance.walk.enterCell(emIns.firstPlayer!, x, y);
  }

  addBuff(buff: Reply<typeof BuffModel, 2>): void {
    const entity = findAnimal(buff.entityId);
    if (entity) ARpgBuffManager.Instance.add(entity, buff);
  }

  removeBuff({ entityId, id }: Reply<typeof BuffModel, 1>): void {
    const entity = findAnimal(entityId);
    if (entity) ARpgBuffManager.Instance.remove(entity, id.toString());
  }

  addOnceBuff({ entityId, buffId }: Reply<typeof BuffModel, 7>): void {
    const entity = findAnimal(entityId);
    if (entity) ARpgBuffManager.Instance.playOnce(entity, buffId);
  }

  updateSoulPetSay({ lid, text }: Reply<typeof SoulPetModel, 3>): void {
    findAnimal(lid)?._entityInfo.say(text);
  }

  showTrainRoomTime(): void {
    ncm.showBiqiTime(gd.times.timeStamp);
  }

  dispose(): void {
    this.leftDown = false;
  }
}
