import { Notif } from '#data/Notif';
import { clock } from '#platform/services/Clock';
import { Button } from '#platform/ui/Button';
import { onTap } from '#platform/ui/touch';
import { emIns, gd } from '#registry';
import type { Entity } from '#scene/entity/Entity';
import { GameDefine } from '#scene/GameDefine';
import type { HudUnit } from './HudUnit';

/** Who jumps to another place sees its people so long after himself. */
const SETTLED = 500;

/** Somebody stands near who has something to say: his name, which opens his dialog. */
export class NpcButton extends Button implements HudUnit {
  private npc: Entity | null = null;
  private pending: (() => void) | undefined;

  constructor(skinName = 'GoldButtonS') {
    super(skinName);
    this.visible = false;
    onTap(this, () => this.npc && gd.arpgInst.openNPCDialog(this.npc));
  }

  refr(): void {
    this.show(whoIsNear());
  }

  update(id: number): void {
    if (id !== Notif.HERO_CELL) return;
    this.refr();
    this.pending?.();
    this.pending = clock.after(SETTLED, () => this.refr(), this);
  }

  /** Nobody without an entity, or when his row has no name for the button. */
  show(npc?: Entity | null): void {
    const text = npc?.npcObject?.config?.little;
    this.npc = text && npc ? npc : null;
    this.visible = this.npc !== null;
    if (text) this.label = ` ${text} `;
  }
}

/** The NPC with a name for the button in whose reach the hero stands. */
function whoIsNear(): Entity | undefined {
  const hero = emIns.firstPlayer?.gameObject;
  if (!hero) return undefined;
  return Object.values(emIns.getAllNpc()).find(({ npcObject, gameObject: { gridX, gridY } }) => {
    const away = Math.max(Math.abs(gridX - hero.gridX), Math.abs(gridY - hero.gridY));
    return !!npcObject?.config?.little && away <= GameDefine.NPC_PANEL_DIR;
  });
}
