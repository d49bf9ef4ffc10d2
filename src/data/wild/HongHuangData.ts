import { checkCondition } from '#logic/conditions/check';
import { checkOpenLevel, checkShowPageBtn } from '#logic/conditions/openLevel';
import { inOrder } from '#logic/rows';
import { numberAt } from '#logic/text/joined';
import { serverNow } from '#logic/time/server';
import { HonghuangModel } from '#net/models/HonghuangModel';
import { cm, gd } from '#registry';
import { WildRealms } from './WildRealms';

const WINDOW = 402;
const TOKEN = 800;
const HALL_GIFTS = 290011;
const FREE = 1;
const GIFTS = [4, 5, 6];

/** The primordial world: what it offers, and what in it waits for the player. */
export class HongHuangData extends WildRealms {
  /** The page of gifts was not looked at since the login. */
  teHuiLoadHint = true;

  override sendLoginReq(): void {
    const model = HonghuangModel.ins();
    model.send10();
    model.send17();
    model.send19();
    model.send21();
  }

  checkHint(): boolean {
    if (!checkOpenLevel(WINDOW, 0)) return false;
    return (
      this.checkHongHuangHint() ||
      this.checkHunDunHint() ||
      this.checkShenJiangHint() ||
      this.checkShenJiangTeHuiHint() ||
      this.zuoQiCount > 0
    );
  }

  checkHongHuangHint(): boolean {
    return gd.bag.getCount(TOKEN) > 0;
  }

  /** The zone of chaos has nothing that waits. */
  checkHunDunHint(): boolean {
    return false;
  }

  checkShenJiangTeHuiHint(): boolean {
    return checkShowPageBtn(WINDOW, 0) && gd.zhuansheng.shenBingZhiGouRedPoint(HALL_GIFTS);
  }

  /** A free gift is left, or the page was never opened. */
  checkTeHuiHint(): boolean {
    if (this.teHuiLoadHint) return true;
    return GIFTS.some((id) => {
      const gift = cm.honghuangtehui[id];
      const isFree = gift?.type === FREE && numberAt(gift.cost, 1) <= 0;
      return isFree && (this.hhGiftData[id] ?? 0) < gift.time;
    });
  }

  checkZuoQiTeHuiHint(): boolean {
    return checkShowPageBtn(WINDOW, 0) && this.checkTeHuiHint();
  }

  /** How often a gift was bought, of how often; nothing of one without a limit. */
  getTeHuiGiftCountById(id: number): [bought: number, limit: number] {
    const limit = cm.honghuangtehui[id]?.time ?? 0;
    return limit > 0 ? [this.hhGiftData[id] ?? 0, limit] : [0, 0];
  }

  /** The realm of beasts lets the hero in so many times a day. */
  isRealmClosed(mapId = 0): boolean {
    return this.zuoQiCount <= 0 && gd.map.checkInWanShouMiJingMap(mapId);
  }

  isPrivilegeTime(): boolean {
    return inOrder(cm.zhuzai).some(
      ({ id, condition }) => runs(this.privilegeData[id]) && checkCondition(condition),
    );
  }

  /** A privilege has a reward that was not taken today. */
  checkPrivilegeHint(): boolean {
    return Object.values(this.privilegeData).some((privilege) => runs(privilege) && privilege.count === 0);
  }
}

const runs = (privilege: { overdueTime: number } | undefined): boolean =>
  !!privilege && privilege.overdueTime * 1000 > serverNow();
