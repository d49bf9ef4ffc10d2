import { emIns, gd } from '#registry';
import { ARPGInstanceBase } from './ARPGInstanceBase';

/** The zombie hunt: the player who owns the prize is marked. */
export class ARPGZombieHunterMap extends ARPGInstanceBase {
  updateOwner(): void {
    const owner = gd.running.zombieHunter?.ownerId.toString();
    for (const player of Object.values(emIns.getAllPlayer()))
      player.setMark(player.uid === owner ? '归属' : '');
  }

  updatePlayer(): void {
    this.updateOwner();
  }
}
