import { ItemColumn } from '#config/rows/item';
import type { GridData } from '#logic/items/GridData';
import { List } from '#platform/controls/List';
import type { Layout } from '#platform/ui/layout/Layout';
import { RowLayout } from '#platform/ui/layout/LinearLayout';
import { gd, ncm } from '#registry';
import { EquipItemRender } from '#ui/framework/cells/EquipItemRender';
import { DrawSoon } from '#ui/framework/DrawSoon';
import { TapRule } from '../TapRule';
import { HolyGear } from '#ui/framework/tips/gear/ShownPiece';
import { OWN, takeOff, VIEWED, type Wearer, wornCells } from '../wornCells';

const RIGHT_BUTTON = 2;

/**
 * Equipment slots of the hero, which it follows: a tap explains the piece, a double tap or the right button takes it off.
 * With another `wearer` it shows his.
 */
export class WornStrip extends List<GridData> {
  private places: readonly number[] = [];
  wearer: Wearer = { from: OWN, pieces: () => gd.worn.equipInfo };
  private readonly taps = new TapRule(this, (item) => this.takeOff(item));
  private readonly drawing = new DrawSoon(() => this.draw());

  constructor(layout: Layout = new RowLayout({ gap: 4 })) {
    super(layout);
    this.itemRenderer = EquipItemRender;
    this.onItemTap(({ item, row }) => this.isOwn && this.taps.tap(item, row));
    this.own(() => this.drawing.stop());
  }

  private get isOwn(): boolean {
    return this.wearer.from !== VIEWED && this.wearer.from !== HolyGear.viewed;
  }

  get slots(): readonly number[] {
    return this.places;
  }

  set slots(slots: readonly number[]) {
    this.places = slots;
    this.drawing.follow(gd.player, gd.worn, gd.upgrades);
    this.draw();
  }

  /** What is fixed goes only by the right button. */
  private takeOff({ lid, index = 0, config }: GridData): void {
    if (!lid) return;
    const isRight = gd.arpgInst.clickType === RIGHT_BUTTON;
    if (config?.[ItemColumn.fixed] === 1 && !isRight) ncm.err('该装备不能脱下');
    else takeOff(index);
  }

  private draw(): void {
    this.show(wornCells(this.places, this.wearer.from, this.wearer.pieces()));
  }
}
