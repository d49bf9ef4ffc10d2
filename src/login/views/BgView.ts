/*
 * Builds the start screen and guards the way from it into a server. Both main buttons first wait
 * for the login and the recent servers, then check for a QR address and the terms, and only then
 * open the list or enter the offered server. What is offered comes from the shared qufu and launch
 * objects, so updateRerState has to run again when these change. The list and the announcements
 * are not made here: the screen asks its owner for them through the open callback.
 */
import { appShell } from '#platform/host/appShell';
import { reloadGame, reloadPage } from '#platform/host/reload';
import { clock } from '#platform/services/Clock';
import { qrCode } from '#platform/services/qrCode';
import { storage } from '#platform/services/storage';
import { button, el, show } from '../dom';
import { EnterGameInstance } from '../EnterGameInstance';
import { isMiniGame, launch } from '../launch';
import { type NServerData, ServerState } from '../NServerData';
import { getVirtualUrl } from '../pageAddress';
import { notice } from '../notice';
import { qufu } from '../qufu';
import { markWhiteListed, TalkToPhp } from '../TalkToPhp';
import { AgeBadge } from './AgeBadge';
import { ErrorLine } from './ErrorLine';
import { healthAdvice } from './LoadingView';
import { TextBox } from './TextBox';

const HEALTH_NOTICE = 3000;
const ERROR_TIME = 1500;
/** Keeps the notices' text that the player has seen. */
const READ = 'notices.read';
/** On the server button while no server is offered. */
const NO_SERVER = '区服';

type Agreement = 'userAgreement' | 'privacyPolicy' | 'childrenprivacy' | 'thirdparty';

/**
 * The texts are functions, so each is read from qufu when its box opens; at module load they are
 * still empty.
 */
const agreements: Record<Agreement, { title: string; text: () => string }> = {
  userAgreement: { title: '用户注册协议', text: () => qufu.userAgreement },
  privacyPolicy: { title: '用户隐私政策', text: () => qufu.userPrivacy },
  childrenprivacy: { title: '儿童隐私保护指引', text: () => qufu.childrenprivacy },
  thirdparty: { title: '第三方信息共享清单', text: () => qufu.thirdparty },
};

/** Which links the terms show, with their texts. */
function termLinks(): [Agreement, string][] {
  const { userAgreement, userPrivacy, childrenprivacy, thirdparty } = qufu;
  // Either of these two documents brings all four links under their full titles; otherwise a link
  // appears only for a text that exists, under a short title.
  if (thirdparty || childrenprivacy) {
    const all: Agreement[] = ['userAgreement', 'privacyPolicy', 'childrenprivacy', 'thirdparty'];
    return all.map((name) => [name, agreements[name].title]);
  }
  const links: [Agreement, string][] = [];
  if (userAgreement) links.push(['userAgreement', '用户协议']);
  if (userPrivacy) links.push(['privacyPolicy', '隐私政策']);
  return links;
}

const mustAgree = (): boolean => !!(qufu.userAgreement || qufu.userPrivacy);

export function serverLabel(server: NServerData): string {
  // With id 12 and name A, type 1 gives 12区, type 2 gives A-12, and other types give the bare
  // name, marked when the server is new.
  const type = Number(launch().qufuType);
  if (type === 1) return `${server.qufu_id}区`;
  if (type === 2) return `${server.qufu_name}-${server.qufu_id}`;
  return server.qufu_name + (server.show_state === ServerState.New ? '(刚开一秒)' : '');
}

/** The server that the start button enters. */
function offeredServer(): NServerData | undefined {
  // The review build knows only its own first server; with an empty list nothing is offered.
  if (launch().KRAV_EXM) return qufu.serversSH[0];
  // A recent server wins. The recommended one needs an id, since qufu starts with an unfilled
  // NServerData, and it is held back while isUnknown holds.
  return qufu.lastLoginList?.[0] ?? (isUnknown() || !qufu.refer.qufu_id ? undefined : qufu.refer);
}

/** Whoever has logged in may have a role somewhere: nothing is recommended to him before that is known. */
export const isUnknown = (): boolean => !!launch().username && !qufu.initLastlogin;

/** The start screen: the offered server, the start button, the terms and notices. */
export class BgView {
  private readonly serverButton = button(NO_SERVER, () => void this.onServer(), 'server');
  private readonly checkbox = el('input', { type: 'checkbox', id: 'terms' } as object);
  private readonly termsText = el('label', { attrs: { for: 'terms' } });
  private readonly terms = el('div', { class: 'terms' }, this.checkbox, this.termsText);
  private readonly errorLine = new ErrorLine(ERROR_TIME);
  private readonly box = new TextBox((name) => this.openAgreement(name));
  private readonly qr = el('div', { class: 'panel qr hidden' });
  private readonly age = new AgeBadge();
  private readonly logout = button('注销账号', () => this.onLogout(), 'small');
  readonly view: HTMLElement;
  private boxTouched = false;
  private cancelHealth?: () => void;

  constructor(private readonly open: (view: 'select' | 'notice') => void) {
    // Only the player's own click raises this event; setting checked in updateRerState doesn't, so
    // the default never counts as his choice.
    this.checkbox.addEventListener('change', () => {
      this.boxTouched = true;
    });
    const { qufuImg, logoUrl, KRAV_EXM } = launch();
    const pictureOf = (own: unknown, usual: string): string =>
      getVirtualUrl(typeof own === 'string' && own ? own : usual);
    const logo = el('div', { class: 'logo' });
    logo.append(el('img', { src: pictureOf(logoUrl, 'img/logo.webp'), alt: '玄穹' } as object));
    const edition = el('div', { class: 'edition' }, qufu.edition);
    show(edition, !!qufu.edition);
    const advice = el('div', { class: 'advice' }, hostTip() || healthAdvice);
    show(advice, !isMiniGame());
    this.serverButton.disabled = !!KRAV_EXM;
    this.view = el(
      'div',
      { class: 'scene start' },
      logo,
      el(
        'div',
        { class: 'start-controls' },
        this.serverButton,
        button('进入游戏', () => void this.onStart(), 'gold big'),
        this.terms,
        this.errorLine.view,
      ),
      el(
        'div',
        { class: 'side-buttons' },
        button('游戏公告', () => this.open('notice'), 'small'),
        this.logout,
      ),
      edition,
      advice,
      this.age.view,
      this.box.view,
      this.qr,
    );
    this.view.style.backgroundImage = `url("${pictureOf(qufuImg, 'img/bg_zd_1.jpg')}")`;
    this.initView();
  }

  private initView(): void {
    this.setAgreement();
    this.updateRerState();
    show(this.logout, qufu.logOut);
    if (launch().healthy) {
      const health = el('div', { class: 'health' }, healthAdvice);
      this.view.append(health);
      // The announcements wait until the health notice is gone, so the two don't cover each other.
      this.cancelHealth = clock.after(HEALTH_NOTICE, () => {
        health.remove();
        this.checkOpenNotice();
      });
    } else {
      this.checkOpenNotice();
    }
    // Not awaited: the screen is usable meanwhile, and the buttons run the same check themselves.
    void this.checkLoginState();
  }

  /** Once for each text: the button shows it again. */
  private checkOpenNotice(): void {
    // Only the first notice is compared with the stored text, so a changed text there opens the
    // announcements again, while a change in a later notice doesn't.
    const text = qufu.notices[0]?.desc;
    if (!text || Number(launch().isMobile) !== 1 || storage.get(READ) === text) return;
    storage.set(READ, text);
    this.open('notice');
  }

  /** Shows the offered server. A terms box that the player has touched stays as he left it. */
  updateRerState(): void {
    const server = offeredServer();
    const label = server ? (launch().KRAV_EXM ? server.qufu_name : serverLabel(server)) : '';
    this.serverButton.textContent = label || NO_SERVER;
    this.serverButton.dataset.state = label && server ? String(server.show_state) : '';
    if (mustAgree() && !this.boxTouched) {
      // Ticked beforehand only if the setting allows it and a recent server is known; an empty
      // list counts as none.
      this.checkbox.checked = qufu.dafaultSelectd && !!qufu.lastLoginList?.length;
    }
  }

  private setAgreement(): void {
    const links = termLinks();
    show(this.terms, links.length > 0);
    this.termsText.replaceChildren('我已阅读并同意');
    for (const [i, [name, title]] of links.entries()) {
      if (i > 0) this.termsText.append('和');
      // The space goes before a second link and before a lone privacy policy: 我已阅读并同意用户协议和 隐私政策.
      const lone = links.length === 1 && name === 'privacyPolicy';
      const open = (event: Event): void => {
        // The link lies inside the checkbox's label, so without this the click would toggle the
        // tick as well.
        event.preventDefault();
        this.openAgreement(name);
      };
      if (i > 0 || lone) this.termsText.append(' ');
      this.termsText.append(el('a', { on: { click: open } }, title));
    }
  }

  private openAgreement(name: string): void {
    const agreement = agreements[name as Agreement];
    if (agreement) this.box.open(agreement.title, agreement.text());
  }

  /** Makes sure that the account and its recent servers are known. */
  private async checkLoginState(): Promise<boolean> {
    if (!launch().username) {
      console.log('未获取到登录态 执行登录流程....');
      if (launch().isAdroid) await this.askAppShell();
      else if (!(await platformLogin())) {
        this.errtips('登录失败，请重试');
        return false;
      }
      // A host may leave the account unnamed without refusing. The player goes on then, and the
      // recent servers are not asked for.
      if (!launch().username) return true;
    }
    // Skipped once the recent servers are known. The button is redrawn after the answer, because a
    // recent server takes the place of the recommended one.
    if (!qufu.initLastlogin) {
      notice.await('正在查询最近登录的区服.....');
      TalkToPhp.updateLatelyList(await TalkToPhp.requestLatelyList());
      notice.hideLine();
      this.updateRerState();
    }
    return true;
  }

  private askAppShell(): Promise<void> {
    return new Promise((done) => {
      appShell.on('ResLogin', (answer) => {
        // The answer holds the login token: it stays out of the log.
        console.log('res from native: ResLogin');
        if (!answer) return;
        // An answer a:b:c:d:e gives username a, token b, timestamp and value1 both c, value2 d and
        // value3 e; the order is fixed.
        const [username, token, timestamp, value2, value3] = answer.split(':');
        Object.assign(launch(), { username, token, timestamp, value1: timestamp, value2, value3 });
        markWhiteListed();
        done();
      });
      appShell.send('ReqLogin');
    });
  }

  /** Whether the player may go on from here. */
  private onCheckOther(): boolean {
    const { h5_url } = launch();
    if (typeof h5_url === 'string' && h5_url) {
      void this.showH5UrlQrCode(h5_url);
      return false;
    }
    if (mustAgree() && !this.checkbox.checked) {
      this.errtips('请先阅读并勾选协议!');
      return false;
    }
    return true;
  }

  private async onServer(): Promise<void> {
    if ((await this.checkLoginState()) && this.onCheckOther()) this.open('select');
  }

  private async onStart(): Promise<void> {
    // The login comes first because it can change the offered server, which is therefore read only
    // afterwards.
    if (!(await this.checkLoginState()) || !this.onCheckOther()) return;
    const server = offeredServer();
    if (server) EnterGameInstance.Instance.enterGame(server);
    else this.open('select');
  }

  private onLogout(): void {
    leaveToServerList();
  }

  private async showH5UrlQrCode(address: string): Promise<void> {
    const modules = await qrCode(address);
    const size = modules.length;
    const canvas = el('canvas', { width: 200, height: 200 } as object);
    const pen = canvas.getContext('2d');
    if (pen) {
      pen.fillStyle = '#fff';
      pen.fillRect(0, 0, 200, 200);
      pen.fillStyle = '#000';
      // The 200 pixels less a white border of 8 on each side leave 184. With 25 modules a dot is
      // 7.36 wide.
      const dot = 184 / size;
      modules.forEach((row, y) =>
        row.forEach((dark, x) => {
          // The extra 0.3 lets neighbouring dots overlap, so that fractional edges leave no pale
          // lines between them.
          if (dark) pen.fillRect(8 + x * dot, 8 + y * dot, dot + 0.3, dot + 0.3);
        }),
      );
    }
    this.qr.replaceChildren(
      canvas,
      el('p', {}, '请截屏保存，在微信或浏览器中识别二维码'),
      el('p', {}, '您的专属二维码，请勿转发他人'),
      button('×', () => show(this.qr, false), 'close'),
    );
    show(this.qr, true);
  }

  errtips(text: string): void {
    this.errorLine.tell(text);
  }

  dispose(): void {
    this.errorLine.dispose();
    // Otherwise the delayed announcement could still open after the screen is gone.
    this.cancelHealth?.();
    this.view.remove();
  }
}

/** The line that the host page wants shown instead of the health advice. */
const hostTip = (): string => {
  // Read from a global that the host page may set; the empty string for anything else lets
  // healthAdvice take its place.
  const tip = (globalThis as { loadingTip?: unknown }).loadingTip;
  return typeof tip === 'string' ? tip : '';
};

/** Lets the host log the player in, where it can. False when the host refuses. */
async function platformLogin(): Promise<boolean> {
  // A host without this object or its login method counts as agreeing; only a call that throws or
  // rejects is a refusal.
  const { platform } = globalThis as { platform?: { login?(): Promise<object | undefined> } };
  try {
    const answer = await platform?.login?.();
    if (answer) Object.assign(launch(), answer);
  } catch (error) {
    console.warn('login of the host:', error);
    return false;
  }
  markWhiteListed();
  return true;
}

/** Back to the server list by a reload, where the host has one. False where it has none. */
export function leaveToServerList(): boolean {
  if (isMiniGame()) {
    reloadGame('刷新游戏');
    return true;
  }
  const { isMobile, isAdroid } = launch();
  if (Number(isMobile) !== 1) return false;
  if (isAdroid) {
    console.log('------------返回  刷新游戏------------------');
    // The game connection is closed before the shell is asked to log out; the page reloads
    // afterwards, with or without a shell.
    EnterGameInstance.Instance.connection?.dispose();
    appShell.send('ReqLoginOut');
  }
  reloadPage();
  return true;
}
