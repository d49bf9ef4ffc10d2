import { present } from '#logic/lists';
import type { Reply } from '#net/defineModel';
import { BuffModel } from '#net/models/BuffModel';
import { FightModel } from '#net/models/FightModel';
import { TitleModel } from '#net/models/TitleModel';
import { clock } from '#platform/services/Clock';
import { gd } from '#registry';
import { SceneControl } from './SceneControl';

/** Buffs show this much later than they are told. */
const BUFF_DELAY = 2000;
/** The one skill that a rider casts from the saddle. */
const RIDERS_SKILL = 14031;
/** So long after his last blow a rider gets on again. */
const PEACE = 6000;

type Buff = Reply<typeof BuffModel, 2>;
const keyOf = ({ entityId, id }: Reply<typeof BuffModel, 1>): string => `${entityId} ${id}`;

/** Blows, deaths and buffs. */
export class ARPGFightControl extends SceneControl {
  /** Buffs that wait for their moment, by their bearer and id. */
  private readonly waiting = new Map<string, Buff>();
  private stayOff?: () => void;

  constructor() {
    super();
    this.onScene(FightModel, {
      2: (cast) => {
        this.dismountFor(cast);
        this.scene.skill(cast);
      },
      3: (charge) => this.scene.ymcz(charge),
      4: (health) => this.scene.updateHpMp(health),
      5: (cooldown) => this.scene.setskilDc(cooldown),
      6: (death) => this.scene.die(death),
      7: (resisted) => this.scene.kangJu(resisted),
      9: (inner) => this.scene.updateInner(inner),
      13: (push) => this.scene.pingyi(push),
      15: (skillId) => {
        gd.skill.arpgNextSkill = skillId;
      },
      16: (shield) => this.scene.updateShield(shield),
    });
    this.onScene(BuffModel, {
      1: (buff) => {
        // One that ends before it has shown never shows.
        this.waiting.delete(keyOf(buff));
        this.scene.removeBuff(buff);
      },
      2: (buff) => this.addLater(buff),
      3: (buff) => this.addLater(buff),
      7: (buff) => this.scene.addOnceBuff(buff),
    });
    this.on(BuffModel, {
      4: (buffs) => {
        if (buffs.length === 0) gd.times.spBuff = {};
        for (const buff of present(buffs)) gd.arpgInst.addShowBuff(buff);
      },
      5: (buff) => gd.arpgInst.addShowBuff(buff),
      6: (buff) => gd.arpgInst.removeShowBuff(buff),
      8: (buff) => gd.arpgInst.updateSpecialBuff(buff),
      9: (second) => gd.arpgInst.updateReviveBuffCd(second),
    });
  }

  /** One that is renewed while it waits keeps its moment: blow by blow it would never show. */
  private addLater(buff: Buff): void {
    const key = keyOf(buff);
    const isWaiting = this.waiting.has(key);
    this.waiting.set(key, buff);
    if (!isWaiting) clock.after(BUFF_DELAY, () => this.addWaiting(key));
  }

  private addWaiting(key: string): void {
    const buff = this.waiting.get(key);
    if (buff && this.waiting.delete(key)) this.curInstance?.addBuff(buff);
  }

  /** Who strikes from the saddle gets off, and on again when the fight is over. */
  private dismountFor({ attackerId, skillId }: Reply<typeof FightModel, 2>): void {
    const { player, zuoqi } = gd;
    if (skillId === RIDERS_SKILL || !attackerId.equals(player.uid)) return;
    if (player.zuoqiState) {
      player.zuoqiState2 = true;
      if (zuoqi.zuoqiId) TitleModel.ins().send8(zuoqi.zuoqiId);
    }
    if (!player.zuoqiState2) return;
    this.stayOff?.();
    this.stayOff = clock.after(PEACE, () => {
      if (gd.player.zuoqiState2 && gd.zuoqi.zuoqiId) TitleModel.ins().send6(gd.zuoqi.zuoqiId);
    });
  }
}
