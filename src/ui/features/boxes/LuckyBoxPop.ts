import { BoxUtil } from '#logic/items/BoxUtil';
import { present } from '#logic/lists';
import { nameOf } from '#logic/items';
import { NineGridLayout } from '#platform/controls/uilayout';
import { clock } from '#platform/services/Clock';
import { skinned } from '#platform/ui/skin/skinned';
import { onTap } from '#platform/ui/touch';
import { gd } from '#registry';
import { BoxPop, type Opened } from './BoxPop';

const PLACES = 8;

/** Eight things, among which a light runs. The first box is open when the window shows: the light waits for the player. */
export class LuckyBoxPop extends skinned(BoxPop, 'LuckyBoxPopSkin') {
  /** Lets the light run to what is won. */
  private reveal: (() => void) | undefined;
  private isFirst = true;

  protected override myCreated(): void {
    super.myCreated();
    this.board.layout = new NineGridLayout();
    this.board.rounds = () => 3;
    this.txt_title.text = nameOf(this.boxId);
    this.check_skip.selected = !gd.bag.bagLuckyWheelShowEff;
    this.check_skip.onChange((skips) => {
      gd.bag.bagLuckyWheelShowEff = !skips;
      if (skips && !this.reveal) this.board.finish();
    });
    onTap(this.btn_go, () => this.tapped());
  }

  override refr(): void {
    super.refr();
    // Until the server answers, what the box may hold.
    const inside = BoxUtil.getBoxList(this.boxId).slice(0, PLACES);
    this.board.show(inside.map(({ itemId, count }, key) => ({ key, item: `${itemId}#${count}` })));
    // Once the window hears answers.
    clock.after(0, () => this.luck.ask(), this);
  }

  private tapped(): void {
    const { reveal } = this;
    this.reveal = undefined;
    if (reveal) reveal();
    else this.luck.ask();
    this.redraw();
  }

  protected override play({ openBoxBean, index }: Opened, done: () => void): void {
    this.board.show(
      present(openBoxBean).map(({ itemId, count }, key) => ({ key, item: `${itemId}#${count}` })),
    );
    const reveal = (): void => {
      const end = (): void => {
        this.board.fly([index]);
        done();
      };
      if (gd.bag.bagLuckyWheelShowEff) return this.board.run([index], end);
      this.board.light([index]);
      end();
    };
    if (this.isFirst) this.reveal = reveal;
    else reveal();
    this.isFirst = false;
    this.redraw();
  }

  protected override draw(): void {
    this.btn_go.enabled = !this.luck.busy || !!this.reveal;
    // Whoever closes the window now has opened a box, too.
    const isOpen = !!this.reveal;
    this.btn_go.label = isOpen ? '揭晓' : '开启';
    // The server takes a box only when its prize is taken.
    const held = gd.bag.getCount(this.boxId, true) - Number(isOpen);
    this.txt_held.text = `${isOpen ? '已打开1个，' : ''}还有${held}个`;
  }
}
