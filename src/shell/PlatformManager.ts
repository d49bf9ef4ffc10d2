/*
 * Carries the game's requests to the host around it and turns the host's payment answer into a
 * window or the end of the payment page. A request goes to a global function of the page, in some
 * cases to the bridge record instead, or as JSON text to the app shell when isAdroid is set. Host
 * functions are looked up at the moment of the call, so one that is installed late is still found.
 * For a payment, paySDK builds the order, apiPay hands it over and payCallBack takes the answer.
 */
import { identity } from '#logic/host/report';
import { PlatformModel } from '#net/models/PlatformModel';
import { appShell } from '#platform/host/appShell';
import { launchSettings, Vars } from '#platform/Vars';
import { cm, gd, ncm, uim } from '#registry';

type HostFunction = (...values: unknown[]) => unknown;
type HostName =
  'apiOpenWindowsUrl' | 'apiSubmitFatigueInfo' | 'apiErWei' | 'getCopyText' | 'apiPay' | 'dataReport';

/** Functions of the host page, each of which it may lack. */
const page = (name: HostName): HostFunction | undefined =>
  (globalThis as Partial<Record<HostName, HostFunction>>)[name];

/** The host bridge, for hosts that offer one record of functions. */
const bridge = (): Partial<Record<string, HostFunction>> =>
  (globalThis as { platform?: Partial<Record<string, HostFunction>> }).platform ?? {};

export interface PayAnswer {
  type?: number;
  url?: string;
  product_id?: number | string;
  qrCodeType?: number;
  size?: string;
}

/** What the game asks of the host: payment, reports, web pages, copied text, sharing. */
export class PlatformManager {
  static readonly Instance = new PlatformManager();

  /**
   * A missing host function also ends the open payment here, while callPage only warns.
   */
  openWindowsUrl(first: unknown, second: unknown, third: unknown): void {
    const open = page('apiOpenWindowsUrl');
    if (open) open(first, second, third, this.pageRequest());
    else {
      this.warn('apiOpenWindowsUrl');
      this.refusePayment();
    }
  }

  SubmitFatigueInfo(...values: [unknown, unknown, unknown]): void {
    this.callPage('apiSubmitFatigueInfo', values);
  }

  /** Asks for a QR code. */
  ErWei(...values: [unknown, unknown, unknown, unknown, unknown, unknown]): void {
    this.callPage('apiErWei', values);
  }

  /** Whether the host tells what was copied. */
  get offersCopiedText(): boolean {
    return !!page('getCopyText');
  }

  /**
   * Without the host function nothing happens and the callback is never called, so
   * offersCopiedText has to be asked first.
   */
  appGetCopyText(callback: (status: number, copied: { text: string }) => void): void {
    page('getCopyText')?.(callback);
  }

  /**
   * The payment is opened before the request goes out, so it already stands when refusePayment or
   * payCallBack has to close it.
   */
  buyGoods(rechargeId: number): void {
    gd.recharge.payment.begin();
    PlatformModel.ins().send9(rechargeId);
  }

  /** Starts the payment of the product whose key ends in a row id of `recharge`. */
  paySDK(productKey: string, _first: unknown, _second: unknown, orderId: string, ..._rest: unknown[]): void {
    // Digits at the end of the key count first, then a number at its start: gold6 and 6gold both
    // give 6. A key with neither gives NaN, which finds no row and is refused below.
    const id = Number(/\d+$/.exec(productKey)?.[0] ?? Number.parseInt(productKey, 10));
    const row = cm.recharge[id];
    if (!row) {
      console.warn(`no recharge row for the product ${productKey}`);
      return this.refusePayment();
    }
    const { player } = gd;
    const roleId = player.uid.toString();
    // The fields of identity() come first, so a name repeated below wins over them. In ext the
    // order of the seven values matters, because they carry no names.
    this.apiPay({
      ...identity(),
      platform: launchSettings().platform,
      qudao: launchSettings().qudao,
      vip: player.vipLevel,
      money: row.rmb,
      game_gold: row.yuanbao,
      product_id: String(row.id),
      product_name: row.name,
      product_desc: row.desc,
      order_id: orderId,
      ext: [Vars.serverHost, Vars.platform, orderId, row.id, Vars.serverid, roleId, Vars.qudao].join('|'),
      callback: (answer?: PayAnswer) => this.payCallBack(answer),
    });
  }

  apiPay(request: object): void {
    // JSON text can't hold a function, so the request's callback is dropped on this way.
    if (launchSettings().isAdroid) {
      appShell.send('Req_apiPay', JSON.stringify(request));
      return;
    }
    // The page's function goes before the bridge's; the payment is refused only when both are
    // missing.
    const pay = page('apiPay') ?? bridge().apiPay;
    if (pay) pay(request);
    else {
      this.warn('apiPay');
      this.refusePayment();
    }
  }

  /** The host's answer: a page with a payment code, or a page of its own. */
  payCallBack(answer?: PayAnswer): void {
    // Any other type, or no answer at all, leaves the payment page.
    if (answer?.type === 1) {
      const { url, product_id, qrCodeType = 1, size = '' } = answer;
      uim.show(1001, { data: { url, cfg: cm.recharge[product_id ?? ''], qrCodeType, size }, args: [] });
    } else if (answer?.type === 2) {
      uim.show(1002, { data: { url: answer.url }, args: [] });
    } else gd.recharge.payment.leavePage();
  }

  /**
   * Unlike a payment, a report that no host function takes is dropped without a warning.
   */
  dataReport(report: object): void {
    if (launchSettings().isAdroid) appShell.send('Req_dataReport', JSON.stringify(report));
    else (page('dataReport') ?? bridge().dataReport)?.(report);
  }

  share(): void {
    bridge().wxShare?.({ role_id: gd.player.uid.toString() });
  }

  private callPage(name: HostName, values: unknown[]): void {
    const call = page(name);
    if (call) call(...values);
    else this.warn(name);
  }

  private refusePayment(): void {
    gd.recharge.payment.end();
    ncm.err('此处暂时不能付款，请联系客服');
  }

  private warn(name: HostName): void {
    console.warn(`platform=${Vars.platform}${name} 没有实现`);
  }

  private pageRequest(): object {
    return identity();
  }
}
