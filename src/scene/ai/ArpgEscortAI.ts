import { emIns, gd } from '#registry';
import type { Player } from '../entity/Player';
import { ArpgAI } from './ArpgAI';
import { distance } from './targets';

const LEASH = 3;
/** Beyond this he runs to make up for it. */
const CALM = 5;

/** Kind 4: the hero stays with his cart and fights nobody. */
export class ArpgEscortAI extends ArpgAI {
  override stop(): void {
    super.stop();
    this.walk.isCalm = false;
  }

  protected override idle(hero: Player): void {
    const cart = emIns.getEntity(String(gd.yabiao.lid));
    const away = cart ? distance(hero, cart) : 0;
    if (!cart || away <= LEASH) return;
    const { gridX, gridY } = cart.gameObject;
    this.walk.isCalm = away <= CALM;
    if (this.walk.goTo(hero, [gridX, gridY])) {
      this.walk.trim(([x, y]) => Math.max(Math.abs(x - gridX), Math.abs(y - gridY)) < LEASH);
    }
  }
}
