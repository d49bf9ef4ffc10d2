import { Button } from '#platform/ui/Button';
import { onTap } from '#platform/ui/touch';
import { gd } from '#registry';
import type { Entity } from '#scene/entity/Entity';

/** Somebody stands near who has something to say: his name, which opens his dialog. */
export class NpcButton extends Button {
  private npc: Entity | null = null;

  constructor(skinName = 'GoldButtonS') {
    super(skinName);
    this.visible = false;
    onTap(this, () => this.npc && gd.arpgInst.openNPCDialog(this.npc));
  }

  /** Nobody without an entity, or when his row has no name for the button. */
  show(npc?: Entity | null): void {
    const text = npc?.npcObject?.config?.little;
    this.npc = text && npc ? npc : null;
    this.visible = this.npc !== null;
    if (text) this.label = ` ${text} `;
  }
}
