/*
 * Drives the page on which a pet's gear is worn, taken off, appraised, rerolled and strengthened.
 * Two selections steer it: a place in the row of slots and, optionally, a piece of the bag held by
 * its unique id. Both are resolved against the registry whenever they are read, so the buttons
 * follow the current bag and the current gear. Taps send messages or open other windows; the gear
 * itself is not edited here. Strengthening goes through stepOf, which concerns the place and not
 * the held piece.
 */
import { ItemColumn } from '#config/rows/item';
import type { SpecialItem } from '#data/bag/BagData';
import type { EquipGridData } from '#logic/items/EquipGridData';
import { GridData } from '#logic/items/GridData';
import { GridFactory } from '#logic/items/GridFactory';
import { PieceData, pieceValue } from '#logic/items/traits';
import { Html } from '#logic/Html';
import { keyOf } from '#logic/keys';
import { checkSubType } from '#logic/gear/power';
import { ChongWuEquipModel } from '#net/models/ChongWuEquipModel';
import { EquipModel } from '#net/models/EquipModel';
import { skinned } from '#platform/ui/skin/skinned';
import { onTap } from '#platform/ui/touch';
import { cm, gd, ncm, uim } from '#registry';
import { DirectionType } from '#scene/DirectionType';
import { BagEquipRenderBg } from '#ui/framework/cells/variants';
import { UIData } from '#ui/framework/UIData';
import { type Choice, ChoiceTab } from '#ui/units/common/ChoiceTabs';
import { quietCell } from '#ui/units/common/explains';
import { rules } from '#ui/units/common/rules';
import type { Step } from '#ui/units/growth/Gains';
import { GrowthPage } from '#ui/units/growth/GrowthPage';

const PLACES = [190, 191, 192, 193, 194, 195];
const [SKILLS, APPRAISE, REROLL, RECYCLE] = [331, 332, 333, 334];
const RULES = 2774;
const OWN = 1;
/** What a grid holds. */
const CELLS = 300;
const UNCHOSEN = '请先选择装备';

interface Place extends Choice {
  worn: EquipGridData | undefined;
}

const dataOf = (worn: EquipGridData | undefined) => worn?.otherData as SpecialItem['data'] | undefined;
/**
 * The row in force is found by the place's config id and the next one by id + 1, so the ids of a
 * place must be consecutive: 10001 is followed by 10002. A place without a table gives undefined
 * for both, which callers handle with ?. and ??.
 */
const strengthened = (place: number) => {
  const id = gd.chongWuEquip.getConfigIdByPos(place);
  const rows = cm.petEquipStreng[place];
  return { row: rows?.[id], next: rows?.[id + 1] };
};

/** A place of the pet's gear: its piece, its name, and the skill that the piece has. */
class PetPlace extends skinned(ChoiceTab, 'PetPlaceSkin') {
  private readonly cell = quietCell(this.grp_item, new BagEquipRenderBg());

  protected override dataChanged(): void {
    super.dataChanged();
    const { key, worn } = this.data as Place;
    const skill = cm.petSkill[pieceValue(dataOf(worn), PieceData.SKILL)];
    this.txt_skill.textFlow = Html.toEle(skill?.name);
    // The cell gets a fresh grid item made from the worn piece, with the place's key added as
    // petEquipPos. For an empty place it gets null and is hidden, and the slot image set below
    // shows instead.
    this.cell.data = worn
      ? Object.assign(GridFactory.createItemGridVo(worn.itemId, worn.lid, 1), {
          from: 1,
          otherData: worn.otherData,
          petEquipPos: key,
        })
      : null;
    this.cell.visible = !!worn;
    this.img_empty.visible = !worn;
    this.img_empty.source = `pet_slot_${key}`;
  }
}

/** The pet's gear: pieces are appraised, worn and given skills, and their places strengthened. */
export class PetGearPage extends skinned(GrowthPage, 'PetGearPageSkin') {
  protected override subjects = () => [gd.chongWuEquip, gd.chongWu, gd.bag];
  /** The piece of the bag that is chosen, by its unique id. Then no worn piece is. */
  private held: string | undefined;

  protected override myCreated(): void {
    super.myCreated();
    this.places.itemRenderer = PetPlace;
    this.places.onItemTap(() => {
      // A held piece takes precedence over the worn one in draw() and reroll(), so it must be let
      // go before the tapped place can decide the buttons.
      this.held = undefined;
      this.draw();
    });
    this.bag.itemRenderer = BagEquipRenderBg;
    this.bag.onItemTap(({ item }) => this.choose(item as GridData));
    onTap(this.btn_up, () => this.wear());
    onTap(this.btn_down, () => this.takeOff());
    onTap(this.btn_jianding, () => this.appraise());
    onTap(this.btn_xilian, () => this.reroll());
    onTap(this.txt_yl, () => uim.show(SKILLS));
    onTap(this.txt_hs, () => uim.show(RECYCLE));
    rules(this.btn_tips, RULES);
  }

  override refr(): void {
    ChongWuEquipModel.ins().send7();
  }

  /**
   * Until a place is chosen the first one, 190, counts as chosen, so the getters and stepOf have a
   * place to work with from the first draw.
   */
  private get place(): number {
    return this.places.chosen ?? PLACES[0]!;
  }

  /**
   * Searched anew on each read. Once the held piece has left the bag this is undefined, and the
   * page turns to the worn piece without held being reset. Ids are compared through keyOf, because
   * two Long objects of equal value are not equal by ===.
   */
  private get piece(): SpecialItem | undefined {
    return gd.bag.petEquipList.find(({ uniqueId }) => keyOf(uniqueId) === this.held);
  }

  private get worn(): EquipGridData | undefined {
    return gd.chongWuEquip.equipInfo[this.place];
  }

  protected override keys = () => [this.place];

  protected override draw(): void {
    this.places.show(
      PLACES.map((key): Place => {
        const worn = gd.chongWuEquip.equipInfo[key];
        const dot = gd.chongWuEquip.getStrengthenHintByPos(key);
        return { key, name: strengthened(key).row?.name ?? '', dot, worn };
      }),
    );
    // Exactly one of the three buttons shows. An appraised bag piece gives btn_up and an
    // unappraised one btn_jianding; without a held piece a worn one gives btn_down. With neither,
    // btn_jianding stays as the fallback, and pressing it yields the notice to choose a piece
    // first.
    const { piece, worn } = this;
    const isAppraised = !!piece && !!cm.petEquip[piece.configId]?.app;
    this.btn_up.visible = isAppraised;
    this.btn_down.visible = !piece && !!worn;
    this.btn_jianding.visible = !isAppraised && !this.btn_down.visible;
    this.txt_pet.visible = !gd.chongWu.cfgId;
    this.pet.facing = DirectionType.DOWN_RIGHT;
    this.pet.model = cm.chongWu[gd.chongWu.cfgId]?.model ?? 0;
    this.bag.show(this.cells());
    super.draw();
  }

  /**
   * Builds the whole bag grid, highest grade first. The sort is stable, so pieces of equal grade
   * keep the order of the bag, and a piece without a config row counts as grade 0. The cut to
   * CELLS comes after the sort, so an overfull bag loses its lowest grades from view.
   */
  private cells(): GridData[] {
    const cells: GridData[] = gd.bag.petEquipList
      .map(({ configId, uniqueId, data }) =>
        Object.assign(GridFactory.createItemGridVo(configId, uniqueId, 1), {
          from: 1,
          appraisal: !cm.petEquip[configId]?.app,
          otherData: data,
          isLongPressShowTip: true,
          selected: keyOf(uniqueId) === this.held,
        }),
      )
      .toSorted((a, b) => (b.config?.[ItemColumn.grade] ?? 0) - (a.config?.[ItemColumn.grade] ?? 0))
      .slice(0, CELLS);
    // Blank cells fill the grid up to a constant size: 4 pieces are followed by 296 blanks.
    while (cells.length < CELLS) cells.push(Object.assign(new GridData(), { isNull: true }));
    return cells;
  }

  protected override stepOf(place: number): Step {
    const { row, next } = strengthened(place);
    return {
      now: row,
      next,
      deal: {
        caption: '强 化',
        price: row?.cost,
        dot: gd.chongWuEquip.getStrengthenHintByPos(place),
        // The worn piece is looked up when the button is pressed, not when the step is built, so
        // gear that changed in between is judged as it is now.
        run: () => {
          if (this.worn) return ChongWuEquipModel.ins().send1(place);
          ncm.err('未穿戴装备');
          return false;
        },
      },
    };
  }

  private choose({ lid }: GridData): void {
    // A cell without an id leaves the current choice as it is. Tapping the held piece a second
    // time lets go of it.
    if (!lid) return;
    this.held = keyOf(lid) === this.held ? undefined : keyOf(lid);
    this.draw();
  }

  private wear(): void {
    const { piece } = this;
    if (!piece) return ncm.err(UNCHOSEN);
    // The place follows from the item's slot column and not from the place that is chosen; an item
    // without a row passes 0 to checkSubType.
    const slot = checkSubType(cm.item[piece.configId]?.[ItemColumn.slot] ?? 0);
    EquipModel.ins().send17(OWN, gd.player.uid, slot, piece.uniqueId);
    // What is done next is done to this piece.
    this.places.chosen = slot;
  }

  private takeOff(): void {
    if (this.worn) EquipModel.ins().send3(OWN, gd.player.uid, this.place);
    else ncm.err(UNCHOSEN);
  }

  private appraise(): void {
    if (this.piece) uim.show(APPRAISE, new UIData(this.piece));
    else ncm.err(UNCHOSEN);
  }

  private reroll(): void {
    const { piece, worn } = this;
    // The held piece goes first, then the worn one, brought into the shape of a bag piece. pieceOf
    // is a const declared below the class, which works because this runs on a tap, after the
    // module has loaded.
    const shown = piece ?? (worn?.lid ? pieceOf(worn) : undefined);
    if (!shown) return ncm.err(UNCHOSEN);
    const row = cm.petEquip[shown.configId];
    // The cost is tested before the appraisal, so a piece without xiLianCost is refused for its
    // quality even when it is unappraised too.
    if (!row?.xiLianCost) ncm.err('品质不足');
    else if (!row.app) ncm.err('宠物装备未鉴定，无法进行洗炼');
    else uim.show(REROLL, new UIData(shown));
  }
}

/** A worn piece as it would lie in the bag. */
const pieceOf = (worn: EquipGridData): SpecialItem => ({
  configId: worn.itemId,
  uniqueId: worn.lid!,
  count: 1,
  level: 0,
  data: dataOf(worn) ?? [],
});
