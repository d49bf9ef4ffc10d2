import type { RowOf } from '#config/tables';
import { inOrder } from '#logic/rows';
import { entries, numberAt } from '#logic/text/joined';
import { cm, gd } from '#registry';
import { HuntModel } from '#net/models/HuntModel';
import { ItemRenderer } from '#platform/controls/ItemRenderer';
import { FunnelLayout } from '#platform/controls/uilayout';
import { clock } from '#platform/services/Clock';
import { skinned } from '#platform/ui/skin/skinned';
import { onTap } from '#platform/ui/touch';
import { ActivityPage } from '#ui/activity/ActivityPage';
import { rewardCells } from '#ui/units/rewardCells';
import { goHunting } from '../hunting';
import { LogLine } from '../LogLine';

type Special = RowOf<'xunbaoAct'>[number];

/** Everybody hunts at the same time: the counts are asked for again and again. */
const PACE = 1000;
/** The row of `global` with the number of hunts that each activity is after. */
const TARGETS = 42862;
const SHOWN = 12;

/** A special prize, and how many of it the server still has. */
class SpecialCell extends skinned(ItemRenderer<Special>, 'SpecialPrizeSkin') {
  protected override dataChanged(): void {
    if (!this.data) return;
    const { itemid, count, fortreasureId, quality } = this.data;
    const left = Math.max(0, count - (gd.xunbao.Xunbao8888List[fortreasureId] ?? 0));
    this.item.data = rewardCells(itemid)[0] ?? null;
    this.item.alpha = left > 0 ? 1 : 0.5;
    this.txt_left.text = `${left}/${count}`;
    this.txt_left.visible = left > 0;
    this.img_over.visible = left === 0;
    this.img_light.visible = !!quality && left > 0;
  }
}

/** A hunt that the whole server is on, somewhere in the world. */
abstract class ServerHunt extends skinned(ActivityPage, 'ServerHuntSkin') {
  protected override subjects = () => [gd.xunbao];

  protected get hunts(): number {
    return gd.xunbao.Xunbao8888Info?.summaryCount ?? 0;
  }

  protected get target(): number {
    const all = entries(cm.global[TARGETS]?.value);
    return numberAt(
      all.find((entry) => numberAt(entry, 0) === this.row.id),
      1,
    );
  }

  protected specials(): Special[] {
    return inOrder(cm.xunbaoAct[this.row.id]).toSorted((a, b) => a.index - b.index);
  }

  protected override myCreated(): void {
    super.myCreated();
    this.list_reward.itemRenderer = SpecialCell;
    onTap(this.btn_qw, () => goHunting(this.row));
    clock.every(PACE, () => this.ask(), this);
  }

  override refr(): void {
    super.refr();
    this.ask();
  }

  private ask(): void {
    if (this.inView) HuntModel.ins().send13(this.row.id);
  }

  protected override draw(): void {
    this.list_reward.show(this.specials().slice(0, SHOWN));
  }
}

/** How many of the great prizes are left. */
export class ServerCountPage extends skinned(ServerHunt, 'ServerCountSkin') {
  static readonly showTypes = [11];

  protected override myCreated(): void {
    super.myCreated();
    this.list_reward.layout = new FunnelLayout();
  }

  protected override draw(): void {
    super.draw();
    this.txt_info.text = `全服次数: ${this.hunts}`;
    this.xunbaocount.text = this.target || '';
  }
}

/** The hunts of all fill a bar; when it is full, somebody gets the box. */
export class ServerLuckPage extends skinned(ServerHunt, 'ServerLuckSkin') {
  static readonly showTypes = [14];

  protected override myCreated(): void {
    super.myCreated();
    this.list_log.itemRenderer = LogLine;
    const treasures = this.specials().flatMap(({ fortreasureId }) => cm.fortreasures[fortreasureId] ?? []);
    const [greatest] = treasures.toSorted((a, b) => b.num - a.num);
    this.box.data = rewardCells(greatest?.boxid)[0] ?? null;
  }

  override refr(): void {
    super.refr();
    HuntModel.ins().send18(this.row.id);
  }

  protected override draw(): void {
    super.draw();
    const { hunts, target } = this;
    this.txt_info.text = `幸运值: ${hunts}/${target}`;
    this.bar.maximum = Math.max(1, target);
    this.bar.value = hunts;
    this.bar.labelFunction = () => '';
    const { records } = gd.xunbao;
    this.list_log.show(records.map(({ desc }) => desc));
    this.txt_none.visible = records.length === 0;
  }
}
