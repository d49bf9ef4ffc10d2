/*
 * Adds a boss preview to the text dialog and offers one way in. `guarded` decides how much is
 * shown: its NPCs get the preview, the count of entries in the text and a hint at the option,
 * others just the text and the option. A tap asks for the guard's own cave when he is found in the
 * scene, and otherwise challenges by `deliver`.
 */
import { checkCondition } from '#logic/conditions/check';
import { BoxUtil } from '#logic/items/BoxUtil';
import { challenge } from '#logic/links';
import { numberAt } from '#logic/text/joined';
import { DuplicateModel } from '#net/models/DuplicateModel';
import { Component } from '#platform/ui/Component';
import { skinned } from '#platform/ui/skin/skinned';
import { cm, emIns, gd } from '#registry';
import { DirectionType } from '#scene/DirectionType';
import { UIMonsterAnimation } from '#ui/framework/previews/UIMonsterAnimation';
import { entryHint } from './barriers';
import type { NpcRow } from './NpcDialogBase';
import { NpcTextDialog } from './NpcTextDialog';
import type { NpcOption } from './OptionRow';

/** The bosses behind those who guard caves. */
const guarded: Readonly<Record<number, number>> = { 9002: 130011, 9003: 130012 };
/** They are shown smaller than they are. */
const SCALE = 0.8;

/** The way to a boss, who is shown with what he drops. `{d}` in the text stands for the entries left today. */
export class NpcDuplicateBossDialog extends NpcTextDialog {
  readonly boss = new BossPreview();

  protected override myCreated(): void {
    super.myCreated();
    // Index 1 puts the preview above the first child of the group and beneath the rest.
    this.grp_talk.addChildAt(this.boss, 1);
    this.boss.show(guarded[this.opd.data?.id ?? 0]);
  }

  protected override refresh(npc: NpcRow): void {
    this.bindSubject(gd.countData);
    super.refresh(npc);
  }

  /**
   * Any notice from the bound count data redraws the dialog, so both the number in the text and
   * the hint stay current.
   */
  override update(): void {
    this.refr();
  }

  protected override text({ id, depiction, deliver }: NpcRow): string {
    if (!guarded[id]) return depiction;
    const { toMapId = 0 } = cm.deliver[numberAt(deliver, 0)] ?? {};
    return depiction.replace('{d}', String(gd.countData.getBaoZangDuplicateLeftCountByMapId(toMapId)));
  }

  protected override options(npc: NpcRow): NpcOption[] {
    const cave = numberAt(npc.deliver, 0);
    const { showName = '', showText: hint, condition } = cm.deliver[cave] ?? {};
    const isOpen = checkCondition(condition);
    // For an NPC outside `guarded` this is undefined, and spreading it adds nothing. Once the
    // condition is met, `entryHint` comes last and its fields replace the row's own hint.
    const about = guarded[npc.id] && { ...(hint && { hint, isOpen }), ...(isOpen && entryHint(cave)) };
    return [{ caption: `进入${showName}`, ...about, run: () => this.enter(npc) }];
  }

  /** Caves have several guards on one map: each lets into his own. */
  private enter({ id, deliver }: NpcRow): void {
    // No guard results if the NPC isn't in `guarded`, the talk has no scene NPC, or the entity
    // isn't found. `enter` then falls back to `deliver`.
    const guard = guarded[id] && this.dataEx && emIns.getEntity(this.dataEx.npcLid.toString());
    if (guard) DuplicateModel.ins().send81(guard.realUid, guard.gameObject.dupCfgId);
    else if (deliver) challenge(deliver);
  }
}

/** A boss and what he drops. */
class BossPreview extends skinned(Component, 'BossPreviewSkin') {
  private readonly figure = new UIMonsterAnimation();

  show(monsterId = 0): void {
    const boss = cm.monster[monsterId];
    // An id without a monster row hides the whole preview.
    this.visible = !!boss;
    if (!boss) return;
    this.txt_boss.text = boss.name;
    // Scale is a percentage, and 0 or none counts as 100: 150 gives 1.5 × 0.8 = 1.2, none gives
    // 0.8.
    const size = ((boss.scale || 100) / 100) * SCALE;
    this.figure.init1(this.grp_boss, boss.model, undefined, DirectionType.DOWN, size);
    this.list_drops.show(BoxUtil.getBoxList(boss.bossDrop));
  }
}
