import { emIns, gd } from '#registry';
import type { Player } from '../entity/Player';
import { ArpgAI } from './ArpgAI';
import { distance } from './targets';

const LEASH = 3;

/** Kind 4: the hero stays with his cart and fights nobody. */
export class ArpgEscortAI extends ArpgAI {
  protected override idle(hero: Player): void {
    const cart = emIns.getEntity(String(gd.yabiao.lid));
    if (!cart || distance(hero, cart) <= LEASH) return;
    const { gridX, gridY } = cart.gameObject;
    if (this.walk.goTo(hero, [gridX, gridY])) {
      this.walk.trim(([x, y]) => Math.max(Math.abs(x - gridX), Math.abs(y - gridY)) < LEASH);
    }
  }
}
