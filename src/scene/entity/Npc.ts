/*
 * Draws a figure from its config row, with its name overhead and, once setDuoQiName has found one,
 * the name of its holder beneath. Every change of the holder lays the lines out anew.
 */
import { gd } from '#registry';
import { Part } from '../animation/Part';
import { EntityKind } from '../EntityKind';
import { AnimalEntity } from './AnimalEntity';
import type { EntityKeeper } from './Entity';

/** An NPC, a flag or a statue. */
export class Npc extends AnimalEntity {
  private owner = '';

  constructor(keeper: EntityKeeper) {
    super(keeper);
    this.layer = EntityKind.NPC;
  }

  override redraw(): void {
    const config = this.npcObject?.config;
    this.animation.addType(Part.BODY, config?.model ?? 0);
    this.animation.scale.set((config?.scale || 100) / 100);
    this.showInfo();
  }

  override showInfo(): void {
    const name = { text: this.gameObject.name, colour: 0xa8f08c };
    this._entityInfo.showLines(this.owner ? [name, { text: this.owner, colour: 0x8fd0ff }] : [name]);
    this.placeInfo();
  }

  /** The guild that holds a flag, by the flag's NPC id. */
  setDuoQiName(npcId: number): void {
    // The "#" belongs to the prefix: for 12 it finds "12#Wolves" but not "123#Wolves". The second
    // field becomes the owner; without a match it is emptied.
    const entry = gd.crossunionoccupy.allNpcInfo?.find((text) => text.startsWith(`${npcId}#`));
    this.owner = entry?.split('#')[1] ?? '';
    this.showInfo();
  }

  protected override clear(): void {
    this.owner = '';
    super.clear();
  }
}
