import { CallBack3 } from '#logic/CallBack';
import { globalNumber } from '#logic/globals';
import { travel } from '#logic/links';
import { Vars } from '#platform/Vars';
import { AlertDialog, gd, uim } from '#registry';
import { openBeside, Partner } from './itemActs';

const PRIVILEGES = 237;
/** The row of `global` with the way to who keeps the warehouse, and the way that those without the privilege are offered. */
const KEEPER_ROW = 10802;
const KEEPER = 1005;
const NEEDS_PRIVILEGE = 81;

/** Opens the warehouse from the bag, if the player may; else he is told who can. Says whether it is open. */
export function openStorage(): boolean {
  if (gd.privilege.cangku) openBeside(Partner.STORAGE);
  else if (Vars.banshu) goTo(globalNumber(KEEPER_ROW));
  else AlertDialog.showAlertById(NEEDS_PRIVILEGE, new CallBack3(answered));
  return gd.privilege.cangku;
}

function answered(answer: number): void {
  if (answer === AlertDialog.AGREE) uim.show(PRIVILEGES);
  if (answer === AlertDialog.CANCEL) goTo(KEEPER);
}

function goTo(keeper: number): void {
  travel(keeper);
  uim.hide(Partner.RECYCLE);
}
