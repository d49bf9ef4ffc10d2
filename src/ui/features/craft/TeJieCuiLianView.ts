/*
 * Shows the worn rings that are good enough for tempering and tempers the chosen one. Slots are
 * the keys throughout: `keys` selects them, and `lineOf`, `stepOf` and `drawKey` look up ring and
 * level by slot. Running a step stores its slot in `tried` and sends the request; `update` plays a
 * clip only for a ring that it finds under that slot, then clears it.
 */
import { gradeOf, nameOf, worn } from '#logic/items';
import { follow } from '#logic/links';
import type { Reply } from '#net/defineModel';
import { EquipModel } from '#net/models/EquipModel';
import { skinned } from '#platform/ui/skin/skinned';
import { onTap } from '#platform/ui/touch';
import { cm, gd } from '#registry';
import { celebrate } from '#ui/units/common/celebrate';
import { rules } from '#ui/units/common/rules';
import type { Gains, Step } from '#ui/units/growth/Gains';
import { type GrowthLine, GrowthPage } from '#ui/units/growth/GrowthPage';

/** The grade from which a special ring can be tempered. */
const READY = 8;
const RULES = 2775;
const TOLD = 692;
/** Where special rings are made. */
const RINGS = '518#2';

/** Special rings are tempered; every failure may bring more luck. */
export class TeJieCuiLianView extends skinned(GrowthPage, 'TejieCuiLianSkin') {
  /** The ring that was put into the fire. */
  private tried = 0;

  protected override subjects = () => [gd.player, gd.worn, gd.upgrades, gd.bag];
  /**
   * A slot without a ring is graded as item 0. Keys are slots, not items, so a choice stands for
   * the place where a ring is worn.
   */
  protected override keys = () =>
    gd.worn.tejieEquipIndex_6.filter((slot) => gradeOf(worn(slot)?.itemId ?? 0) >= READY);

  protected override myCreated(): void {
    super.myCreated();
    rules(this.btn_help, RULES);
    onTap(this.txt_get, () => follow(RINGS));
  }

  override refr(): void {
    EquipModel.ins().send77();
  }

  private levelOf(slot: number): number {
    return gd.upgrades.getCurCuiLianInfo(slot)?.level ?? 0;
  }

  protected override lineOf(slot: number): GrowthLine {
    const ring = worn(slot);
    return {
      name: nameOf(ring?.itemId ?? 0),
      level: `淬炼${this.levelOf(slot)}级`,
      item: ring,
      dot: gd.upgrades.canTemper(slot),
    };
  }

  protected override stepOf(slot: number): Step {
    const level = this.levelOf(slot);
    const rows = cm.tejiecuilian[slot];
    // Undefined for a level without a row, which is how the last level ends up with neither a next
    // step nor a note.
    const gains = (at: number): Gains | undefined =>
      rows?.[at] && { title: `淬炼${at}级`, attribute: rows[at].attr, extra: rows[at].showbuff };
    const row = rows?.[level];
    // Counted in hundredths of a percent: a gathered rate of 500 and a probability of 3000 make
    // 3500, shown as 35%.
    const rate = (gd.upgrades.getCurCuiLianInfo(slot)?.rate ?? 0) + (row?.probability ?? 0);
    const run = (): void => {
      // Set before the request, as `update` ignores replies while this is 0.
      this.tried = slot;
      EquipModel.ins().send75(slot);
    };
    return {
      now: gains(level),
      next: gains(level + 1),
      note: rows?.[level + 1] && `淬炼成功率${rate / 100}%`,
      deal: { caption: '淬 炼', price: row?.needItem, run },
    };
  }

  protected override draw(): void {
    super.draw();
    const isHere = this.chosen !== undefined;
    this.text_noEquip.visible = this.txt_get.visible = !isHere;
    this.ring.visible = isHere;
    // The name of a chosen ring is left to `drawKey`.
    if (!isHere) this.txt_name.text = '特戒淬炼';
  }

  protected override drawKey(slot: number): void {
    const ring = worn(slot);
    this.txt_name.text = nameOf(ring?.itemId ?? 0);
    this.ring.data = { item: ring };
  }

  /** Its own clips tell how it went. */
  protected override grown(): void {}

  override update(id: number, data?: unknown): void {
    if (id !== TOLD || !this.tried) return;
    const rings = data as Reply<typeof EquipModel, 76>;
    // The reply is a list. If the tried ring isn't in it, `tried` stays set and a later reply may
    // still bring it.
    const ring = rings.find((one) => one?.subType === this.tried);
    if (!ring) return;
    // Cleared so that the next list doesn't play the clip again.
    this.tried = 0;
    celebrate(this.grp_ring, ring.result ? 'tejiecuilian/success' : 'tejiecuilian/lose');
  }
}
