import { cm, emIns, gd } from '#registry';
import { EffectLayer, SceneEffectManager } from '../effect/SceneEffectManager';
import type { AnimalEntity } from '../entity/AnimalEntity';
import { addBuff } from '../record/GameObjectCreator';
import type { ARpgBuffVO } from './ARpgBuffVO';
import { buffBegan, buffEnded } from './trialCards';

/** Running buffs: in the records of those who bear them, on their figures, and told to whoever lists them. */
export class ARpgBuffManager {
  static readonly Instance = new ARpgBuffManager();

  /** Whether the hero bears a buff of this kind. */
  checkHasBuffById(buffId: number): boolean {
    const buffs = emIns.firstPlayer?.fighterObject?.arpgBuffList ?? {};
    return Object.values(buffs).some((buff) => buff.buffId === buffId);
  }

  add(entity: AnimalEntity, buff: ARpgBuffVO): void {
    if (!entity.fighterObject) return;
    addBuff(entity.fighterObject, buff);
    this.playOnce(entity, buff.buffId);
    entity.showBuffs();
    this.tell(262, entity, buff.id.toString(), buff.buffId);
    if (entity.isHero) buffBegan(buff);
  }

  remove(entity: AnimalEntity, id: string): void {
    const buffs = entity.fighterObject?.arpgBuffList;
    const buff = buffs?.[id];
    if (!buffs || !buff) return;
    delete buffs[id];
    entity.showBuffs();
    this.tell(263, entity, id, buff.buffId);
    if (entity.isHero) buffEnded(buff.buffId);
  }

  /** The effect of a buff that takes no time. */
  playOnce(entity: AnimalEntity, buffId: number): void {
    const effect = cm.bufferEffects[buffId]?.startEffect;
    if (effect) SceneEffectManager.Instance.addEffect(effect, entity, 0, 0, EffectLayer.ABOVE, 1, true);
  }

  private tell(notification: number, entity: AnimalEntity, id: string, buffId: number): void {
    gd.arpgInst.sendNotif(notification, { entity, id, buffId });
    if (entity.isHero) gd.arpgInst.sendNotif(270);
  }
}
