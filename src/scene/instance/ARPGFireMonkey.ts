import { emIns, gd } from '#registry';
import { ARPGInstanceBase } from './ARPGInstanceBase';

/** The fire monkey's map: whoever carries its fire is marked. */
export class ARPGFireMonkey extends ARPGInstanceBase {
  /** The holder of the fire has changed. */
  updatePlayer(): void {
    const holder = gd.bossMaps.fireMonkeyInfo?.buffOwner?.toString();
    for (const player of Object.values(emIns.getAllPlayer()))
      player.setMark(player.uid === holder ? '火种' : '');
  }

  updateOwner(): void {
    this.updatePlayer();
  }
}
