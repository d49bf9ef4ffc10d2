/*
 * Fills a side panel with the flights of the day: what is left, what the next flight costs, and
 * buttons for several flights at once. What it shows comes from the shared ice treasure record,
 * and a button passes its number of flights to fly(). That checks the day first, then free flights
 * and tickets in the bag, then buying, and sends the flight last. The price lines and fly() count
 * free flights through the same getter, so both agree on when tickets are due.
 */
import { globalNumber, RealmRule } from '#logic/globals';
import { numberAt, numbers } from '#logic/text/joined';
import { IcetreasureModel } from '#net/models/IcetreasureModel';
import { cm, gd, ncm, uim } from '#registry';
import { costText } from '#ui/framework/costState';
import { UIData } from '#ui/framework/UIData';
import { canPay } from '#ui/units/common/Act';
import { instanceTime } from '#ui/units/panels/ends';
import { bad, good, left, type Line } from '#ui/units/panels/PanelLine';
import { type PanelContent, SidePanel } from '#ui/units/panels/SidePanel';

const [BUY, REWARDS] = [450, 3490];

/** The realm whose treasures hide: flights to somewhere in it, some of them free. */
export class H5IceTreasureCtrl extends SidePanel {
  /** Missing tickets are bought without asking. */
  private buys = false;
  protected override subjects = () => [gd.iceTreasure, gd.running, gd.bag];

  protected override content(): PanelContent {
    const { changanmijingInfo: info, changanmijingItemInfo: treasures } = gd.iceTreasure;
    const isOver = (info?.count ?? 0) >= globalNumber(RealmRule.DAILY);
    const flights = isOver ? [] : numbers(cm.global[RealmRule.AT_ONCE]?.value);
    return {
      title: '随机寻宝',
      prizes: () => uim.showOrHide(REWARDS),
      lines: [
        instanceTime('剩余时间:'),
        { text: '随机宝藏:', value: good(`剩余${treasures?.count ?? 0}`) },
        ...(isOver ? [{ text: bad('今日随机飞次数已用完') }] : this.price()),
      ],
      acts: flights.map((times) => ({ caption: `飞${times}次`, run: () => this.fly(times) })),
    };
  }

  private get free(): number {
    // Stops at 0: with 10 free and 60 flown, a result of -50 would add 50 tickets to what fly()
    // finds missing.
    return Math.max(0, globalNumber(RealmRule.FREE) - (gd.iceTreasure.changanmijingInfo?.count ?? 0));
  }

  private price(): Line[] {
    if (this.free > 0) return [{ text: '免费随机飞次数:', value: left(this.free) }];
    const bought = gd.iceTreasure.changanmijingInfo?.buyCount ?? 0;
    const switchBuying = (): void => {
      this.buys = !this.buys;
      this.redraw();
    };
    return [
      { text: costText(cm.global[RealmRule.TICKET]?.value) },
      {
        text: '不足时自动购买',
        value: this.buys ? good('开') : bad('关'),
        chosen: this.buys,
        go: switchBuying,
      },
      { text: '限量购买:', value: left(globalNumber(RealmRule.BUNDLES) - bought) },
    ];
  }

  private fly(times: number): void {
    const today = globalNumber(RealmRule.DAILY) - (gd.iceTreasure.changanmijingInfo?.count ?? 0);
    if (times > today) return ncm.err(`今日只能再飞${today}次`);
    const held = gd.bag.getCount(numberAt(cm.global[RealmRule.TICKET]?.value, 0), true);
    const missing = times - held - this.free;
    if (missing > 0) {
      // Bundles are bought whole: 50 flights with 25 tickets and none free lack 25, which takes 3
      // bundles of 10.
      const bundles = Math.ceil(missing / globalNumber(RealmRule.BUNDLE));
      // The window only offers the bundles; no flight is sent, so the hero has to tap again once
      // he has the tickets.
      if (!this.buys) return void uim.show(BUY, new UIData(bundles));
      const { count, price } = gd.iceTreasure.bundles(bundles);
      // Fewer bundles than asked would not cover the flights, so nothing is bought at all.
      if (count < bundles) return ncm.err('今日购买次数已用完');
      if (!canPay(price)) return;
      IcetreasureModel.ins().send7(bundles);
    }
    IcetreasureModel.ins().send6(times);
  }
}
