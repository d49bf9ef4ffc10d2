/*
 * Shows server texts, in a form chosen by message number: 1 as a plain notice, 2 and 3 as errors,
 * 4 in a dialog with one button.
 */
import { Notif } from '#data/Notif';
import { Lang } from '#logic/Lang';
import { PromptModel } from '#net/models/PromptModel';
import { AlertDialog, gd, ncm } from '#registry';
import { Control } from './Control';

/** What the server tells the player in words: mostly why something was refused. */
export class PromptControl extends Control {
  constructor() {
    super();
    this.on(PromptModel, {
      1: (text) => ncm.show(text),
      2: (text) => ncm.err(text),
      3: (text) => ncm.err(text),
      4: (text) => void AlertDialog.showAlert(text, Lang.get('提示'), [Lang.get('确定')]),
    });
    // A second set of handlers for the same numbers. Message 1 is left out, so a plain notice does
    // not end a payment.
    this.on(PromptModel, { 2: refused, 3: refused, 4: refused });
  }
}

function refused(): void {
  gd.recharge.payment.end();
  gd.serv.sendNotif(Notif.REFUSED);
}
