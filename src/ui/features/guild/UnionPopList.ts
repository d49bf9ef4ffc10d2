/*
 * Shows the list of guilds in a pop-up, with a button to found one for players who have none.
 * refr() asks the server for the list and draw() shows what gd.guilds holds, so the answer arrives
 * through the shared data and not as a return value.
 */
import { clock } from '#platform/services/Clock';
import { skinned } from '#platform/ui/skin/skinned';
import { gd, uim } from '#registry';
import { PopUpBase } from '#ui/framework/PopUpBase';
import { askForGuilds } from './applyToGuild';
import { GuildRow } from './GuildRow';
import { AGAIN } from './UnionListInfo';

const FOUND = 705;

/** The guilds in a window of their own: for whoever needs one in the middle of something else. */
export class UnionPopList extends skinned(PopUpBase, 'UnionPopListSkin') {
  protected override createBlackRect(): void {
    this.addBackdrop();
  }

  protected override myCreated(): void {
    this.list.itemRenderer = GuildRow;
    this.addAutoEventListener(() => uim.showOrHide(FOUND), this.btn_create);
    this.own(this.cb_type.onChange(() => this.refr()));
    // The timer keeps running while the window is out of view, so inView is checked to spare the
    // server those requests.
    clock.every(AGAIN, () => this.inView && this.refr(), this);
  }

  protected override subjects = () => [gd.guilds, gd.union];

  override refr(): void {
    askForGuilds(Number(this.cb_type.selected));
  }

  protected override draw(): void {
    this.btn_create.visible = !gd.union.haveUnion;
    this.list.show(gd.guilds.unionList);
    this.txt_none.visible = gd.guilds.unionList.length === 0;
  }
}
