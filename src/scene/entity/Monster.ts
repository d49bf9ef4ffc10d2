/*
 * Draws a monster from its record and decides whether its figure, name and health bar are shown.
 * redraw() sets model, scale and visibility and ends in showInfo(), which fills the name block; a
 * change to one of the listed settings runs the same path again. Elite, plant and ordinary
 * monsters differ in name colour, hiding and marker, and subclasses change this through isElite
 * and hides().
 */
import { isOn, Setting } from '#logic/settings';
import { emIns } from '#registry';
import { Part } from '../animation/Part';
import { EntityKind } from '../EntityKind';
import { AnimalEntity } from './AnimalEntity';
import type { EntityKeeper } from './Entity';

const ORDINARY = 1;
const colours = { ordinary: 0xf2e6d0, elite: 0xffb347, plant: 0xb6f09a } as const;
const PLANT_RING = 20;
const redrawnBy: ReadonlySet<number> = new Set([
  Setting.MONSTER_NAMES,
  Setting.HEALTH_NUMBERS,
  Setting.HIDE_MONSTERS,
  Setting.TITLES,
  Setting.FULL_LOOKS,
  Setting.HEALTH_BARS,
]);

/** A monster or boss in view. */
export class Monster extends AnimalEntity {
  private onScreen = true;

  constructor(keeper: EntityKeeper) {
    super(keeper);
    this.layer = EntityKind.MONSTER;
  }

  override redraw(): void {
    const { monsterObject: monster } = this;
    if (!monster) return;
    const { config } = monster;
    this.animation.addType(Part.BODY, monster.model || config?.model || 0);
    // The row gives a percentage: 150 draws at 1.5, and a missing or zero scale counts as 100.
    this.animation.scale.set((config?.scale || 100) / 100);
    this.isHidden = this.hides();
    // For a plant, false draws the gathering ring. The hero's current target is left out, or its
    // chosen marker would be replaced.
    if (this.isPlant && emIns.firstPlayer?._entityTargetId !== this.uid) this.setFlag(false);
    this.showInfo();
  }

  /** What can be gathered is marked even when nobody has chosen it: it has no bar and does not move. */
  override setFlag(on: boolean): void {
    if (on || !this.isPlant) super.setFlag(on);
    else this._entityInfo.addEclipse(PLANT_RING, colours.plant, 0.7);
  }

  override showInfo(): void {
    const { monsterObject: monster } = this;
    if (!monster) return;
    const isChosen = emIns.firstPlayer?._entityTargetId === this.uid;
    const isNamed = isChosen || this.isElite || this.isPlant || isOn(Setting.MONSTER_NAMES);
    this._entityInfo.showLines(isNamed ? [{ text: monster.name, colour: this.nameColour }] : []);
    if (this.isPlant) this._entityInfo.showBar(null);
    else this.showHealth();
    this.placeInfo();
  }

  /** Those that the player has hidden bite all the same. */
  override get isAimable(): boolean {
    return this.onScreen;
  }

  override cull(inView: boolean): void {
    // Kept apart from isHidden, so a setting that hides the figure leaves isAimable alone.
    // Entity.dispose() calls cull(true), which resets it for the next record.
    this.onScreen = inView;
    super.cull(inView);
  }

  override checkSystemSet(setting: number): void {
    if (redrawnBy.has(setting)) this.redraw();
  }

  protected get isElite(): boolean {
    // Without a row the type falls back to 1, so the monster counts as ordinary.
    return (this.monsterObject?.config?.type ?? ORDINARY) !== ORDINARY;
  }

  private get isPlant(): boolean {
    return !!this.monsterObject?.config?.gather;
  }

  private get nameColour(): number {
    return colours[this.isPlant ? 'plant' : this.isElite ? 'elite' : 'ordinary'];
  }

  /** Players with slow devices leave the crowd of ordinary monsters out. */
  protected hides(): boolean {
    // Either HIDE_MONSTERS on or FULL_LOOKS off is enough to hide an ordinary one; elites and
    // plants stay visible under both.
    return !this.isElite && !this.isPlant && (isOn(Setting.HIDE_MONSTERS) || !isOn(Setting.FULL_LOOKS));
  }
}
