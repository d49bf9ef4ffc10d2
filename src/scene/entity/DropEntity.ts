import { Graphics, GraphicsContext, Sprite, Texture } from 'pixi.js';
import { ResUrl } from '#config/ResUrl';
import { ItemColumn } from '#config/rows/item';
import { Capability } from '#logic/Capability';
import { ITEM_COLORS_ARR } from '#logic/html/colours';
import type { Long } from '#platform/Long';
import { clock } from '#platform/services/Clock';
import { Ease } from '#platform/services/ease';
import { endOwned } from '#platform/services/owned';
import { resources } from '#platform/services/resources/ResourceManager';
import { Tween } from '#platform/services/Tween';
import { emIns, gd, ItemEffects } from '#registry';
import { DropObject } from '../record/DropObject';
import { Layer } from '../SceneLayers';
import { Entity, type EntityKeeper } from './Entity';

const ITEM_ICON = 9;
const ICON_SIZE = 34;
const FALL_TIME = 400;
const FALL_HEIGHT = 70;
const REST_TIME = 1000;
/** What only somebody else may take yet. */
const OF_OTHERS = { alpha: 0.4, colour: 0x9a9a9a } as const;

const beam = new GraphicsContext()
  .ellipse(0, 0, 20, 8)
  .fill({ color: 0xffe28a, alpha: 0.35 })
  .poly([-7, 0, 7, 0, 3, -120, -3, -120])
  .fill({ color: 0xffe28a, alpha: 0.3 });

/** An item on the ground. */
export class DropEntity extends Entity {
  private readonly icon = new Sprite(Texture.EMPTY);
  private beam: Graphics | null = null;
  private release = (): void => {};
  /** How high the icon flies above its place. */
  private height = 0;

  constructor(keeper: EntityKeeper) {
    super(keeper);
    this.layer = Layer.DROPS;
    this.icon.anchor.set(0.5, 0.75);
    this.view.addChild(this.icon);
  }

  get dropObject(): DropObject {
    return this.gameObject as DropObject;
  }

  /** Only somebody else may take it, for a while. */
  get isOfOthers(): boolean {
    const { ownerId } = this.dropObject;
    return !ownerId.isZero() && !ownerId.equals(gd.player.uid);
  }

  /** Begins a drop that no message announced: its id is the caller's. */
  reset(id: Long, owner: Long): void {
    const drop = new DropObject();
    drop.id = id;
    drop.uid = id.toString();
    drop.ownerId = owner;
    this.gameObject = drop;
    this.isDisposed = false;
  }

  override redraw(): void {
    const drop = this.dropObject;
    this.release();
    const icon = drop.config?.[ItemColumn.icon];
    this.release = icon
      ? resources.use(ResUrl.url(icon, ITEM_ICON), (texture) => {
          this.icon.texture = texture ?? Texture.EMPTY;
          if (texture) this.icon.setSize(ICON_SIZE);
        })
      : () => {};
    this.showBeam(drop.isShowBeam);
    this.view.alpha = this.isOfOthers ? OF_OTHERS.alpha : 1;
    this.updateNameShow();
  }

  /** Its name, unless the player hides the names of this item. */
  updateNameShow(): void {
    const { itemId, name, count, config } = this.dropObject;
    const ofQuality = ITEM_COLORS_ARR[config?.[ItemColumn.quality] ?? 0] ?? 0xffffff;
    const colour = this.isOfOthers ? OF_OTHERS.colour : ofQuality;
    const text = count > 1 ? `${name}×${count}` : name;
    // Neighbours' names would run into each other on one line.
    const { gridX, gridY } = this.gameObject;
    this._entityInfo.height = ICON_SIZE - 4 + ((gridX + gridY) % 2 === 0 ? 0 : 15);
    this._entityInfo.showLines(gd.setting.checkShowDropName(itemId) && text ? [{ text, colour }] : []);
  }

  /**
   * Flies in an arc to a point of the map, from another one or its own. With the hero as owner it lies there for a
   * second, then flies to him and is gone.
   */
  doTween(x: number, y: number, ownerUid?: string, fromX = this.x, fromY = this.y): void {
    this.setPixelPosition(fromX, fromY);
    this.height = 0;
    Tween.get(this as { x: number; y: number }, { owner: this }).to({ x, y }, FALL_TIME);
    Tween.get(this as { lift: number }, { owner: this })
      .to({ lift: FALL_HEIGHT }, FALL_TIME / 2, Ease.quadOut)
      .to({ lift: 0 }, FALL_TIME / 2, Ease.quadIn);
    const hero = emIns.firstPlayer;
    if (!ownerUid || hero?.uid !== ownerUid) return;
    clock.after(
      FALL_TIME + REST_TIME,
      () => {
        const { x: heroX, y: heroY } = emIns.firstPlayer ?? this;
        Tween.get(this as { x: number; y: number }, { owner: this })
          .to({ x: heroX, y: heroY - 40 }, FALL_TIME, Ease.quadIn)
          .call(() => this.dispose());
      },
      this,
    );
  }

  get lift(): number {
    return this.height;
  }

  set lift(height: number) {
    this.height = height;
    this.icon.y = -height;
  }

  /** A picked-up drop that was marked flies its icon into the bag. */
  checkAttractToBag(): void {
    if (!gd.map.attractLid[this.uid]) return;
    delete gd.map.attractLid[this.uid];
    const { config } = this.dropObject;
    if (!config) return;
    const { x, y } = this.view.getGlobalPosition();
    const effect = config[ItemColumn.iconEffect];
    const showsIcon = !effect || (Capability.mobileUI && !!config[ItemColumn.mobileIcon]);
    ItemEffects?.Instance.add3({
      x,
      y,
      ...(showsIcon ? { icon: config[ItemColumn.icon] } : { iconEff: effect }),
    });
  }

  protected override clear(): void {
    endOwned(this);
    this.release();
    this.release = () => {};
    this.icon.texture = Texture.EMPTY;
    this.lift = 0;
    this.showBeam(false);
  }

  private showBeam(on: boolean): void {
    this.beam?.destroy();
    this.beam = on ? new Graphics(beam) : null;
    if (this.beam) this.view.addChildAt(this.beam, 0);
  }
}
