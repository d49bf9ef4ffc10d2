/*
 * Shows one battlefield with its bosses, rewards, rules and the buttons that lead there. The
 * window's data is the kind, which picks the entry in `battlefields`; the place chosen in `places`
 * picks the config row. refr sets that place and asks the server for what it needs, and draw fills
 * the page from the row and the entry, handing each boss to a FieldBossCard.
 */
import { checkCondition } from '#logic/conditions/check';
import { Html } from '#logic/Html';
import { challenge } from '#logic/links';
import { fieldFor, wayToField } from '#logic/maps/battlefields';
import { numberAt } from '#logic/text/joined';
import { MapModel } from '#net/models/MapModel';
import { XuanshangModel } from '#net/models/XuanshangModel';
import { ItemRenderer } from '#platform/controls/ItemRenderer';
import { skinned } from '#platform/ui/skin/skinned';
import { onTap } from '#platform/ui/touch';
import { cm, gd, ncm, uim } from '#registry';
import { UIBase } from '#ui/framework/UIBase';
import { UIData } from '#ui/framework/UIData';
import { ScrollerLabel } from '#ui/framework/widgets/ScrollerLabel';
import { allowanceAt } from '#ui/units/bosses/allowanceAt';
import { rules } from '#ui/units/common/rules';
import { rewardCells } from '#ui/units/rewardCells';
import { type Battlefield, battlefields, type FieldBoss, KuafuZhanchangRadioType } from './battlefields';
import { chooseField } from './chooseField';

const CITY_BOSSES = 16;
const GUILD_TASKS = 507;
const TASKS_OPEN = 43000;
const RULES = 2765;

/** A boss of a battlefield: what it looks like, how it stands, and what it leaves. */
class FieldBossCard extends skinned(ItemRenderer<FieldBoss>, 'FieldBossCardSkin') {
  private readonly title = new ScrollerLabel(this.txt_name, this.frame);
  /**
   * The monster whose name was set last; 0 before the first.
   */
  private shown = 0;

  protected override dataChanged(): void {
    if (!this.data) return;
    const { monster, reward, state } = this.data;
    // A name that runs goes on running.
    if (monster !== this.shown) this.title.text = cm.getMonsterConfig(monster)?.name ?? '';
    // Must come after the comparison above, or a new monster would look like the old one and its
    // name would never be set.
    this.shown = monster;
    this.preview.monster = monster;
    this.txt_state.text = state?.text ?? '';
    this.txt_state.textStyle = state?.isGood ? 'good' : 'bad';
    this.txt_return.show(state?.returns);
    this.rewards.show(rewardCells(reward));
  }
}

/** A battlefield between servers: its bosses, what they leave, its rules, and the way there. */
export class BattlefieldPage extends skinned(UIBase<number>, 'BattlefieldPageSkin') {
  protected override subjects = () => [
    gd.eventBosses,
    gd.union,
    gd.inst,
    gd.xuanShang,
    gd.player,
    gd.task,
    gd.bossChallengeData,
  ];

  private get kind(): number {
    return Number(this.opd.data);
  }

  /** The place that is chosen. */
  private get row() {
    // Until a place is chosen, the kind itself serves as the key of the row.
    return cm.kuafuzhanchang[this.places.chosen ?? this.kind];
  }

  private get field(): Battlefield | undefined {
    return battlefields[this.kind];
  }

  protected override myCreated(): void {
    super.myCreated();
    this.list.itemRenderer = FieldBossCard;
    // The row is looked up at the tap, so the way leads to the place chosen by then; without a row
    // nothing happens.
    onTap(this.btn_go, () => this.row && challenge(wayToField(this.row)));
    this.own(
      this.places.onChoose(() => {
        // The row changes with the place, and with it the map to ask for.
        this.askMap();
        this.redraw();
      }),
    );
    onTap(this.btn_task, () => {
      if (gd.union.haveUnion) uim.show(GUILD_TASKS, new UIData(null, 1));
      else ncm.err('您还未加入行会');
    });
    rules(this.btn_help, RULES);
  }

  override refr(): void {
    super.refr();
    // Has to come before askMap, which finds the map through the chosen place and would otherwise
    // ask for the one chosen before.
    this.places.chosen = fieldFor(this.kind)?.id;
    this.askMap();
    if (this.kind === KuafuZhanchangRadioType.shenbingcheng) XuanshangModel.ins().send13(CITY_BOSSES);
  }

  private askMap(): void {
    if (this.field?.asksMap) MapModel.ins().send79(this.row?.mapid ?? 0);
  }

  protected override draw(): void {
    // Without a row or an entry for the kind it stops here, and the page keeps what it showed.
    const row = chooseField(this.places, this.kind);
    const { field } = this;
    if (!row || !field) return;
    const bosses = field.bosses(row);
    // An entry that has no `shared` gives an empty text, which hides the whole group below.
    const shared = field.shared?.(row) ?? '';
    this.list.show(bosses);
    // Where nobody tells of single bosses, the first one stands for all.
    this.preview.monster = bosses.length === 0 ? numberAt(row.monsterid, 0) : 0;
    this.txt_desc.textFlow = Html.toEle(row.tips);
    this.grp_shared.visible = shared !== '';
    this.shared.show(rewardCells(shared));
    // Goes by the first monster of the row only: "7#8" would give 7.
    this.allowance.show(allowanceAt(row.deliverid, numberAt(row.monsterid, 0)));
    this.btn_help.visible = !!field.hasTasks;
    // Needs tasks in the entry and also the condition in `global`, so the help button can show
    // without this one.
    this.btn_task.visible = !!field.hasTasks && checkCondition(cm.global[TASKS_OPEN]?.value);
    // The first hint counts for any row, the second only for a row that has a time.
    const asks = gd.task.getUnionTaskRed() || (row.time !== '' && gd.task.getXingGuanTaskRed());
    this.updateHint(this.btn_task, asks);
  }
}
