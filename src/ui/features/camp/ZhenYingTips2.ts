/*
 * Keeps the item that camp work brought in view, with a countdown to the moment it may be
 * replaced. Data comes in through refr and update, both by way of fill, which sets the item and
 * starts the countdown; the countdown calls write for the text. A tap uses the kind that fill
 * remembered.
 */
import { Notif } from '#data/Notif';
import { Capability } from '#logic/Capability';
import { Countdown } from '#logic/time/Countdown';
import { GridFactory } from '#logic/items/GridFactory';
import { serverNow } from '#logic/time/server';
import { skinned } from '#platform/ui/skin/skinned';
import { onTap } from '#platform/ui/touch';
import { gd, uim } from '#registry';
import { PopUpBase } from '#ui/framework/PopUpBase';
import { UIData } from '#ui/framework/UIData';
import { goToWork, workOf } from './campWork';

const WORK = 801;
const BROUGHT = 724;
const SPYING = 4;
// The offer of new items stands right below it.
const [FROM_RIGHT, TOP] = [180, 150];
const BESIDE_TASKS = { x: 250, y: 262 };

/** What work for the camp has brought, and when it can be replaced by something better. */
export class ZhenYingTips2 extends skinned(PopUpBase<[itemId: number, kind: number]>, 'ZhenYingTips2Skin') {
  private kind = 0;
  private readonly countdown = new Countdown(this, (left) => this.write(left));

  protected override myCreated(): void {
    this.own(onTap(this.btn_open, () => this.open()));
  }

  protected override subjects = () => [gd.task, gd.zhenying, gd.bag];

  override refr(): void {
    // On phones the buttons for the fight stand there.
    this.place = Capability.mobileUI
      ? () => BESIDE_TASKS
      : (width) => ({ x: width - FROM_RIGHT - this.width, y: this.height + TOP });
    this.fill(this.opd.data);
  }

  override update(id: number, data?: unknown): void {
    if (id === BROUGHT) this.fill(data as [number, number]);
    else if (id === Notif.BAG || id === Notif.TASKS) gd.zhenying.checkBagItemByType();
  }

  /** Who can replace what he holds goes back to work. */
  private open(): void {
    // Kinds and views are numbered apart: kind 4 is opened as view 3, kind 2 as view 1.
    const view = this.kind === SPYING ? 3 : 1;
    const work = workOf(view);
    const row = gd.zhenying.getZhenYingBanZhaunCfg(work.kind);
    // Once the rest is over goToWork takes over at once; before that, or without a row, the work
    // window opens instead.
    if (row && gd.zhenying.restsUntil(work.kind) <= serverNow()) goToWork(work, row);
    else uim.show(WORK, new UIData(null, view));
  }

  private fill(data: [itemId: number, kind: number] | null): void {
    const [itemId = 0, kind = 0] = data ?? [];
    // A kind once known is not wiped out by data without one: after kind 4, empty data sets the
    // item to 0 but keeps 4 for the countdown and the tap.
    if (kind > 0 || !this.kind) this.kind = kind;
    this.item.data = GridFactory.createItemGridVo(itemId, null, 1);
    this.countdown.start(gd.zhenying.restsUntil(this.kind) / 1000);
  }

  private write(left: number): void {
    const name = this.kind === SPYING ? '更换情报' : '天书拓印';
    this.txt_time.text = left > 0 ? `${name}${Math.ceil(left)}秒` : '可更换';
  }

  protected override closed(): void {
    this.countdown.stop();
  }
}
