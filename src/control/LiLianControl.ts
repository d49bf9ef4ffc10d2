/*
 * Takes the current title id from messages 2 and 4 of FenghaoModel. Both do the same work and
 * differ only in the notification sent at the end.
 */
import { withAll } from '#net/backlog';
import { FenghaoModel } from '#net/models/FenghaoModel';
import { gd } from '#registry';
import { Control } from './Control';

/** The rank of fief. */
export class LiLianControl extends Control {
  constructor() {
    super();
    this.on(FenghaoModel, {
      2: (titleId) => takeRank(titleId, 181),
      4: (titleId) => takeRank(titleId, 180),
    });
  }
}

/**
 * Stores the id before the hint check and the notification, so that both can read the new rank.
 */
function takeRank(titleId: number, notification: number): void {
  gd.lilian.curFengHaoId = titleId;
  withAll(({ gearDots }) => gearDots.checkFengHaoHint());
  gd.lilian.sendNotif(notification);
}
