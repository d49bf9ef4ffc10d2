/*
 * Adds to a monster an effect drawn below it and hiding rules that depend on its kind and its
 * owner. redraw() lets Monster draw the figure and then swaps the effect only if its id has
 * changed, while hides() replaces Monster's rule.
 */
import { isOn, Setting } from '#logic/settings';
import { gd } from '#registry';
import { EntityKind } from '../EntityKind';
import { EffectLayer, SceneEffectManager } from '../effect/SceneEffectManager';
import type { NormalEffect } from '../effect/NormalEffect';
import type { EntityKeeper } from './Entity';
import { Monster } from './Monster';

/** The setting that hides companions, by the type of their monster row. */
const hiddenBy: Readonly<Record<number, number>> = {
  10: Setting.HIDE_SUMMONED,
  24: Setting.HIDE_BEASTS,
  15: Setting.HIDE_PETS,
};

/** A pet, a summoned beast or another creature that follows its master. */
export class Minion extends Monster {
  private effect: NormalEffect | null = null;
  private effectId = 0;

  constructor(keeper: EntityKeeper) {
    super(keeper);
    this.layer = EntityKind.MINION;
  }

  override redraw(): void {
    super.redraw();
    const effectId = this.monsterObject?.effectId ?? 0;
    // Redraws also come from changed settings, and an unchanged effect plays on through them.
    if (effectId === this.effectId) return;
    this.effectId = effectId;
    this.effect?.dispose();
    this.effect =
      effectId > 0
        ? SceneEffectManager.Instance.addEffect(effectId, this, 0, 0, EffectLayer.BELOW, -1, true)
        : null;
  }

  override checkSystemSet(setting: number): void {
    super.checkSystemSet(setting);
    if (setting === Setting.HIDE_PLAYERS || Object.values(hiddenBy).includes(setting)) this.redraw();
  }

  protected override clear(): void {
    this.effect?.dispose();
    this.effect = null;
    // The object is pooled: with the old id left here, a next record with the same effect would
    // return early from redraw() and show none.
    this.effectId = 0;
    super.clear();
  }

  protected override get isElite(): boolean {
    // Types such as 10 or 15 differ from ORDINARY, so Monster would otherwise name and colour each
    // of these as elite.
    return false;
  }

  private get isOthers(): boolean {
    const { ownerId } = this.monsterObject ?? {};
    return !!ownerId && !ownerId.isZero() && !ownerId.equals(gd.player.uid);
  }

  /** Nobody's pet walks about without him. */
  protected override hides(): boolean {
    const setting = hiddenBy[this.monsterObject?.config?.type ?? 0];
    // A row of type 15 is hidden by HIDE_PETS whoever owns it; HIDE_PLAYERS hides only what
    // belongs to somebody else.
    return (setting !== undefined && isOn(setting)) || (this.isOthers && isOn(Setting.HIDE_PLAYERS));
  }
}
