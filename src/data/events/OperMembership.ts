import { present } from '#logic/lists';
import { DataBase } from '../DataBase';

interface Receipts {
  configId: readonly number[];
  titles: readonly number[];
}

const TITLES = 2;

/** What a player has as a member of the platform: his state, what he has received, and what he has shared. */
export class OperMembership extends DataBase {
  wxShareState = 0;
  /** By row. */
  shareInfo: Record<number, { configId: number } | undefined> = {};
  memberInfo?: object;
  receiveInfo?: Receipts;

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
}
