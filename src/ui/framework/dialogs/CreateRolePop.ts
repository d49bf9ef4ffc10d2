/*
 * Shows the account's two role places and lets the player enter with a role or make one. All
 * drawing goes through `setinfo`, which reads the record shared with the login page and the
 * `creating` mode. `createrole` turns that mode on and starts a countdown, which sends the new
 * role when it runs out; `closecreate` turns it off again. Entering and making both pass through
 * `ask`, which lets only one request out at a time.
 */
import { Countdown } from '#logic/time/Countdown';
import { serverNow } from '#logic/time/server';
import { getCareerName } from '#logic/text/texts';
import { strangeCharacter } from '#logic/host/textCheck';
import { launch, type RoleRecord } from '#login/launch';
import { UserModel } from '#net/models/UserModel';
import { FilterUtil } from '#platform/ui/FilterUtil';
import { skinned } from '#platform/ui/skin/skinned';
import { onTap } from '#platform/ui/touch';
import { launchSettings } from '#platform/Vars';
import { gd, ncm } from '#registry';
import { PopUpBase } from '../PopUpBase';
import { UIEffect } from '../UIEffect';
import { RoleFigure } from './RoleFigure';

const TIME = 30;
const RANDOM_NAME = 0;
const SLOTS = [1, 2] as const;
type Slot = (typeof SLOTS)[number];

/** The roles of the account, as the login page left them. */
const roles = (): Partial<RoleRecord> => (launch().createRoleMsg ??= {} as RoleRecord);

/** The hero has grown since then, and may have been made after it. */
function bringUpToDate(record: Partial<RoleRecord>): void {
  const { uid, roleName, level, career, sex } = gd.player;
  const isHis = (slot: Slot): boolean => !!record[`uid${slot}`]?.equals(uid);
  // A place that already holds this uid wins, then the first one without a name. When other roles
  // fill both places, nothing is written.
  const slot = SLOTS.find(isHis) ?? SLOTS.find((one) => !record[`roleName${one}`]);
  if (!slot || !roleName) return;
  const fields = { uid, roleName, level, career, sex };
  // The keys are flat: for slot 2 they are `uid2`, `roleName2`, `level2` and so on, as `setinfo`
  // reads them.
  for (const [field, value] of Object.entries(fields)) Object.assign(record, { [`${field}${slot}`]: value });
  record.lastLoginUid = uid;
}

/** The account's two roles inside the game: the player enters with one, or makes one in a free place. */
export class CreateRolePop extends skinned(PopUpBase, 'CreateRolePopSkin') {
  private selectindex: Slot = 1;
  private creating = false;
  /** The server has still to take a role: it makes or takes one at a time. */
  private isAsked = false;
  /** The last random name. */
  private offered = '';
  /**
   * In the order of SLOTS, so index 0 belongs to slot 1; `setinfo` finds its figure by that index.
   */
  private readonly figures = SLOTS.map((slot) => this.slotOf(slot).eff_grp.addChild(new RoleFigure()));
  private readonly countdown = new Countdown(
    this,
    (left) => {
      this.txt_limitTime.text = `${left}秒后自动创建`;
    },
    () => this.send(),
  );

  protected override createBlackRect(): void {
    this.addBackdrop();
  }

  protected override tappedBeside(): void {}

  protected override myCreated(): void {
    bringUpToDate(roles());
    const { lastLoginUid, uid2 } = roles();
    // Place 2 is chosen only if it holds the uid of the last login; without such a uid it is place
    // 1.
    this.selectindex = lastLoginUid && uid2?.equals(lastLoginUid) ? 2 : 1;
    // Set before the change listeners are attached, so these first values can't start the
    // countdown.
    this.radioGrp.selectedValue = this.radioGrp1.selectedValue = 1;
    this.txt_qufu.text = String(launchSettings().qufunameshow ?? '');
    for (const slot of SLOTS) this.own(onTap(this.slotOf(slot), () => this.choose(slot)));
    for (const group of [this.radioGrp, this.radioGrp1]) this.own(group.onChange(() => this.changed()));
    // Names go by the sex: one that the player hasn't written himself makes way for another.
    this.own(
      this.radioGrp1.onChange(() => {
        if (this.creating && this.txt_input.text === this.offered) this.setrandomname();
      }),
    );
    this.addAutoEventListener(() => ncm.err('请联系客服'), this.btn_return, this.btn_huifu, this.btn_delete);
    this.addAutoEventListener(() => this.createrole(), this.btn_create);
    this.addAutoEventListener(() => this.putcreaterole(), this.btn_tj);
    this.addAutoEventListener(() => this.startgame(), this.btn_start);
    this.addAutoEventListener(() => this.setrandomname(), this.btn_random);
    this.addAutoEventListener(() => this.closecreate(), this.btn_close);
  }

  override refr(): void {
    this.bindSubject(gd.player);
    this.closecreate();
    this.updateUIEff(this.btn_start, UIEffect.BUTTON_EFF_RED);
  }

  override update(id: number, data?: unknown): void {
    // The name is remembered as well as shown, so that a later change of sex can tell it from
    // typed text.
    if (id === RANDOM_NAME) this.txt_input.text = this.offered = String(data);
  }

  private slotOf(slot: Slot): (typeof this)['slot1'] {
    return this[`slot${slot}`];
  }

  /** Draws both places; the one that is made shows its career and sex. */
  private setinfo(): void {
    const record = roles();
    SLOTS.forEach((slot, i) => {
      const view = this.slotOf(slot);
      const name = record[`roleName${slot}`];
      // With a name in slot 1 and none in slot 2, creating makes slot 2 the chosen one: it
      // previews the radio values in full colour while slot 1 turns grey. Outside this mode
      // `selectindex` decides.
      const made = this.creating && !name && slot === this.freeSlot;
      const career = made ? (this.radioGrp.selectedValue ?? 1) : (record[`career${slot}`] ?? 1);
      const sex = made ? (this.radioGrp1.selectedValue ?? 1) : (record[`sex${slot}`] ?? 1);
      const level = record[`level${slot}`] ?? 0;
      view.txt_info.text = name ? `${name}\n${level}级 ${getCareerName(career)}` : '';
      view.txt_none.visible = !name && !made;
      const isChosen = made || (!this.creating && slot === this.selectindex);
      view.currentState = isChosen ? 'selected' : 'up';
      const figure = this.figures[i];
      if (!figure) return;
      // A free place passes career 0 unless a role is being made in it, which empties the figure.
      figure.show(name || made ? career : 0, sex);
      figure.filters = isChosen ? [] : [FilterUtil.FILTER_GRAY()];
    });
  }

  private get freeSlot(): Slot | undefined {
    const record = roles();
    return SLOTS.find((slot) => !record[`roleName${slot}`]);
  }

  /** A free place is there to make a role in it. */
  private choose(slot: Slot): void {
    if (!roles()[`roleName${slot}`]) return this.createrole();
    // Stored before `closecreate`, because that call also redraws the places.
    this.selectindex = slot;
    this.closecreate();
  }

  private createrole(): void {
    if (!this.freeSlot) {
      console.log('角色已满');
      return ncm.err('角色已满');
    }
    // Must be set before `changed`, since `setinfo` previews a new role only in this mode.
    this.creating = true;
    this.create_grp.visible = true;
    // Gives 1, 2 or 3: a random 0.5 becomes 1 + floor(1.5) = 2.
    this.radioGrp.selectedValue = 1 + Math.floor(Math.random() * 3);
    this.setrandomname();
    this.changed();
  }

  /** Another career or sex: the time begins anew. */
  private changed(): void {
    // TIME is added after the division by 1000, so it counts in seconds: the end lies 30 seconds
    // after now.
    this.countdown.start(serverNow() / 1000 + TIME);
    this.setinfo();
  }

  private setrandomname(): void {
    // Only asks for a name; the input keeps its text until `update` brings the new one.
    UserModel.ins().send4(this.radioGrp1.selectedValue ?? 1);
  }

  private closecreate(): void {
    // A countdown left running would send a role after the player has left the creating mode.
    this.countdown.stop();
    this.creating = false;
    this.create_grp.visible = false;
    this.setinfo();
  }

  private startgame(): void {
    const record = roles();
    // Gives the uid only if the chosen place also has a name, so an empty place can't be entered.
    const uid = record[`roleName${this.selectindex}`] && record[`uid${this.selectindex}`];
    if (uid && !this.creating) this.ask(() => UserModel.ins().send28(uid));
    else if (record.randomRoleName) this.putcreaterole();
  }

  private putcreaterole(): void {
    const strange = strangeCharacter(this.txt_input.text);
    if (strange) ncm.err(`角色名不能为特殊字符"${strange}"`);
    else this.send();
  }

  private send(): void {
    const { txt_input, radioGrp, radioGrp1 } = this;
    this.ask(() =>
      UserModel.ins().send3(txt_input.text, radioGrp1.selectedValue ?? 1, radioGrp.selectedValue ?? 1),
    );
  }

  /**
   * Runs `send` unless an earlier request still holds the flag. The callback given to `beat`
   * clears the flag; a request made before that is dropped, not queued.
   */
  private ask(send: () => void): void {
    this.countdown.stop();
    if (this.isAsked) return;
    this.isAsked = true;
    send();
    gd.serv.beat(() => (this.isAsked = false));
  }

  protected override closed(): void {
    this.countdown.stop();
  }
}
