/*
 * Lists the cast slots with their levels and shows the gains of the chosen one. The list is keyed
 * by sort, and so is the number that the window is opened with; draw finds the slot by it, then
 * asks for the config row by type and level.
 */
import { skinned } from '#platform/ui/skin/skinned';
import { gd } from '#registry';
import { PopUpBase } from '#ui/framework/PopUpBase';
import { GrowthRow } from '#ui/units/growth/GrowthPage';

/** What casting has made of each worn piece. Opened with the place of the one to show. */
export class ZhuangBeiShenZhuAttrPop extends skinned(PopUpBase<number>, 'CastGainsPopSkin') {
  protected override subjects = () => [gd.worn, gd.zhuangbeishenzhuData, gd.player];

  protected override createBlackRect(): void {
    this.addBackdrop();
  }

  protected override myCreated(): void {
    this.list.itemRenderer = GrowthRow;
    this.list.onChoose(() => this.draw());
  }

  override refr(): void {
    // Opened without data, nothing is chosen: draw then finds no slot and shows no gains.
    this.list.chosen = this.opd.data ?? undefined;
  }

  protected override draw(): void {
    const data = gd.zhuangbeishenzhuData;
    const slots = data.checkZhaungBeiShenZhuCfgs();
    this.list.show(
      slots.map(({ sort, typeName, lv, equipInfo }) => ({
        key: sort,
        name: typeName,
        level: `${lv}阶`,
        item: equipInfo,
      })),
    );
    const slot = slots.find(({ sort }) => sort === this.list.chosen);
    const row = slot && data.getCurrentCfg(slot.type, slot.lv);
    // The table breaks its lines with <br>, the label with a newline.
    const now = row && { attribute: row.attShow, extra: row.show?.split('<br>').join('\n') };
    this.gains.show({ now, end: slot ? `${slot.lv}阶` : '' }, slot?.type);
  }
}
