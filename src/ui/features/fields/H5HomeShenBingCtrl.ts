/*
 * The panel counts what the hero may still fell and what still lives in the city. It asks the
 * server for the bosses when refreshed and again after certain notifications. The personal counts
 * come from the drop limits, the map counts from the boss list in gd.xuanShang.
 */
import { present } from '#logic/lists';
import { numberAt } from '#logic/text/joined';
import { XuanshangModel } from '#net/models/XuanshangModel';
import { cm, gd, uim } from '#registry';
import { instanceTime, placeName } from '#ui/units/panels/ends';
import { left } from '#ui/units/panels/PanelLine';
import { type PanelContent, SidePanel } from '#ui/units/panels/SidePanel';

const CITY_BOSSES = 16;
/** News after which the bosses are counted afresh. */
const ASK_AGAIN = [93, 817];
const LIMITS = 4;
const SHENBINGCHENG = { sbsl: 1001, sbzz: 1002 } as const;
const OFFER = 316;

/** The city of divine weapons: the bosses that live there, and those that the hero may still fell. */
export class H5HomeShenBingCtrl extends SidePanel {
  protected override subjects = () => [gd.xuanShang, gd.bag, gd.shenBingCheng, gd.angler, gd.running];

  override refr(): void {
    XuanshangModel.ins().send13(CITY_BOSSES);
  }

  override update(id: number): void {
    if (ASK_AGAIN.includes(id)) XuanshangModel.ins().send13(CITY_BOSSES);
  }

  protected override content(): PanelContent {
    // The first two rows with this limit type are read as leaders and supreme bosses, so the order
    // of the table matters.
    const [leaders = 0, supreme = 0] = Object.values(cm.droplimit)
      .filter(({ type }) => type === LIMITS)
      .map(({ id, freeCount, conditionCount }) => {
        // The extra chances count only while the privilege is open: 2 free plus 1 extra, less 1
        // drop taken, leaves 2.
        const more = gd.shenBingCheng.isOpenShenBingTeQuan() ? numberAt(conditionCount, 1) : 0;
        return freeCount + more - gd.bossChallengeData.getDropDataById(id).dropNum;
      });
    // Adds up the counts of all listed monsters whose configured type matches; an empty list gives
    // 0.
    const alive = (type: number): number =>
      present(gd.xuanShang.typeNumData[0] ?? [])
        .filter(({ monsterId }) => cm.getMonsterConfig(monsterId)?.type === type)
        .reduce((sum, { count }) => sum + count, 0);
    return {
      title: placeName(),
      prizes: () => uim.showOrHide(OFFER),
      prizesDot: gd.shenBingCheng.isReceiveReward(),
      lines: [
        { text: '个人可击杀首领：', value: left(leaders) },
        { text: '个人可击杀至尊：', value: left(supreme) },
        { text: '地图剩余首领：', value: left(alive(SHENBINGCHENG.sbsl)) },
        { text: '地图剩余至尊：', value: left(alive(SHENBINGCHENG.sbzz)) },
        instanceTime('副本倒计时：'),
      ],
    };
  }
}
