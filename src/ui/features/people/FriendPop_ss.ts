/*
 * Asks the server to put somebody on the friends list or the blacklist, by uid if a row was tapped
 * and otherwise by the typed name. Sending starts a timer that closes the window. A refusal that
 * arrives earlier stops the timer and leaves the text to be corrected, and while the timer runs a
 * further attempt does nothing.
 */
import { Notif } from '#data/Notif';
import { FriendModel, PeopleList } from '#net/models/FriendModel';
import { Long } from '#platform/Long';
import { clock } from '#platform/services/Clock';
import { skinned } from '#platform/ui/skin/skinned';
import { gd, ncm } from '#registry';
import { PopUpBase } from '#ui/framework/PopUpBase';
import { isBarred, type Person } from '#ui/units/people/actsWith';
import { PersonRow, type PersonLine } from '#ui/units/people/PersonRow';
import { peopleNear } from './peopleNear';

const looks = {
  [PeopleList.FRIENDS]: { title: '添加好友', text: '好友搜索', button: '加为好友' },
  [PeopleList.BLACK]: { title: '黑名单', text: '黑名单搜索', button: '拉黑' },
};

/** Within this time the server refuses a name that nobody bears. */
const REFUSAL = 500;

/** Finds somebody for the friends or the blacklist: by his name, or among those who stand near. */
export class FriendPop_ss extends skinned(PopUpBase<number>, 'FriendPop_ssSkin') {
  private chosen: Person | undefined;
  /** Set while the server may still refuse: calls the closing off. */
  private stay: (() => void) | undefined;

  protected override myCreated(): void {
    this.list.itemRenderer = PersonRow;
    this.list.onItemTap(({ item }) => this.choose(item as PersonLine));
    // Another name means another player.
    this.own(this.txt_input.onChange(() => this.forget()));
    this.own(this.txt_input.onEnter(() => this.add()));
    this.addAutoEventListener(() => this.add(), this.btn_add);
    this.addAutoEventListener(() => this.closeUI(), this.btn_cancel);
  }

  /**
   * Whatever isn't the blacklist counts as friends, so there is an entry in the looks for any
   * number given.
   */
  private get type(): keyof typeof looks {
    return this.opd.data === PeopleList.BLACK ? PeopleList.BLACK : PeopleList.FRIENDS;
  }

  override refr(): void {
    const { title, text, button } = looks[this.type];
    this.txt_title.text = title;
    this.txt_text.text = text;
    this.btn_add.label = button;
    this.txt_input.text = '';
    this.forget();
    const near = peopleNear();
    this.list.show(near);
    this.txt_none.visible = near.length === 0;
  }

  /**
   * Keeps the whole person and not just the name, because adding sends his uid.
   */
  private choose(person: PersonLine): void {
    this.chosen = person;
    this.txt_input.text = person.name;
  }

  private forget(): void {
    this.chosen = undefined;
    this.list.selectedIndex = -1;
  }

  protected override subjects = () => [gd.serv];

  /** What was typed can be mended. */
  override update(id: number): void {
    // Other notices must not stop the timer. Clearing the field after the call is what lets the
    // player try again.
    if (id !== Notif.REFUSED) return;
    this.stay?.();
    this.stay = undefined;
  }

  private add(): void {
    if (this.stay) return;
    const name = this.txt_input.text.trim();
    if (!this.chosen && !name) return ncm.err('请输入内容');
    // A typed name can be matched to a uid only through the blacklist. If it isn't there, the uid
    // stays undefined, the check for barred people is skipped and the server decides.
    const uid = this.chosen?.uid ?? gd.friend.hmdList.find((person) => person.name === name)?.uid;
    if (uid && this.type === PeopleList.FRIENDS && isBarred(uid)) return;
    this.stay = clock.after(REFUSAL, () => this.closeUI(), this);
    // The request carries either a uid with no name, or a zero uid with the name.
    if (this.chosen) FriendModel.ins().send4(this.type, this.chosen.uid, '');
    else FriendModel.ins().send4(this.type, Long.Zero, name);
  }
}
