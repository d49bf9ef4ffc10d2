/*
 * Fills one row with an attacker's record and turns a tap on it into a counterattack. The tap
 * selects him, then either reports why he can't be attacked or starts the automatic fight. The
 * closing notification has `AttackerList` refresh its rows.
 */
import { onTap } from '#platform/ui/touch';
import { skinned } from '#platform/ui/skin/skinned';
import { emIns, gd, ncm } from '#registry';
import type { PlayerObject } from '#scene/record/PlayerObject';
import { canAttack } from '#scene/relations';
import { AutoFight } from '#data/world/ArpgInstanceData';
import { ItemRendererBase } from '#ui/framework/ItemRendererBase';

const ATTACKERS_CHANGED = 707;
/** A map where nobody is known by name. */
const MASKED = 82;

/** Somebody who attacks the hero. A tap strikes back. */
export class AttackerRender extends skinned(ItemRendererBase<PlayerObject>, 'KillRoleItemSkin2') {
  /**
   * Read before any data narrows the bar, so each later width is a share of the full one.
   */
  private readonly fullWidth = this.img_hp.width;

  protected override toInitUIInfo(): void {
    onTap(this.killgro, () => this.strikeBack());
  }

  protected override toInitDataBase(): void {
    const { data } = this;
    if (!data) return;
    const { career, looks, name, truehp, maxHp, uid } = data;
    this.img_head.source = `head_${career}_${looks.sex}`;
    this.txt_name.text = gd.map.config.cls === MASKED ? '神秘人' : name;
    // At 30 of 120 health a 100 pixel bar is 25 wide; health below zero counts as zero.
    this.img_hp.width = maxHp > 0 ? (this.fullWidth * Math.max(0, truehp)) / maxHp : 0;
    this.img_select.visible = emIns.firstPlayer?._entityTargetId === uid;
  }

  private strikeBack(): void {
    if (!this.data) return;
    const { uid } = this.data;
    const [hero, attacker] = [emIns.firstPlayer, emIns.getEntity(uid)];
    // If either one is missing nothing is barred, and the fight may still start.
    const isBarred = !!hero && !!attacker && !canAttack(hero, attacker);
    emIns.selectEntity(uid);
    // By himself he would turn to the beasts around.
    if (isBarred) ncm.err(gd.arpgInst.whyBarred);
    else if (gd.arpgInst.autoFightType !== AutoFight.FIGHT) gd.arpgInst.setAutoFight(AutoFight.FIGHT);
    gd.arpgInst.sendNotif(ATTACKERS_CHANGED);
  }
}
