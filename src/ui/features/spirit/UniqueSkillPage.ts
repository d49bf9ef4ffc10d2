/*
 * Shows unique skills by group and lets the player wear the piece that grants one. The chosen
 * group tab decides `rows`, and from these come the keys, list lines, step, figure and suit text.
 * Whether a skill is active is read from the worn gear: the slot of its item must be filled.
 * Wearing sends a request, and the page shows the skill as active once `gd.worn` has changed.
 */
import { ItemColumn } from '#config/rows/item';
import type { RowOf } from '#config/tables';
import { checkCondition } from '#logic/conditions/check';
import { Html } from '#logic/Html';
import { inOrder } from '#logic/rows';
import { careerPart } from '#logic/text/career';
import { numbers } from '#logic/text/joined';
import { EquipModel } from '#net/models/EquipModel';
import { Long } from '#platform/Long';
import { skinned } from '#platform/ui/skin/skinned';
import { cm, gd } from '#registry';
import { ChoiceTab } from '#ui/units/common/ChoiceTabs';
import { type Figure, FigurePage } from '#ui/units/growth/FigurePage';
import type { Step } from '#ui/units/growth/Gains';
import type { GrowthLine } from '#ui/units/growth/GrowthPage';

type Row = RowOf<'jueji'>[number];

const OWN = 1;
/**
 * Colours of the suit text: its heading, a slot that is filled, and one that is empty.
 */
const [HEAD, LIT, NOT_YET] = [0xff9d00, Html.New101, 0x9a8a6c];

const slotOf = (itemId: number): number => cm.item[itemId]?.[ItemColumn.slot] ?? 0;
/**
 * Looks at the slot alone and not at which item fills it, so each skill piece needs a slot of its
 * own.
 */
const isWorn = (itemId: number): boolean => !!gd.worn.equipInfo[slotOf(itemId)];
/**
 * Drives the dots on both tabs and list lines: the piece is held and its slot is still empty.
 */
const canWear = (itemId: number): boolean => !isWorn(itemId) && gd.jueji.checkIsHaveByItemId(itemId);
/**
 * Rows of a group in order, with the holes dropped. No chosen group looks up group 0.
 */
const rowsOf = (group: number | undefined): Row[] =>
  inOrder(cm.jueji[group ?? 0]).flatMap((row) => row ?? []);

/** A group, with the mark that its first piece names. */
class GroupTab extends skinned(ChoiceTab, 'SkillGroupTabSkin') {
  protected override dataChanged(): void {
    super.dataChanged();
    this.img_mark.source = rowsOf(this.data?.key)[0]?.jiaobiao ?? '';
  }
}

/** Unique skills are pieces: who wears one has learned it, and several of a group give more. */
export class UniqueSkillPage extends skinned(FigurePage, 'UniqueSkillPageSkin') {
  protected override subjects = () => [gd.jueji, gd.bag, gd.player, gd.worn];
  protected override suit = { text: () => this.suitText() };
  protected override keys = () => this.rows.map(({ id }) => id);

  protected override myCreated(): void {
    super.myCreated();
    this.groups.itemRenderer = GroupTab;
    this.groups.onChoose(() => {
      // Row ids are looked up within the chosen group, so a choice kept from the old group could
      // match nothing. It is cleared before the redraw.
      this.list.chosen = undefined;
      this.draw();
    });
  }

  private get rows(): Row[] {
    return rowsOf(this.groups.chosen);
  }

  /**
   * The tabs must be shown before the base draws, because `keys` and `rows` read the chosen group
   * from them. A group's first row decides for the whole group whether it is open; with no open
   * group the scene is hidden.
   */
  protected override draw(): void {
    const groups = Object.keys(cm.jueji).map(Number);
    const open = groups.filter((group) => checkCondition(rowsOf(group)[0]?.showCondition));
    this.groups.show(
      open.map((key) => ({
        key,
        name: rowsOf(key)[0]?.suitName ?? '',
        dot: rowsOf(key).some(({ itemId }) => canWear(itemId)),
      })),
    );
    this.grp_scene.visible = open.length > 0;
    super.draw();
  }

  private rowOf(id: number): Row | undefined {
    return this.rows.find((row) => row.id === id);
  }

  protected override lineOf(id: number): GrowthLine {
    const { itemId = 0, itemName = '' } = this.rowOf(id) ?? {};
    const worn = isWorn(itemId);
    return {
      name: itemName,
      level: worn ? '已激活' : gd.jueji.checkIsHaveByItemId(itemId) ? '' : '未获得',
      item: itemId,
      faint: !worn,
      dot: canWear(itemId),
    };
  }

  /**
   * A worn piece has its gains under `now` and an end text, an unworn one has the same gains under
   * `next`, as there is only one step to take.
   */
  protected override stepOf(id: number): Step | undefined {
    const row = this.rowOf(id);
    if (!row) return undefined;
    const item = cm.item[row.itemId];
    const gains = { attribute: item?.[ItemColumn.attributes], extra: item?.[ItemColumn.elementText] };
    // The bag entry is needed for its `lid`, which tells the server which copy to wear. Without
    // one, `run` sends nothing and the step has no dot.
    const held = gd.bag.equipList.find(({ itemId }) => itemId === row.itemId);
    const run = () => {
      if (held) EquipModel.ins().send17(OWN, Long.Zero, slotOf(row.itemId), held.lid);
    };
    const deal = { caption: '穿 戴', price: row.cost, lack: `未获得${row.itemName}`, dot: !!held, run };
    if (isWorn(row.itemId)) return { about: id, now: gains, end: '已激活', deal };
    return { about: id, next: { title: '激活属性', ...gains }, deal };
  }

  /**
   * The stage is the group's name, taken from its first row; name, picture and description belong
   * to the piece itself.
   */
  protected override figureOf(id: number): Figure {
    const { itemId = 0, itemName = '', effect } = this.rowOf(id) ?? {};
    return {
      name: itemName,
      stage: rowsOf(this.groups.chosen)[0]?.suitName,
      picture: `skill_${itemId}`,
      effect,
      faint: !isWorn(itemId),
      item: { id: itemId },
      text: cm.item[itemId]?.[ItemColumn.description],
    };
  }

  /** The suits of the chosen piece: which of their pieces are worn, and what they give. */
  private suitText(): string {
    // Turns a slot back into a name through the rows of the chosen group. A slot that none of them
    // fills has no row to name it.
    const nameOf = (slot: number): string => {
      const row = this.rows.find(({ itemId }) => slotOf(itemId) === slot);
      return cm.item[row?.itemId ?? 0]?.[ItemColumn.name2] ?? '';
    };
    // One piece may belong to several suits, its ids being joined by "&". Ids without a row in
    // `cm.equipsuit` drop out.
    const suits = numbers(this.rowOf(this.chosen ?? 0)?.suitId, '&').flatMap((id) => cm.equipsuit[id] ?? []);
    return suits
      .map((suit) => {
        const slots = numbers(suit.subType);
        const worn = slots.filter((slot) => gd.worn.equipInfo[slot]);
        const lines = slots.map((slot) => Html.str(nameOf(slot), worn.includes(slot) ? LIT : NOT_YET));
        // With slots "212#213", a need of 2 and only 212 worn, the heading counts (1 / 2). The
        // minimum keeps the count from passing the need when a suit lists more slots than it asks
        // for.
        const head = Html.str(`${suit.name}(${Math.min(worn.length, suit.num)} / ${suit.num})`, HEAD);
        return [head, ...lines, careerPart(suit.desc, '|')].join('\n');
      })
      .join('\n\n');
  }
}
