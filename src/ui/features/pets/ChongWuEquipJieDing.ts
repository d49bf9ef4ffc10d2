/*
 * Shows one piece of pet gear in a popup and lets the player either appraise it or reroll its
 * skill. A shared base holds the piece the window was opened with and, once a matching change
 * message arrives, the changed copy that replaces it on screen. Both windows draw from that
 * current piece and offer one deal whose run sends the request; they don't alter the piece
 * themselves. The result comes back through update, which has to store it before a draw can show
 * it.
 */
import { ItemColumn } from '#config/rows/item';
import type { SpecialItem } from '#data/bag/BagData';
import { attributesAtRate, parseAttributes, writeAttributes } from '#logic/text/attributes';
import { getAttr, getNewAttr } from '#logic/text/attributeText';
import { careerPart } from '#logic/text/career';
import { GridFactory } from '#logic/items/GridFactory';
import { PieceData, pieceValue } from '#logic/items/traits';
import { Html } from '#logic/Html';
import { keyOf } from '#logic/keys';
import { ChongWuEquipModel } from '#net/models/ChongWuEquipModel';
import { skinned } from '#platform/ui/skin/skinned';
import { comesUp, onTap } from '#platform/ui/touch';
import { cm, gd } from '#registry';
import { BagEquipRenderBg } from '#ui/framework/cells/variants';
import { PopUpBase } from '#ui/framework/PopUpBase';
import { ask } from '#ui/units/common/ask';
import { celebrate } from '#ui/units/common/celebrate';
import { isAwake, skillLines } from './petSkills';

const CHANGED = 693;
/** The row of `global` with the price of a first skill. */
const FIRST_SKILL = 43113;

/** A window for one piece of pet gear, which follows what becomes of it. */
abstract class PiecePop extends skinned(PopUpBase<SpecialItem>, 'PetPiecePopSkin') {
  protected override subjects = () => [gd.chongWuEquip, gd.bag];
  private readonly cell = this.grp_item.addChild(new BagEquipRenderBg());
  /** How the piece stands since its change. */
  protected changed: SpecialItem | undefined;

  /**
   * The changed copy wins over the piece the window was opened with, so a draw after a change uses
   * the new data. The result can be null or undefined, and the draw methods return early then.
   */
  protected get piece(): SpecialItem | null | undefined {
    return this.changed ?? this.opd.data;
  }

  override refr(): void {
    // Forgets an earlier result; otherwise piece would go on returning the old copy instead of
    // what lies in opd.data.
    this.changed = undefined;
  }

  /** Other pieces change, too. */
  override update(id: number, data?: unknown): void {
    const piece = data as SpecialItem | null;
    // Messages with another id, without data or about another piece are ignored. Ids are compared
    // by their keys, not as objects.
    if (id !== CHANGED || !piece || keyOf(piece.uniqueId) !== keyOf(this.opd.data?.uniqueId)) return;
    this.changed = piece;
    celebrate(this, 'celebrate/stars');
  }

  protected drawPiece(isKnown: boolean): void {
    const { piece } = this;
    if (!piece) return;
    const row = cm.petEquip[piece.configId];
    const item = cm.item[row?.itemid ?? 0];
    // A value of 0 or a missing one falls through to the next, ending at colour 0. For example,
    // nameQuality 0 with quality 3 picks entry 3.
    const colour = Html.ITEM_COLORS_ARR[item?.[ItemColumn.nameQuality] || item?.[ItemColumn.quality] || 0];
    this.cell.data = Object.assign(GridFactory.createItemGridVo(piece.configId, null, 1), {
      appraisal: !row?.app,
    });
    this.txt_name.textFlow = Html.toEle(
      isKnown
        ? Html.str(item?.[ItemColumn.name] ?? '', Number(colour))
        : Html.str(row?.name ?? '', Html.New101),
    );
  }
}

/** Finds out what a dirty piece is. */
export class ChongWuEquipJieDing extends PiecePop {
  override update(id: number, data?: unknown): void {
    // The base has to run first, since it sets changed. At the first change the button is still
    // hidden from the last draw, so it comes up then, but not again once a draw has shown it.
    super.update(id, data);
    // It stands where the first button stood.
    if (this.changed && !this.btn_qx.visible) comesUp(this.btn_qx);
  }

  protected override draw(): void {
    const { piece, changed } = this;
    if (!piece) return;
    this.txt_title.text = '装备鉴定';
    this.drawPiece(!!changed);
    const row = cm.petEquip[piece.configId];
    const rolled = attributesAtRate(
      parseAttributes(careerPart(row?.attribute)),
      pieceValue(piece.data, PieceData.RATE),
    );
    // What it gives when it is worn: the piece as such, and what was found on it.
    const all = getNewAttr([cm.item[piece.configId]?.[ItemColumn.attributes], writeAttributes(rolled)]);
    const gains = changed ? getAttr(all, { colour: 4013, nameColour: 4007 }) : '';
    const told = changed
      ? [gains, skillLines(pieceValue(piece.data, PieceData.SKILL))].filter(Boolean).join('\n')
      : '未鉴定\n擦干净才看得出是什么。\n鉴定后得到随机的属性，还可能带有技能。';
    this.txt_info.textFlow = Html.toEle(told);
    const run = () => ChongWuEquipModel.ins().send3(piece.uniqueId);
    // No deal is passed once the piece has changed, and btn_qx takes over to close the window, so
    // appraisal isn't offered again for the result.
    this.deal.show(changed ? undefined : { caption: '鉴 定', price: row?.cost, dot: false, run });
    this.btn_qx.visible = !!changed;
    this.btn_qx.label = '确 定';
  }

  protected override myCreated(): void {
    super.myCreated();
    onTap(this.btn_qx, () => this.closeUI());
  }
}

/** Gives a piece another skill, or its first. */
export class ChongWuEquipXiLian extends PiecePop {
  protected override draw(): void {
    const { piece } = this;
    if (!piece) return;
    this.txt_title.text = '技能洗炼';
    this.drawPiece(true);
    const skill = pieceValue(piece.data, PieceData.SKILL);
    this.txt_info.textFlow = Html.toEle(
      skill ? `${skillLines(skill)}\n洗炼会换成另一个技能` : '这件装备还没有技能\n洗炼后随机得到一个',
    );
    // Without xiLianCost no price is passed, not even for a first skill. With it, a piece that has
    // a skill costs xiLianCost, and one whose skill is 0 costs the value from the global row.
    const { xiLianCost } = cm.petEquip[piece.configId] ?? {};
    this.deal.show({
      caption: '洗 炼',
      price: xiLianCost && (skill ? xiLianCost : cm.global[FIRST_SKILL]?.value),
      dot: false,
      run: () => {
        const another = () => ChongWuEquipModel.ins().send4(piece.uniqueId);
        // Whether the piece is worn is looked up at the press, not at the draw. Only a worn piece
        // with an awake skill needs the question, as the reroll could end an effect in use.
        const isWorn = Object.values(gd.chongWuEquip.equipInfo).some(
          ({ lid }) => keyOf(lid) === keyOf(piece.uniqueId),
        );
        if (!skill) ChongWuEquipModel.ins().send6(piece.uniqueId);
        else if (!isWorn || !isAwake(skill)) another();
        else {
          const name = cm.petSkill[skill]?.name ?? '';
          ask(`${name}正在生效，换掉以后可能就不生效了，确定洗炼吗？`, another);
          // Nothing has been sent yet at this point; the request goes out through another if the
          // player agrees.
          return false;
        }
        return true;
      },
    });
    this.btn_qx.visible = skill > 0;
    this.btn_qx.label = '取 消';
  }

  protected override myCreated(): void {
    super.myCreated();
    onTap(this.btn_qx, () => this.closeUI());
  }
}
