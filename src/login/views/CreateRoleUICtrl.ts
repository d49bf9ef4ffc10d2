/*
 * Runs the role screen in two states, told apart by creating: picking one of the existing roles,
 * or making a new one in the next free slot. initInfo takes over a fresh account record and
 * settles which state applies; choose, showmodel and setTimeLimit then keep the buttons, figures
 * and countdown in step. A submit passes through checkCreateRole, whether it comes from a button,
 * the countdown or the code box, and goes out through the shared connection handler. Answers are
 * taken in by initInfo, showRandomName, setinfo and refuse, and all but showRandomName can end the
 * wait for a requested role.
 */
import { Long } from '#platform/Long';
import { clock } from '#platform/services/Clock';
import { Clip } from '../Clip';
import { PageMusic } from '../PageMusic';
import { button, el, show } from '../dom';
import { EnterGameInstance } from '../EnterGameInstance';
import { launch, type RoleRecord } from '../launch';
import { getVirtualUrl, soundUrl } from '../pageAddress';
import { QufuMessageHandler, type RoleScreen } from '../QufuMessageHandler';
import { qufu } from '../qufu';
import { careers, careerTexts, sexes } from '../roles';
import { leaveToServerList } from './BgView';
import { ErrorLine } from './ErrorLine';

export const rolesPicture = (): string => getVirtualUrl('img/bg_role.jpg');

/**
 * Counted in ticks of one second, while the two times below are in milliseconds.
 */
const CREATION_TIME = 30;
const ERROR_TIME = 2000;
/** After this time an answer counts as lost. */
const ANSWER_TIME = 5000;

interface Slot {
  view: HTMLElement;
  model: HTMLElement;
  label: HTMLElement;
  pick: HTMLElement;
  clip?: Clip;
}

interface Role {
  name: string;
  level: number;
  career: number;
  sex: number;
  uid: Long;
}

/** The account's roles, in their order; a free place between them is closed up. */
export function rolesOf(record: RoleRecord): Role[] {
  const all = [
    {
      name: record.roleName1,
      level: record.level1,
      career: record.career1,
      sex: record.sex1,
      uid: record.uid1,
    },
    {
      name: record.roleName2,
      level: record.level2,
      career: record.career2,
      sex: record.sex2,
      uid: record.uid2,
    },
  ];
  // A role counts by its name alone. With an empty first name and B in second place the result
  // holds just B, which then stands in slot 1.
  return all.filter(({ name }) => name);
}

/** Shows the account's roles, two at most, and creates new ones: by itself when the player waits 30 seconds. */
export class CreateRoleUICtrl implements RoleScreen {
  private nowcarrer = 1;
  private nowsex = 1;
  /**
   * Counts from 1, like the career and sex above: the role is roles[selectindex - 1], and during a
   * creation the number is one past the last role.
   */
  private selectindex = 1;
  private creating = false;
  /** The last random name. */
  private offered = '';
  /**
   * Emptied when the server rejects it, so that the next submit asks for a new one.
   */
  private _code = '';
  /** Until then a role that was asked for may still come: a second tap doesn't make another. */
  private asksUntil = 0;
  private roles: Role[] = [];
  private stopCountdown?: () => void;
  private readonly slots = [this.makeSlot(1), this.makeSlot(2)] as const;
  private readonly countdown = el('span', { class: 'countdown' });
  private readonly nameInput = el('input', {
    // So long names fit wherever players are listed.
    maxLength: 8,
    autocomplete: 'off',
    // Who types is choosing.
    on: { input: () => this.setTimeLimit() },
  } as object);
  private readonly careerText = el('p', { class: 'career-text' });
  private readonly careerButtons = this.choices(careers, (career) => this.choose(career, this.nowsex));
  private readonly sexButtons = this.choices(sexes, (sex) => this.chooseSex(sex));
  private readonly panel: HTMLElement;
  private readonly codeInput = el('input', { maxLength: 32, autocomplete: 'off' } as object);
  private readonly codeBox: HTMLElement;
  private readonly errorLine = new ErrorLine(ERROR_TIME);
  /** For who has a role. */
  private readonly serviceButtons = ['恢复人物', '删除人物'].map((name) =>
    button(name, () => this.errtips('请联系客服'), 'small'),
  );
  private readonly createButton = button('创建人物', () => this.createrole(), 'small');
  private readonly closeCreation = button('×', () => this.closecreate(), 'close');
  private readonly startGlow = new Clip('startbtn_eff', { additive: true });
  private flash?: Clip;
  private readonly music = new PageMusic();
  readonly view: HTMLElement;

  constructor() {
    this.nameInput.setAttribute('aria-label', '名字');
    this.nameInput.disabled = !!launch().disableRoleNameInput;
    this.panel = el(
      'div',
      { class: 'panel creation hidden' },
      el('h2', {}, '创建人物'),
      el('div', { class: 'choices' }, ...this.careerButtons),
      this.careerText,
      el('div', { class: 'choices' }, ...this.sexButtons),
      el(
        'div',
        { class: 'name-row' },
        this.nameInput,
        button('随机', () => this.onRandom(), 'small'),
      ),
      // The golden one below does the same: it is what catches the eye.
      button('提 交', () => this.checkCreateRole(), 'small'),
      this.closeCreation,
    );
    this.codeBox = el(
      'div',
      { class: 'panel code-box hidden', attrs: { role: 'dialog' } },
      el('p', {}, '使用本服玩家赠送的邀请码后,'),
      el('p', {}, '方可创建角色'),
      this.codeInput,
      el(
        'div',
        { class: 'choices' },
        button('返回', () => this.onCodeHandler(false)),
        button('确定', () => this.onCodeHandler(true), 'gold'),
      ),
    );
    this.startGlow.view.classList.add('start-glow');
    this.view = el(
      'div',
      { class: 'scene roles' },
      el('div', { class: 'server-name' }, launch().qufunameshow ?? ''),
      ...this.slots.map(({ view }) => view),
      this.startGlow.view,
      button('开   始', () => this.startgame(), 'gold big start-game'),
      this.countdown,
      el(
        'div',
        { class: 'role-buttons' },
        this.createButton,
        ...this.serviceButtons,
        button('返  回', () => this.returnqufu(), 'small'),
      ),
      this.panel,
      this.errorLine.view,
      this.codeBox,
    );
    this.view.style.backgroundImage = `url("${rolesPicture()}")`;
    this.startLoad();
    // Comes last, because without roles it opens the creation at once, which needs the panel and
    // appends to the view.
    this.initInfo();
  }

  initInfo(): void {
    const record = launch().createRoleMsg;
    if (!record) return;
    this.asksUntil = 0;
    // Taken before the roles are replaced: if the count differs afterwards during a creation, the
    // awaited role has come and the creation can end.
    const before = this.roles.length;
    this.roles = rolesOf(record);
    this.slots.forEach(({ label }, i) => {
      const role = this.roles[i];
      label.replaceChildren();
      if (!role) return;
      const lines = [`名字  ${role.name}`, `等级  ${role.level}`, `职业  ${careers[role.career] ?? ''}`];
      label.append(...lines.map((line) => el('div', {}, line)));
    });
    for (const one of this.serviceButtons) show(one, this.roles.length > 0);
    // The connection was lost and is back: the player goes on with his choice.
    if (this.creating && this.roles.length === before) return this.setTimeLimit();
    this.showRandomName(record.randomRoleName);
    if (this.roles.length === 0) {
      this.openCreation();
      return;
    }
    this.endCreation();
    // After a second role is made selectindex is 2 and so is the count, which selects the new
    // role; if only one is left, 2 is cut to 1.
    this.changecarrer(Math.min(this.selectindex, this.roles.length));
  }

  /** The random name that the server offers. */
  showRandomName(name: string): void {
    // Both get the same text: as long as they are equal, the name counts as not written by the
    // player.
    this.nameInput.value = this.offered = name;
  }

  setinfo({ cmd }: { cmd: number }): void {
    if (cmd !== QufuMessageHandler.CMDResUseActiveCodeErrorMessage) return;
    this.asksUntil = 0;
    this._code = '';
    this.errtips('邀请码错误');
    this.openCodeBox();
  }

  /** Who is refused gets time for another name; one that he hasn't written himself makes way for the next. */
  refuse(text: string): void {
    this.asksUntil = 0;
    this.errtips(text);
    if (!this.creating) return;
    this.setTimeLimit();
    if (this.nameInput.value === this.offered) this.setrandomname();
  }

  errtips(text: string): void {
    this.errorLine.tell(text);
  }

  /** Picks a slot; an empty one opens the creation of a role for it. */
  private changecarrer(index: number): void {
    // A tap on the empty slot during a creation changes nothing, so the choices made so far are
    // kept.
    if (!this.roles[index - 1]) {
      if (!this.creating) this.createrole();
      return;
    }
    if (this.creating) this.endCreation();
    this.selectindex = index;
    this.showmodel();
  }

  private createrole(): void {
    if (this.roles.length >= 2) return;
    // initInfo opens the creation with the name from its record; here one has to be requested.
    this.openCreation();
    this.setrandomname();
  }

  private openCreation(): void {
    this.creating = true;
    this.selectindex = this.roles.length + 1;
    this.panel.classList.toggle('for-second', this.selectindex === 2);
    // Without a role there is nothing to go back to.
    show(this.closeCreation, this.roles.length > 0);
    show(this.panel, true);
    // The floor gives 0 to 2, so the career is 1 to 3. The state above must be set first, because
    // choose draws the figures by it and starts the countdown.
    this.choose(1 + Math.floor(Math.random() * 3), this.nowsex);
    this.flash?.dispose();
    this.flash = new Clip('create_eff', { additive: true, times: 1 });
    this.flash.view.classList.add('create-flash');
    this.flash.view.classList.toggle('for-second', this.selectindex === 2);
    this.view.append(this.flash.view);
  }

  private endCreation(): void {
    this.creating = false;
    this.stopCountdown?.();
    this.countdown.textContent = '';
    show(this.panel, false);
  }

  private closecreate(): void {
    this.endCreation();
    this.selectindex = 1;
    this.showmodel();
  }

  private choose(career: number, sex: number): void {
    this.nowcarrer = career;
    this.nowsex = sex;
    const mark = (buttons: HTMLElement[], value: number): void =>
      buttons.forEach((choice, i) => choice.classList.toggle('selected', i + 1 === value));
    mark(this.careerButtons, career);
    mark(this.sexButtons, sex);
    this.careerText.textContent = careerTexts[career] ?? '';
    this.showmodel();
    this.setTimeLimit();
  }

  /** Names go by the sex: one that the player hasn't written himself makes way for another. */
  private chooseSex(sex: number): void {
    // Compared before choose, which overwrites nowsex; the new sex must in turn be stored before a
    // name is requested for it.
    const changes = sex !== this.nowsex;
    this.choose(this.nowcarrer, sex);
    if (changes && this.nameInput.value === this.offered) this.setrandomname();
  }

  private onRandom(): void {
    this.setTimeLimit();
    this.setrandomname();
  }

  private setrandomname(): void {
    EnterGameInstance.Instance.handler?.sendReqRandomNameMessage(this.nowsex);
  }

  private setTimeLimit(): void {
    // Stops the previous countdown, so that two can't submit side by side.
    this.stopCountdown?.();
    let time = CREATION_TIME;
    // Shows 30 at once and one less each second. After 30 seconds it shows 0, stops itself and
    // submits; a refusal during the creation starts it anew.
    const tick = (): void => {
      this.countdown.textContent = `(${time})`;
      if (time > 0) {
        time -= 1;
        return;
      }
      this.stopCountdown?.();
      this.checkCreateRole();
    };
    tick();
    this.stopCountdown = clock.every(1000, tick);
  }

  private checkCreateRole(): void {
    if (qufu.needInvitateCode && !this._code) {
      this.errtips('请输入邀请码');
      this.openCodeBox();
      return;
    }
    // Asked at 10000, taps before 15000 do nothing, unless an answer sets asksUntil back to 0 in
    // between.
    if (clock.now < this.asksUntil) return;
    // A name of spaces counts as empty. Clearing both values below makes them equal, which is what
    // has refuse request a random name.
    const name = this.nameInput.value.trim();
    if (!name) {
      // Another one is offered: the countdown needs a name, too.
      this.nameInput.value = this.offered = '';
      return this.refuse('请输入角色名');
    }
    this.asksUntil = clock.now + ANSWER_TIME;
    // With a required invitation the code travels in the same message as the new role; otherwise
    // the plain creation goes out.
    const { handler } = EnterGameInstance.Instance;
    show(this.codeBox, false);
    if (qufu.needInvitateCode)
      handler?.sendReqUseInvitateCodeMessage(name, this.nowsex, this.nowcarrer, this._code);
    else handler?.sendReqCreateRoleMessage(name, this.nowsex, this.nowcarrer);
  }

  private openCodeBox(): void {
    show(this.codeBox, true);
    this.codeInput.focus();
  }

  private onCodeHandler(submit: boolean): void {
    // Read on going back as well: a code typed then is kept and goes with the next submit.
    this._code = this.codeInput.value.trim();
    show(this.codeBox, false);
    if (submit) this.checkCreateRole();
  }

  private startgame(): void {
    // During a creation this button submits instead, provided the record brought a random name.
    if (this.creating) {
      if (launch().createRoleMsg?.randomRoleName) this.checkCreateRole();
      return;
    }
    const uid = this.roles[this.selectindex - 1]?.uid ?? Long.Zero;
    EnterGameInstance.Instance.handler?.sendReqTryEnterGameMessage(uid);
  }

  private returnqufu(): void {
    if (!leaveToServerList()) this.errtips('请联系客服');
  }

  /** The figures: existing roles, and the one being created in its slot. The chosen one moves, the other is dimmed. */
  private showmodel(): void {
    this.slots.forEach((slot, i) => {
      const index = i + 1;
      const role = this.roles[i];
      const made = this.creating && index === this.selectindex;
      // Career 2 and sex 1 give the clip carrer2_1. The slot being made uses the current choice, a
      // filled one its role, and an empty one nothing.
      const figure = made ? [this.nowcarrer, this.nowsex] : role && [role.career, role.sex];
      slot.view.classList.toggle('selected', index === this.selectindex);
      // With one role the empty second slot stays visible, so that a tap on it can open the
      // creation; with none, only the slot being made shows.
      show(slot.view, !!figure || this.roles.length > 0);
      // Who is being made is chosen already. The figure keeps its place.
      slot.pick.style.visibility = made ? 'hidden' : '';
      const name = figure ? `carrer${figure[0]}_${figure[1]}` : '';
      // An unchanged figure keeps its clip, so it doesn't start over on each choice. Leaving here
      // ends the work for this slot only.
      if (slot.model.dataset.figure === name) return;
      slot.model.dataset.figure = name;
      slot.clip?.dispose();
      slot.clip = name ? new Clip(name) : undefined;
      if (slot.clip) slot.model.append(slot.clip.view);
    });
    this.createButton.disabled = this.creating || this.roles.length >= 2;
  }

  private makeSlot(index: number): Slot {
    const model = el('div', { class: 'role-model', on: { click: () => this.changecarrer(index) } });
    const label = el('div', { class: 'role-label' });
    const pick = button('选 择', () => this.changecarrer(index), 'small');
    return { view: el('div', { class: `role-slot slot${index}` }, model, label, pick), model, label, pick };
  }

  private choices(names: string[], onChoose: (value: number) => void): HTMLButtonElement[] {
    // Leaves out the blank at place 0; the first button then has i = 0 and chooses 1.
    return names.slice(1).map((name, i) => button(name, () => onChoose(i + 1), 'choice'));
  }

  private startLoad(): void {
    const { mobileUI, client } = launch();
    // Client 2 without the mobile UI gets wav first, everyone else mp3 first; both addresses are
    // handed over in that order.
    const kinds = !mobileUI && Number(client) === 2 ? ['.wav', '.mp3'] : ['.mp3', '.wav'];
    this.music.play(kinds.map((kind) => soundUrl(`audio/1003${kind}`)));
  }

  dispose(): void {
    // A countdown left running would still submit a role after the screen is gone.
    this.stopCountdown?.();
    this.errorLine.dispose();
    this.flash?.dispose();
    this.startGlow.dispose();
    this.music.stop();
    for (const { clip } of this.slots) clip?.dispose();
    this.view.remove();
  }
}
