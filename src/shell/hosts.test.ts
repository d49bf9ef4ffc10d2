import { afterEach, expect, test, vi } from 'vitest';
import { Capability } from '#logic/Capability';
import { getNetworkType } from '#platform/host/networkKind';
import { Long } from '#platform/Long';
import { clock } from '#platform/services/Clock';
import { gd, ncm } from '#registry';
import { TestHero } from '../../tests/harness/hero';
import { fitDevice } from './fitDevice';
import { PlatformManager } from './PlatformManager';
import { currentInsets, NativeRect } from './safeArea';

const hosts = PlatformManager.Instance;
const stage = { width: 1280, height: 720 };
const desktop = { ...Capability };

afterEach(() => {
  vi.unstubAllGlobals();
  Object.assign(Capability, desktop);
});

test('a payment goes to the first host that takes it, and none is told once on the console', () => {
  new TestHero({ recharge: { 6: { id: 6, rmb: 30, yuanbao: 300, name: '元宝', desc: '三百' } } });
  Object.assign(gd.player, { uid: Long.fromNumber(5), roleName: '试剑', level: 8, vipLevel: 2 });
  const [page, bridge, shell] = [vi.fn(), vi.fn(), vi.fn()];
  const warn = vi.spyOn(console, 'warn').mockImplementation(() => {});
  const pay = (): void => hosts.paySDK('com.gold6', 0, 0, 'order1');
  pay();
  expect(warn).toHaveBeenCalledExactlyOnceWith(expect.stringMatching(/^platform=.*apiPay 没有实现$/));
  vi.stubGlobal('platform', { apiPay: bridge });
  pay();
  expect(bridge.mock.lastCall?.[0]).toMatchObject({ money: 30, product_id: '6', role_id: '5', vip: 2 });
  expect(bridge.mock.lastCall?.[0].ext.split('|').slice(2, 6)).toEqual(['order1', '6', '0', '5']);
  vi.stubGlobal('apiPay', page);
  pay();
  vi.stubGlobal('js_gameVars', { isAdroid: 1 });
  vi.stubGlobal('appShell', { postMessage: shell });
  pay();
  expect([bridge, page, shell].map(({ mock }) => mock.calls.length)).toEqual([1, 1, 1]);
  expect(shell.mock.lastCall?.[0]).toBe('Req_apiPay');
  expect(JSON.parse(shell.mock.lastCall?.[1])).toMatchObject({ order_id: 'order1', role_name: '试剑' });
});

test("a host's answer opens the page for paying", () => {
  const { windows } = new TestHero({ recharge: { 6: { id: 6 } } });
  for (const answer of [
    undefined,
    { type: 3 },
    { type: 1, url: 'u', product_id: '6' },
    { type: 2, url: 'v' },
  ])
    hosts.payCallBack(answer);
  expect(windows).toEqual([
    [1001, { url: 'u', cfg: { id: 6 }, qrCodeType: 1, size: '' }],
    [1002, { url: 'v' }],
  ]);
});

test('a payment ends in words, unless the money comes', () => {
  new TestHero({ recharge: { 6: { id: 6 } } });
  const told = vi.spyOn(ncm, 'err').mockReturnValue();
  const page = { type: 1, url: 'u', product_id: '6' };
  const payment = gd.recharge.payment;
  const ways: Record<string, () => void> = {
    paid: () => gd.recharge.payCallBack(),
    refused: () => payment.end(),
    'no answer': () => {},
    cancelled: () => hosts.payCallBack(page),
  };
  const counts = Object.entries(ways).map(([way, end]) => {
    told.mockClear();
    hosts.buyGoods(6);
    end();
    if (way === 'cancelled') {
      payment.showPage();
      clock.advance(60_000);
      expect(told).not.toHaveBeenCalled();
      payment.leavePage();
    }
    clock.advance(20_000);
    return [way, told.mock.calls.length];
  });
  expect(counts).toEqual([
    ['paid', 0],
    ['refused', 0],
    ['no answer', 1],
    ['cancelled', 1],
  ]);
});

test('the kind of network is read from the browser', () => {
  const kinds = {
    'NetType/WIFI Lang': 'wifi',
    'NetType/3GNET': '3g',
    'NetType/4G': '4g',
    'NetType/5G': '--',
    x: '--',
  };
  for (const [agent, kind] of Object.entries(kinds)) expect(getNetworkType(agent)).toBe(kind);
});

test('what borders of the screen can not be used comes from the shell, at most once a second, or from a setting', () => {
  const ask = vi.fn(() => '0.05,0.1,0,0.025');
  const shell = new NativeRect(ask);
  expect(shell.read(stage)).toEqual({ left: 64, right: 128, top: 0, bottom: 18 });
  ask.mockReturnValue('');
  clock.advance(900);
  expect(shell.read(stage).left).toBe(64);
  clock.advance(200);
  expect([shell.read(stage).left, ask.mock.calls.length]).toEqual([0, 2]);
  vi.stubGlobal('js_gameVars', { safeTop: '20:10:30:40' });
  expect(currentInsets(stage)).toEqual({ left: 30, right: 40, top: 20, bottom: 10 });
});

test('layout and memory follow the device', () => {
  vi.spyOn(console, 'log').mockImplementation(() => {});
  const cases: [
    settings: object,
    device: Parameters<typeof fitDevice>[0],
    mobile: boolean,
    people: number,
  ][] = [
    [{}, { userAgent: 'Windows' }, false, 500],
    [{ isMobile: '1' }, { userAgent: 'Android' }, true, 500],
    [{ mobileUI: 1 }, { userAgent: 'iPhone' }, true, 30],
    [{ isWX: 1, mobileUI: 0 }, { userAgent: 'Android', deviceMemory: 2 }, false, 30],
  ];
  for (const [settings, device, mobile, people] of cases) {
    Object.assign(Capability, desktop);
    vi.stubGlobal('js_gameVars', settings);
    fitDevice(device);
    expect([Capability.mobileUI, Capability.MaxPeople]).toEqual([mobile, people]);
  }
  expect(Capability.EFFECT_TIME_OUT).toBe(60000);
});
