/*
 * Lets the player smash eggs with hammers earned by recharging. A tap swings the hammer, and when
 * it is down fall asks luck, whose send runs smash. The answer shows in gd.draws, from which
 * record and won are read afresh; update passes the egg on once it is among the won, and open
 * plays its crack and the flight to the bag. tapped carries the egg's place through all of this,
 * so a new tap is refused until it is over.
 */
import type { RowOf } from '#config/tables';
import { Html } from '#logic/Html';
import { openPay } from '#logic/host/pay';
import { nameOf } from '#logic/items';
import { present } from '#logic/lists';
import { itemCount } from '#logic/text/items';
import { entries, numbers } from '#logic/text/joined';
import { ActivityModel } from '#net/models/ActivityModel';
import { ItemRenderer } from '#platform/controls/ItemRenderer';
import { AudioManager } from '#platform/services/AudioManager';
import { clock } from '#platform/services/Clock';
import { Ease } from '#platform/services/ease';
import { Tween } from '#platform/services/Tween';
import { skinned } from '#platform/ui/skin/skinned';
import { onTap } from '#platform/ui/touch';
import { cm, gd, ncm } from '#registry';
import { ActivityPage } from '#ui/activity/ActivityPage';
import { ViewHint } from '#ui/framework/ViewHint';
import { celebrate } from '#ui/units/common/celebrate';
import { flyToBag } from '#ui/units/common/flyToBag';
import { Draw } from '#ui/units/draws/Draw';
import { DrawSound } from '#ui/units/draws/drawSounds';
import { rewardCells } from '#ui/units/rewardCells';

const TOLD = 721;
/** The hammer comes down, then the server is asked. */
const SWING = 520;
const ROCKING = 1500;

interface Egg {
  /**
   * Counted from 0: both the place in the list and the number sent to the server.
   */
  index: number;
  /** What was in it; none: it is whole. */
  won: string | undefined;
  canSmash: boolean;
}

/** An egg: whole it rocks a little, smashed it shows what was in it. */
class EggCell extends skinned(ItemRenderer<Egg>, 'EggCellSkin') {
  private readonly dots = new ViewHint();

  constructor() {
    super();
    this.own(() => this.dots.dispose());
    this.img_egg.origin.set(64, 150);
    // The first step of 1 ms puts the egg at -2.5, so that the slow one sways the whole way from
    // there to 2.5.
    Tween.get(this.img_egg, { loop: true, yoyo: true })
      .to({ angle: -2.5 }, 1)
      .to({ angle: 2.5 }, ROCKING, Ease.sineInOut);
    this.img_hammer.origin.set(26, 88);
  }

  protected override dataChanged(): void {
    if (!this.data) return;
    const { won, canSmash } = this.data;
    // Compared with undefined, since an empty string means an egg that was smashed but brought
    // nothing.
    this.img_egg.visible = this.img_cost.visible = this.txt_cost.visible = won === undefined;
    this.img_open.visible = this.item.visible = won !== undefined;
    this.item.data = won ? (rewardCells(won)[0] ?? null) : null;
    this.txt_cost.textStyle = canSmash ? 'good' : 'bad';
    this.dots.updateHint(this, canSmash && won === undefined, 0, 10);
    this.img_hammer.visible = false;
    this.cursor = won === undefined ? 'pointer' : 'default';
  }

  swing(): void {
    const { img_hammer } = this;
    img_hammer.visible = true;
    img_hammer.angle = 0;
    // The two parts, 286 ms and 234 ms, add up to SWING, after which fall runs.
    Tween.get(img_hammer, { replace: true })
      .to({ angle: 34 }, SWING * 0.55, Ease.quadOut)
      .to({ angle: -46 }, SWING * 0.45, Ease.cubicIn);
  }
}

/** A prize that eggs may hold. */
class EggPrize extends skinned(ItemRenderer<{ item: string; won: boolean }>, 'EggPrizeSkin') {
  protected override dataChanged(): void {
    if (!this.data) return;
    const { item, won } = this.data;
    this.item.data = rewardCells(item)[0] ?? null;
    this.item.alpha = won ? 0.5 : 1;
    this.txt_name.text = nameOf(itemCount(item)?.itemId ?? 0);
    this.img_finish.visible = won;
  }
}

/** Golden eggs: recharges earn hammers, and each hammer opens an egg. */
export abstract class EggPage extends skinned(ActivityPage, 'EggPageSkin') {
  /** By the place of the egg. */
  private readonly luck = new Draw<number>(this, {
    send: () => this.smash(),
    over: (index) => this.open(index),
    changed: () => this.redraw(),
  });
  /** The egg that was tapped. */
  private tapped = 0;
  private isSwinging = false;

  private get record() {
    return gd.draws.zjdData[this.row.id];
  }

  /** What was won, by the place of the egg. */
  private get won(): Map<number, string> {
    const smashed = present(this.record?.zaJinDanRewardBean ?? []);
    return new Map(
      smashed.map(({ index, reward }) => {
        // Just the first reward counts, written as the item id and count joined by #, the form
        // that draw looks for among the table's prizes.
        const [first] = present(reward);
        return [index, first ? `${first.itemId}#${first.itemCount}` : ''];
      }),
    );
  }

  private get eggs(): RowOf<'zajindan'> {
    return cm.zajindan[this.row.id] ?? [];
  }

  protected override myCreated(): void {
    super.myCreated();
    this.list_eggs.itemRenderer = EggCell;
    this.list_reward.itemRenderer = EggPrize;
    this.list_eggs.onItemTap(({ item }) => this.tap(item as Egg));
    onTap(this.txt_hint, () => openPay());
  }

  override refr(): void {
    super.refr();
    ActivityModel.ins().send245(this.row.id);
  }

  private tap({ index, won }: Egg): void {
    // ready comes last because it shows an error: a tap on a smashed egg or during a swing stays
    // silent.
    if (won !== undefined || this.isSwinging || this.luck.busy || !this.ready()) return;
    this.tapped = index;
    this.isSwinging = true;
    (this.list_eggs.rowOf(index) as EggCell | undefined)?.swing();
    clock.after(SWING, () => this.fall(), this);
  }

  private ready(): boolean {
    const hasHammer = (this.record?.count ?? 0) > 0;
    if (!hasHammer) ncm.err('金锤不足！');
    return hasHammer;
  }

  /** The hammer comes down. */
  private fall(): void {
    this.isSwinging = false;
    // A page that has left the view asks for nothing, so no hammer is spent.
    if (this.inView) this.luck.ask();
  }

  private smash(): void {
    // The row follows the number of eggs smashed so far, not the one tapped: with two smashed it
    // is the third row, whichever egg is hit. When the rows are used up nothing is sent.
    const next = this.eggs[this.won.size];
    if (next) ActivityModel.ins().send246(this.row.id, next.id, this.tapped);
  }

  override update(id: number): void {
    // The place isn't read from the news; the tapped egg is looked up in the data instead.
    if (id === TOLD && this.won.has(this.tapped)) this.luck.take(this.tapped);
  }

  private open(index: number): void {
    const egg = this.list_eggs.rowOf(index);
    if (!egg) return;
    AudioManager.Instance.playSound(DrawSound.CRACK);
    celebrate(egg, 'celebrate/burst');
    flyToBag(this.won.get(index), egg);
  }

  protected override draw(): void {
    // A hammer that comes down is not stopped.
    if (this.isSwinging || this.luck.busy || !this.record) return;
    const { won, record } = this;
    const { count, rechargeCount } = record;
    // The numbers must rise, since the first above the recharges is taken: with 100 and 300 in
    // param and 150 recharged, 150 yuan are missing.
    const next = numbers(this.row.param).find((yuan) => yuan > rechargeCount);
    const more = `<u>再充值${Math.ceil((next ?? 0) - rechargeCount)}元，可获得一个金锤</u>`;
    this.txt_hint.labelDisplay.textFlow = Html.toEle(next ? more : '您已经获得全部金锤！');
    this.txt_zjd.text = count;
    this.txt_zjd.textColor = count > 0 ? Html.New161 : Html.New106;
    const canSmash = count > 0;
    this.list_eggs.show(this.eggs.map((_, index) => ({ index, won: won.get(index), canSmash })));
    const found = [...won.values()];
    // Prizes are matched by their text, so two equal entries are both marked once one of them is
    // found.
    const prizes = entries(this.eggs[0]?.rewardShow).map((item) => ({ item, won: found.includes(item) }));
    this.list_reward.show(this.inOrder(prizes));
  }

  /**
   * A subclass may put the prizes in another order here; draw shows them as they are returned.
   */
  protected inOrder<T extends { won: boolean }>(prizes: T[]): T[] {
    return prizes;
  }
}
