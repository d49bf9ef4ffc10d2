/*
 * Shows an opened random box on a ring of things and lets a light run to the prize. The box that
 * the window is opened with goes through refr into the draw, and later ones arrive as a
 * notification of the bag in update; either way play lays the content out. The first box waits in
 * reveal for a tap, while each later one runs at once. The draw asks the server for another box by
 * the cfgId of the box on the ring, so play has to come before ask.
 */
import { present } from '#logic/lists';
import { nameOf } from '#logic/items';
import type { Reply } from '#net/defineModel';
import { BagModel } from '#net/models/BagModel';
import { ChatModel } from '#net/models/ChatModel';
import { Long } from '#platform/Long';
import { skinned } from '#platform/ui/skin/skinned';
import { onTap } from '#platform/ui/touch';
import { gd, ncm, uim } from '#registry';
import { PopUpBase } from '#ui/framework/PopUpBase';
import { Draw } from '#ui/units/draws/Draw';
import { rewardCells } from '#ui/units/rewardCells';

type Box = Reply<typeof BagModel, 41>;

const OPENED = 499;
const CHARACTER = 501;

/** A box that the hero has opened: the light runs among what lay in it. Everybody hears of it once it was seen. */
export class RandomBoxPop extends skinned(PopUpBase<Box>, 'RandomBoxPopSkin') {
  protected override subjects = () => [gd.bag];
  private readonly luck = new Draw<Box>(this, {
    ready: () => this.ready(),
    // The request names the kind of box that lies on the ring, which is why nothing can be asked
    // before play has set box.
    send: () => gd.using.sendReqUseItem(1, this.box.cfgId, 0, Long.Zero, true),
    play: (box, done) => this.play(box, done),
    told: (box) => box && this.tell(box),
    over: (box) => this.showWon(box),
    changed: () => this.redraw(),
  });
  /** The box that lies on the ring. */
  private box!: Box;
  /** Runs the light; the first box waits for the player. */
  private reveal: (() => void) | undefined;

  protected override createBlackRect(): void {
    this.addBackdrop();
  }

  protected override myCreated(): void {
    super.myCreated();
    onTap(this.btn_open, () => this.tapped());
    this.check_skip.selected = !gd.bag.bagRandomBoxShowEff;
    this.check_skip.onChange((skips) => {
      gd.bag.bagRandomBoxShowEff = !skips;
      // A run under way is cut short when the player chooses to skip. While reveal still waits no
      // light is running, so there is nothing to finish.
      if (skips && !this.reveal) this.board.finish();
    });
  }

  override refr(): void {
    super.refr();
    uim.hide(CHARACTER);
    const { data } = this.opd;
    if (data) this.luck.show(data);
  }

  /**
   * The id is compared because the bag also sends other notifications, whose news is not a box.
   */
  override update(id: number, news?: unknown): void {
    if (id === OPENED) this.luck.take(news as Box);
  }

  private ready(): boolean {
    const isHeld = gd.bag.getCount(this.box.cfgId, true) > 0;
    if (!isHeld) ncm.err('道具不足');
    return isHeld;
  }

  /**
   * The waiting reveal is taken out before it runs, so that a second tap cannot start the same
   * light again.
   */
  private tapped(): void {
    const { reveal } = this;
    this.reveal = undefined;
    if (reveal) reveal();
    else this.luck.ask();
    this.redraw();
  }

  /** Its content is counted from 1. */
  private wonIn({ beans, index }: Box) {
    // With index 3 the prize is beans[2]; an index of 0 finds nothing and gives undefined, which
    // both callers allow for.
    return beans[index - 1];
  }

  private play(box: Box, done: () => void): void {
    // This has to be read before box is set, since an empty box field is what marks the first one.
    const isFirst = !this.box;
    this.box = box;
    this.item.data = null;
    this.txt_title.text = nameOf(box.cfgId);
    // The keys start from 1 like index, so the light can be sent to box.index without converting
    // it.
    this.board.show(
      present(box.beans).map(({ itemId, count }, i) => ({ key: i + 1, item: `${itemId}#${count}` })),
    );
    // The setting is read when the light starts and not when the box arrives, so a change made
    // while the first box waits still counts.
    const reveal = (): void => {
      if (gd.bag.bagRandomBoxShowEff) return this.board.run([box.index], done);
      this.board.light([box.index]);
      done();
    };
    if (isFirst) this.reveal = reveal;
    else reveal();
  }

  private tell(box: Box): void {
    const { itemId = 0 } = this.wonIn(box) ?? {};
    // Without a prize there is nothing to announce, and the request that follows the announcement
    // is left out too.
    if (!itemId) return;
    ChatModel.ins().send14(box.announceId, itemId, box.cfgId);
    BagModel.ins().send46();
  }

  private showWon(box: Box): void {
    const won = this.wonIn(box);
    this.item.data = rewardCells(won && `${won.itemId}#${won.count}`, { hideBg: true })[0] ?? null;
    this.board.fly([box.index]);
  }

  protected override draw(): void {
    // The draw counts as busy while the first box waits, yet the button must stay usable then, for
    // it is what starts the light.
    this.btn_open.enabled = !this.luck.busy || !!this.reveal;
    this.item.alpha = this.item.data ? 1 : 0;
    this.btn_open.label = this.item.data ? '开启下个' : '开 启';
    this.txt_held.text = `还有${gd.bag.getCount(this.box?.cfgId ?? 0, true)}个`;
  }
}
