/*
 * Shows one forging step for a title or a worn piece. The getter state asks forged() anew on each
 * reading, and both the gains and the drawing of name, picture and buttons start from it. Each
 * price of the row becomes a deal, of which two fit on the buttons; a step that belongs to the
 * guild or to a further land shows a link instead.
 */
import { callsForPay } from '#logic/items/costs';
import { GridFactory } from '#logic/items/GridFactory';
import { travel } from '#logic/links';
import { CompoundModel } from '#net/models/CompoundModel';
import { skinned } from '#platform/ui/skin/skinned';
import { onTap } from '#platform/ui/touch';
import { cm, gd } from '#registry';
import { UIPlayerAnimation } from '#ui/framework/previews/UIPlayerAnimation';
import type { Deal } from '#ui/units/common/Act';
import type { Step } from '#ui/units/growth/Gains';
import { GrowthPage } from '#ui/units/growth/GrowthPage';
import { costsOf, type Forged, forged, type ForgeRow } from './forging';

/** What is forged in the guild. */
const IN_GUILD = 1;
const LARGE = 2;

/** The request for one of the costs of a row. */
export const forgeDeals = (row: ForgeRow): Deal[] =>
  costsOf(row).map((price, i) => ({
    caption: '锻 造',
    price,
    lack: '道具不足',
    // The request counts prices from 1, so the second price sends 2.
    run: () => CompoundModel.ins().send19(row.id, i + 1),
  }));

/** A title or a worn piece is forged into the next one of its list, for one of two prices. */
export class EquipDuanzaoPanel extends skinned(GrowthPage, 'EquipDuanzaoPanelSkin') {
  protected override subjects = () => [gd.worn, gd.player, gd.fame, gd.bag, gd.map];
  /**
   * The page has a single key, the first argument of the window; a missing or non-numeric one
   * becomes 0.
   */
  protected override keys = () => [Number(this.opd.args[0]) || 0];
  private readonly figure = new UIPlayerAnimation(this.gp_model);
  private shownTitle = 0;

  protected override myCreated(): void {
    super.myCreated();
    // The row is read at the tap, not when the handler is made, so the link leads where the
    // present step needs it.
    const go = (): void => void travel(this.state.row?.deliverid ?? 0);
    onTap(this.txt_go, go);
    onTap(this.txt_tips, go);
  }

  private get state(): Forged {
    return forged(this.keys()[0] ?? 0);
  }

  protected override stepOf(): Step {
    const { now, next, end, name } = this.state;
    // Without a name there are no gains to compare, and the closing text is shown as a note
    // instead.
    return name ? { now, next, end } : { end: '', note: end };
  }

  protected override drawKey(): void {
    const { row, name, title = 0, itemId } = this.state;
    this.txt_name.text = name;
    this.item.visible = !title;
    this.item.data = { item: itemId ? GridFactory.createItemGridVo(itemId, null, 1) : undefined };
    this.drawFigure(title);

    const isElsewhere = row?.type3 === IN_GUILD;
    // Guild steps are exempt from the land check. On land 2 a row for land 3 is far; an unknown
    // map counts as land 0.
    const isFar = !!row && !isElsewhere && (cm.map[gd.map.curMapId]?.landid ?? 0) < row.landId;
    this.txt_go.visible = isElsewhere;
    const asks = isElsewhere && costsOf(row).some((cost) => callsForPay(cost));
    this.updateHint(this.txt_go, asks, 22);
    this.txt_tips.visible = isFar;
    this.txt_tips.label = `请前往第${row?.landId ?? 0}大陆升级`;
    // An empty list, or a row with a single price, leaves undefined for the buttons that have no
    // deal.
    const deals = row && !isElsewhere && !isFar ? forgeDeals(row) : [];
    this.btn_up1.show(deals[0]);
    this.btn_up2.show(deals[1]);
  }

  private drawFigure(title: number): void {
    // Drawing runs again on data changes, so the figure is dressed anew only when the title
    // differs.
    if (title === this.shownTitle) return;
    this.shownTitle = title;
    this.gp_model.visible = title > 0;
    const row = cm.title[title];
    if (!row) return;
    // Zoom is a percentage, and 0 or a missing value counts as 100. A zoom of 150 gives 2 * 150 /
    // 100 = 3.
    this.figure.wear({ sex: gd.player.sex, fashionId: title }, (LARGE * (row.zoom || 100)) / 100);
  }
}
