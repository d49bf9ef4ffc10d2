import type { RowOf } from '#config/tables';
import { present } from '#logic/lists';
import { rowsWith } from '#logic/rows';
import { numbers, toNumber } from '#logic/text/joined';
import type { Reply } from '#net/defineModel';
import { PlatformgiftModel } from '#net/models/PlatformgiftModel';
import { PlatformModel } from '#net/models/PlatformModel';
import { clock } from '#platform/services/Clock';
import { launchSettings, Vars } from '#platform/Vars';
import { cm, ncm } from '#registry';
import { DataBase } from '../DataBase';

type Sent<N extends keyof (typeof PlatformgiftModel)['replies']> = Reply<typeof PlatformgiftModel, N>;
type Gifts = NonNullable<Sent<1>[number]>['gifts'];

interface Receipts {
  configId: readonly number[];
  titles: readonly number[];
}

const TITLES = 2;
/** The launcher client, which alone knows the states of gifts. */
const LAUNCHER = [2, 3];
const CLAIMED = 2;
const CLAIM_DELAY = 1000;
const OWN_PICTURES = '155';

/** What depends on the channel that the player came from: gifts, membership, levels. It outlives a new login. */
export class OperData extends DataBase {
  operRewardInfo: Record<number, Gifts | undefined> = {};
  operOnlineTime: Record<number, number> = {};
  operLv = 0;
  operVipExtra = 0;
  operNormalLv = 0;
  operBuffId = 0;
  crazyState = 0;
  blueInfo?: Sent<4>;
  gifts?: Sent<17>;
  loginDay = 0;
  /** As a member of the platform: the state, what was received, what was shared by row. */
  memberInfo?: object;
  receiveInfo?: Receipts;
  wxShareState = 0;
  shareInfo: Record<number, { configId: number } | undefined> = {};
  private endClaim?: (() => void) | undefined;

  getOperRewardInfo(list: Sent<1>): void {
    for (const { group, gifts } of present(list)) this.operRewardInfo[group] = gifts;
    this.sendNotif(420);
  }

  getOperLv(membership: Sent<4>): void {
    this.blueInfo = membership;
    this.sendNotif(421, membership);
  }

  getOperOnlineTime(list: Sent<6>): void {
    for (const { configId, getTime } of present(list)) this.operOnlineTime[configId] = getTime;
    this.sendNotif(422, list);
  }

  getOperBuff(id: Sent<8>): void {
    this.operBuffId = id;
    this.sendNotif(423);
  }

  getCrazyReward(state: Sent<14>): void {
    this.crazyState = state;
    this.sendNotif(424);
  }

  setPlatformGift(gifts: Sent<17>): void {
    this.gifts = gifts;
    this.loginDay = gifts.loginDay;
    this.sendNotif(562);
  }

  // The player as a member of the platform.

  updateShareState(state: number): void {
    this.wxShareState = state;
    this.sendNotif(476);
  }

  updateMemberInfo(member: object): void {
    this.memberInfo = member;
    this.sendNotif(581);
  }

  updateReceiveInfo(receipts: Receipts): void {
    this.receiveInfo = receipts;
    this.sendNotif(582);
  }

  updateKelbinWxShareInfo(shares: readonly ({ configId: number } | null)[]): void {
    for (const share of present(shares)) this.shareInfo[share.configId] = share;
    this.sendNotif(588);
  }

  /** Whether a gift, or with kind 2 a title, was received. */
  checkReceived(id: number, kind: number): boolean {
    const received = kind === TITLES ? this.receiveInfo?.titles : this.receiveInfo?.configId;
    return !!received?.includes(id);
  }

  // The gifts of the channel.

  getRewardInfo(group: number): Gifts | undefined {
    return this.operRewardInfo[group];
  }

  /** The launcher client is used. */
  checkIsHeZi(): boolean {
    return LAUNCHER.includes(Vars.client);
  }

  getRewardState(group: number, giftId: number): number {
    const gift = present(this.operRewardInfo[group]).find((one) => one.giftId === giftId);
    return this.checkIsHeZi() ? (gift?.status ?? 0) : 0;
  }

  checkGiftReceived(giftId: number): boolean {
    return !!this.gifts?.gotGifts.includes(giftId);
  }

  getSuperVipCfg(): RowOf<'supervip'> | null {
    return rowsWith(cm.supervip, 'channel', String(Vars.$channel ?? ''))[0] ?? null;
  }

  /** Every gift behind a button is claimed. */
  checkHideActBtn(kind: number): boolean {
    const row = this.getSuperVipCfg();
    const groups = numbers(kind === 1 ? row?.icon2 : row?.icon1);
    return (
      groups.length > 0 &&
      groups.every((group) =>
        present(this.operRewardInfo[group]).every(
          ({ giftId }) => this.getRewardState(group, giftId) === CLAIMED,
        ),
      )
    );
  }

  /** Claims a gift a second later; whoever asks again meanwhile is told to be patient and gets that one only. */
  sendLQFerinRewardMsg(giftId: number): void {
    if (this.endClaim) ncm.err('操作频繁！！！');
    this.endClaim?.();
    const claim = () => {
      this.endClaim = undefined;
      PlatformgiftModel.ins().send11(giftId);
    };
    this.endClaim = clock.after(CLAIM_DELAY, claim, this);
  }

  /** Dresses the buttons of the membership and of its yearly form: some channels have pictures of their own. */
  setBlueBtnSkin(member: { skinName: string }, year: { skinName: string }): void {
    const { isMember, luxury, yearPay } = this.blueInfo ?? {};
    const first = String(Vars.$channel) === OWN_PICTURES ? 5 : 1;
    member.skinName = `mivo_btn${isMember || luxury ? first + 2 : first}`;
    year.skinName = `mivo_btn${yearPay ? first + 3 : first + 1}`;
  }

  /** Tells the server of the membership, where the host wants it. */
  reportPlatformInfo(kind = 0): void {
    const { pReport, pVipLv, pExt, gameId } = launchSettings();
    if (!pReport) return;
    PlatformModel.ins().send30(toNumber(pVipLv as string), String(pExt ?? ''), kind, String(gameId ?? ''));
  }

  /** Who the player is, for pages of the platform. */
  getPlatformParam(): { key: string; value: string }[] {
    const { timestamp, tasktemplate, fubentemplate } = launchSettings();
    const { platform, qudao, username } = Vars;
    const values = { platfrom: platform, qudao, uid: username, timestamp, tasktemplate, fubentemplate };
    return Object.entries(values).map(([key, value]) => ({ key, value: String(value ?? '') }));
  }

  /** The groups of gifts that the sub-channel has on one of its buttons. */
  getGroup(which: number): string {
    const row = rowsWith(cm.supervip, 'channel', Vars.qudao)[0];
    const icon = (['icon1', 'icon2'] as const)[which] ?? 'icon3';
    return row?.[icon] ?? '';
  }

  getBtnLabel(group: number): string {
    return cm.platformbonus[Vars.qudao]?.find((row) => row.group === group)?.name ?? '';
  }
}
