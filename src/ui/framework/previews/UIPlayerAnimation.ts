import type { Container } from 'pixi.js';
import { getEquipId, showHead, showHead2 } from '#logic/gear/looks';
import { Action } from '#scene/animation/Action';
import { AnimationPlayer } from '#scene/animation/AnimationPlayer';
import { Part } from '#scene/animation/Part';
import { DirectionType } from '#scene/DirectionType';
import { figureOf } from '#scene/entity/figure';
import type { LooksBean } from '#scene/record/beans';
import { BARE } from '#scene/record/PlayerObject';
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

/** Items and looks; what is left out isn't worn. */
type Outfit = Partial<LooksBean> & { sex: number };

/** A character in a window, dressed as a player is or in models of one's choice. */
export class UIPlayerAnimation extends Preview {
  /** The bare figure behind it, which shows until the clothes are loaded. */
  uiSkinsBg: AnimationPlayer | null = null;

  constructor(private readonly container: Container) {
    super();
  }

  /** In the player's clothes and looks. */
  init({ sex, equipInfo, fashionId, weaponId, douliId }: ShownPlayer, scale = 1): void {
    const worn = (slot: number): number => equipInfo[slot]?.itemId ?? 0;
    const items = { weapon: worn(1), clothes: worn(5), shield: worn(402), wing: worn(406), relic: worn(319) };
    this.wear({ sex, ...items, headgear: worn(401) || worn(4), fashionId, weaponId, douliId }, scale);
  }

  wear(outfit: Outfit, scale = 1): void {
    const looks = { ...BARE, ...outfit };
    this.build(figureOf(looks, true), scale);
    if (this.animal) this.animal.zIndex = 1;
    if (showHead(looks.fashionId) && showHead2(looks.clothes)) this.addModelBg(scale, looks.sex);
  }

  /** In models, which may be those of a creature. */
  showModels({ body, headgear = 0 }: { body: number; headgear?: number }, scale = 1): void {
    this.build(
      [
        [Part.BODY, body],
        [Part.HEADGEAR, headgear],
      ],
      scale,
    );
  }

  private build(parts: readonly (readonly [number, number])[], scale: number): void {
    this.dropBase();
    const animal = AnimationPlayer.create();
    animal.inUI = true;
    for (const [part, model] of parts) animal.addType(part, model);
    animal.scale.set(scale);
    animal.setAction(Action.WINDOW, DirectionType.DOWN);
    this.play(animal, this.container);
  }

  private addModelBg(scale: number, sex: number): void {
    const base = AnimationPlayer.create();
    base.inUI = true;
    base.addType(Part.BODY, getEquipId(sex, 0));
    base.setAction(Action.WINDOW, DirectionType.DOWN);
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
