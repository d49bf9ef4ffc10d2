import type { Container } from 'pixi.js';
import { getEquipId, showHead, showHead2 } from '#logic/gear/looks';
import { Action } from '#scene/animation/Action';
import { AnimationPlayer } from '#scene/animation/AnimationPlayer';
import { Part } from '#scene/animation/Part';
import { DirectionType } from '#scene/DirectionType';
import { figureOf } from '#scene/entity/figure';
import { Preview } from './Preview';

/** What a preview reads of a player. */
export interface ShownPlayer {
  sex: number;
  /** Worn items by slot. */
  equipInfo: Readonly<Record<number, { itemId: number } | null | undefined>>;
  fashionId: number;
  weaponId: number;
  douliId: number;
}

/** A character in a window, dressed as a player is or in models of one's choice. */
export class UIPlayerAnimation extends Preview {
  /** The bare figure behind it, which shows until the clothes are loaded. */
  uiSkinsBg: AnimationPlayer | null = null;
  bAdduiSkinsBg = true;

  constructor(private readonly container: Container) {
    super();
  }

  /** In the player's clothes and looks. */
  init({ sex, equipInfo, fashionId, weaponId, douliId }: ShownPlayer, scale = 1): void {
    const worn = (slot: number): number => equipInfo[slot]?.itemId ?? 0;
    const head = worn(401) || worn(4);
    const looks = [fashionId, weaponId, douliId] as const;
    this.init2(sex, worn(1), worn(5), worn(402), head, worn(406), worn(319), ...looks, scale);
  }

  /** In items and looks: weapon, clothes, shield, headgear, wing and relic, then the looks. */
  init2(
    sex: number,
    weapon: number,
    clothes: number,
    shield: number,
    headgear: number,
    wing = 0,
    relic = 0,
    fashionId = 0,
    weaponId = 0,
    douliId = 0,
    scale = 1,
  ): void {
    const items = { sex, weapon, clothes, shield, headgear, wing, relic };
    const none = { titleId: 0, fazhenId: 0, zujiId: 0, mount: 0 };
    const parts = figureOf({ ...items, fashionId, weaponId, douliId, ...none }, true);
    this.build(parts, scale);
    if (this.animal) this.animal.zIndex = 1;
    if (showHead(fashionId) && showHead2(clothes)) this.addModelBg(scale, sex);
  }

  /** In models: a single look, for example. */
  init3(
    _sex: number,
    weapon: number,
    body: number,
    effect: number | string = 0,
    scale = 1,
    action: number = Action.WINDOW,
  ): void {
    const parts = [
      [Part.BODY, body],
      [Part.BODY_EFFECT, Number(effect) || 0],
      [Part.WEAPON, weapon],
    ] as const;
    this.build(parts, scale, action);
  }

  /** As `init2`, and says for this and later figures whether the bare one stands behind. */
  init4(
    sex: number,
    weapon: number,
    clothes: number,
    shield: number,
    headgear: number,
    wing = 0,
    relic = 0,
    fashionId = 0,
    weaponId = 0,
    douliId = 0,
    scale = 1,
    withBase = false,
  ): void {
    this.bAdduiSkinsBg = withBase;
    this.init2(sex, weapon, clothes, shield, headgear, wing, relic, fashionId, weaponId, douliId, scale);
  }

  private build(
    parts: readonly (readonly [number, number])[],
    scale: number,
    action: number = Action.WINDOW,
  ): void {
    this.dropBase();
    const animal = AnimationPlayer.create();
    animal.inUI = true;
    for (const [part, model] of parts) animal.addType(part, model);
    animal.scale.set(scale);
    animal.setAction(action, DirectionType.NONE);
    this.play(animal, this.container);
  }

  addModelBg(scale: number, sex: number): void {
    if (!this.bAdduiSkinsBg) return;
    const base = AnimationPlayer.create();
    base.inUI = true;
    base.addType(Part.BODY, getEquipId(sex, 0));
    base.setAction(Action.WINDOW, DirectionType.NONE);
    base.scale.set(scale);
    this.uiSkinsBg = base;
    const { animal } = this;
    this.container.addChildAt(base, animal ? this.container.getChildIndex(animal) : 0);
    if (animal) {
      animal.changed = () => {
        base.visible = animal.bodyHeight === 0;
      };
    }
    this.placed();
  }

  protected override placed(): void {
    super.placed();
    this.uiSkinsBg?.position.set(this.x, this.y);
  }

  private dropBase(): void {
    this.uiSkinsBg?.dispose();
    this.uiSkinsBg = null;
  }

  protected override drop(): void {
    this.dropBase();
    super.drop();
  }
}
