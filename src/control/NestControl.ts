/*
 * Keeps the `nest` store in step with NestModel. Lists and team info go to store methods, while
 * the handlers below clear the team, open the result window and keep the rewards.
 */
import { Notif } from '#data/Notif';
import { DuplicateModel } from '#net/models/DuplicateModel';
import { NestModel } from '#net/models/NestModel';
import { gd, uim } from '#registry';
import { Control } from './Control';

const RESULT = 790;

/** Nests, which a team clears. */
export class NestControl extends Control {
  constructor() {
    super();
    this.pass(NestModel, 'nest', { 2: 'setKillList', 4: 'setTeamList', 6: 'setTeamInfo' });
    // A new kill list can change the red dots, so these are told as well.
    this.after(NestModel, [2], () => gd.angler.sendNotif(Notif.RED_DOTS));
    this.tell(NestModel, 'nest', { 17: 339 });
    this.on(NestModel, {
      12: () => {
        gd.nest.teamData = null;
        gd.nest.sendNotif(338);
      },
      // Clears the team as 12 does, but sends a request through DuplicateModel instead of
      // notification 338.
      15: () => {
        gd.nest.teamData = null;
        DuplicateModel.ins().send3();
      },
      16: (result) => {
        uim.show(RESULT, { data: result, args: [gd.map.config.cls] });
        gd.nest.sendNotif(340, result);
      },
      18: (rewards) => void (gd.nest.rewardinfo = rewards),
    });
  }
}
