import { DeliverModel } from '#net/models/DeliverModel';
import { AlertDialog, cm } from '#registry';
import { escapeMarkup } from '../html/markup';

/** Somebody calls the player to where he stands. */
export interface Summons {
  roleName: string;
  mapId: number;
  x: number;
  y: number;
}

/** Asks the player whether he follows a call, and takes him there if he does. */
export function offerSummons(who: string, { roleName, mapId, x, y }: Summons): void {
  const map = cm.map[mapId];
  if (!map) return;
  const text = `${who}${escapeMarkup(roleName)}在${map.name}召集你，是否立即前往？`;
  AlertDialog.showAlert(text, '提示', ['取消', '前往'], {
    run: (answer) => {
      if (answer === AlertDialog.AGREE) DeliverModel.ins().send5(x, y, mapId);
    },
  });
}
