import { BoxUtil } from '#logic/items/BoxUtil';
import { nameOf } from '#logic/items';
import { entries, numberAt } from '#logic/text/joined';
import { skinned } from '#platform/ui/skin/skinned';
import { onTap } from '#platform/ui/touch';
import { cm, gd } from '#registry';
import { BoxPop, type Opened } from './BoxPop';

/** Pixels a second before the box is opened, and while it waits for the player to stop. */
const [IDLE, FAST] = [50, 1100];

/** What the box holds rolls past, until the player says stop. */
export class DialBoxPop extends skinned(BoxPop, 'DialBoxPopSkin') {
  /** What was won, once the server has said it, and what follows the stop. */
  private opened: { place: number; done: () => void } | undefined;
  /** The player has said stop. */
  private stops = false;

  /** The things in the boxes of the box. */
  private get cells() {
    return entries(cm.box[this.boxId]?.items, '#').flatMap((entry) => {
      const inner = numberAt(entry, 0, '-');
      return BoxUtil.getBoxList(inner).map((cell) => ({ inner, cell }));
    });
  }

  protected override myCreated(): void {
    super.myCreated();
    onTap(this.btn_go, () => this.tapped());
  }

  override refr(): void {
    super.refr();
    this.strip.show(this.cells.map(({ cell }) => cell));
    this.strip.pace = IDLE;
    this.img_frame2.visible = false;
    this.txt_title.text = nameOf(this.boxId);
  }

  private tapped(): void {
    if (this.luck.busy) {
      this.stops = true;
      this.stop();
    } else {
      this.luck.ask();
      if (this.luck.busy) this.strip.pace = FAST;
    }
    this.redraw();
  }

  protected override play({ openBoxBean, index }: Opened, done: () => void): void {
    const won = openBoxBean[index];
    const place = this.cells.findIndex(
      ({ inner, cell }) => inner === won?.boxId && cell.itemId === won.itemId,
    );
    this.opened = { place: Math.max(0, place), done };
    if (this.stops) this.stop();
  }

  private stop(): void {
    const { opened } = this;
    if (!opened) return;
    this.opened = undefined;
    this.strip.stopAt(opened.place, () => {
      this.stops = false;
      this.img_frame2.visible = true;
      opened.done();
    });
  }

  protected override draw(): void {
    const { busy } = this.luck;
    this.btn_go.enabled = !busy || !this.stops;
    this.btn_go.label = busy ? '停 止' : this.img_frame2.visible ? '开启下个宝箱' : '开启宝箱';
    if (busy) this.img_frame2.visible = false;
    else if (!this.img_frame2.visible) this.strip.pace = IDLE;
    this.txt_held.text = `还有${gd.bag.getCount(this.boxId, true)}个`;
  }
}
