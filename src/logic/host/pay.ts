import { launchSettings, Vars } from '#platform/Vars';
import { cm, gd, ncm, PlatformManager, uim } from '#registry';
import { roleReport } from './report';
import { numbers } from '../text/joined';

const RECHARGE_COUNTERS = 262;
const RECHARGES_TODAY = 70;
const ANY_RECHARGE = 888;
const VOUCHERS = [888, 889];
const CLICKED_RECHARGE = 7;

/** Opens the recharge page of the shop. */
export function openPay(): void {
  if (Vars.banshu) ncm.err('暂未开放');
  else uim.show(520, { data: null, args: [1] });
}

/** Whether the player is asked before he pays: vouchers would do. */
export function asksForVouchers(rechargeId: number): boolean {
  const price = cm.recharge[rechargeId]?.rmb ?? 0;
  const holds = price > 0 && VOUCHERS.some((voucher) => gd.bag.getCount(voucher, true) >= price);
  return holds && gd.recharge.isShowRechargeAlert;
}

/** Starts the purchase of a recharge row: with vouchers, after a tip, or by the host. */
export function toPay(rechargeId: number): void {
  const row = cm.recharge[rechargeId];
  if (asksForVouchers(rechargeId)) {
    uim.show(737, { data: { rcfg: row, type: 1 }, args: [] });
  } else if (row?.rmb) {
    if (checkShowRechargeTip()) {
      uim.show(749, { data: 0, args: [cm.rechargeMng?.tips] });
      return;
    }
    if (Vars.payType === 1) PlatformManager.Instance.openWindowsUrl(Vars.username, Vars.serverid, 1);
    if (Vars.payType === 2) PlatformManager.Instance.buyGoods(rechargeId);
    if (Vars.debug) ncm.err(`买id:${rechargeId}`);
  }
  PlatformManager.Instance.dataReport(roleReport(CLICKED_RECHARGE));
}

/** Whether the operator wants a tip shown in place of the payment. */
function checkShowRechargeTip(): boolean {
  const rule = cm.rechargeMng;
  if (!rule?.show) return false;
  const channel = Vars.qudao || launchSettings().channel;
  if (String(rule.platformid) !== String(Vars.platform) || String(rule.channelid) !== String(channel))
    return false;
  const { dayrecharge, allrecharge, recharge, openday } = rule;
  return (
    (!!dayrecharge && (gd.countData.countMap[RECHARGES_TODAY]?.countNum ?? 0) > dayrecharge) ||
    (!!allrecharge && gd.recharge.allChargeState > allrecharge) ||
    (!!recharge && boughtOften(recharge)) ||
    (!!openday && gd.serv.openDay > openday)
  );
}

/** Whether a recharge row, or any of them, was bought so many times: "id#count". */
function boughtOften(rule: string): boolean {
  const [id = 0, count = 0] = numbers(rule);
  let bought = 0;
  for (const counter of Object.values(gd.countData.countMap1[RECHARGE_COUNTERS] ?? {})) {
    const row = counter?.groupId.toNumber() ?? 0;
    if (counter && cm.recharge[row] && (id === ANY_RECHARGE || id === row)) bought += counter.countNum;
  }
  return bought >= count;
}
