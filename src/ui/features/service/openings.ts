/*
 * Prepares window 567 with a service entry whose threshold is '0', so that the member's view shows
 * without any recharge.
 */
import { cm } from '#registry';
import { of, type Openings } from '../../../../tests/harness/opening';

export const openings: Openings = {
  567: () => {
    const strVIntroduce = '累计充值满50元，即可添加专属客服。<br>丢了东西找她，想要活动也找她。';
    const pictures = { imageVPic: 'service_member', imageVIcon: 'service_code' };
    cm.vipkeFu = { show: true, chargeVValue: '0', strVIntroduce, ...pictures };
    // The channel's own row.
    Object.assign(globalThis, { js_gameVars: { channel: 'sandbox' } });
    return of(null);
  },
};
