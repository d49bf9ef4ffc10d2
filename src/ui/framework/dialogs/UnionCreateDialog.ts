/*
 * Takes the name, level limit and checkbox for a new guild and sends them once the checks have
 * passed. `create` runs the immediate checks first, each ending with its own message, and starts
 * the text check last; the request goes out from that check's callback. The cost entries are
 * replaced whenever the bag changes, so their colours follow what is held. The name lives outside
 * the class and so outlasts a closed dialog.
 */
import { Notif } from '#data/Notif';
import { checkCondition } from '#logic/conditions/check';
import { checkText, strangeCharacter } from '#logic/host/textCheck';
import { nameOf } from '#logic/items';
import { GridFactory } from '#logic/items/GridFactory';
import { Lang } from '#logic/Lang';
import { type ItemCount, itemCounts } from '#logic/text/items';
import { UnionModel } from '#net/models/UnionModel';
import { UserModel } from '#net/models/UserModel';
import { ArrayCollection } from '#platform/controls/ArrayCollection';
import { Button } from '#platform/ui/Button';
import { skinned } from '#platform/ui/skin/skinned';
import { onTap } from '#platform/ui/touch';
import { launchSettings } from '#platform/Vars';
import { cm, gd, ncm } from '#registry';
import { costState } from '../costState';
import { ItemRendererBase } from '../ItemRendererBase';
import { PopUpBase } from '../PopUpBase';

const PROMPT = '请输入行会名称';
const COST = 3;
const RANDOM_NAME = 720;
/** The levels from which a guild may take members; 1 takes all. */
const LEVELS = [1, 10, 20, 30, 40];

/** The name as it was left: whoever was refused goes on from it. */
let lastName = '';

/** Founds a guild: its name, what it costs, and whom it takes. */
export class UnionCreateDialog extends skinned(PopUpBase, 'UnionCreateDialogSkin') {
  private readonly costArr = new ArrayCollection<ItemCount>();
  private limitLevel = 1;
  /** The text check that counts: an earlier one may still be on its way. */
  private check = 0;

  protected override createBlackRect(): void {
    this.addBackdrop();
  }

  protected override myCreated(): void {
    this.list_cost.itemRenderer = UnionCreateRenderer;
    this.list_cost.dataProvider = this.costArr;
    // In this mode the player can't type: the field is disabled, and the random button asks for a
    // name that arrives through `update`.
    const drawn = !!launchSettings().disableUnionNameInput;
    this.textinput.prompt = drawn ? '请随机行会名称' : Lang.get(PROMPT);
    this.textinput.enabled = !drawn;
    this.btn_random.visible = drawn;
    this.addAutoEventListener(() => UserModel.ins().send102(), this.btn_random);
    this.addAutoEventListener(() => this.create(), this.btn_create);
    this.addAutoEventListener(() => this.showLevels(!this.grp_changeLevel.visible), this.grp_limit);
    for (const level of LEVELS) {
      const choice = this.gro_levels.addChild(new Button('BronzeButtonS'));
      choice.width = 56;
      choice.label = levelText(level);
      this.addAutoEventListener(() => this.limit(level), choice);
    }
  }

  override refr(): void {
    this.bindSubject(gd.bag, gd.union);
    this.updateCost();
    // Setting the level again through `limit` also writes the label and folds the list of levels.
    this.limit(this.limitLevel);
    this.textinput.text = lastName;
    this.cbox_auto.selected = true;
  }

  override update(id: number, data?: unknown): void {
    if (id === Notif.BAG) this.updateCost();
    if (id === RANDOM_NAME) this.textinput.text = String(data);
  }

  private updateCost(): void {
    this.costArr.replaceAll(itemCounts(cm.global[COST]?.value));
  }

  private limit(level: number): void {
    this.limitLevel = level;
    this.grp_limit.label = levelText(level);
    this.showLevels(false);
  }

  private showLevels(shown: boolean): void {
    this.grp_changeLevel.visible = shown;
  }

  private create(): void {
    const name = this.textinput.text.trim();
    if (!name) return ncm.err(Lang.get('名字为空'));
    // The prompt itself isn't taken as a name; it is shown as the message instead.
    if (name === Lang.get(PROMPT)) return ncm.err(name);
    if (!checkCondition(gd.union.GetCreateCondition(), true)) return;
    const strange = strangeCharacter(name);
    if (strange) return ncm.err(`行会名称不能为特殊字符"${strange}"`);
    // Finds the first entry that isn't covered and names only that one: with 5 held of 5 and 3
    // held of 10, it is the second.
    const lack = this.costArr.source.find((cost) => !costState(cost).enough);
    if (lack) return ncm.err(`${nameOf(lack.itemId)}不足`);
    // Each attempt takes a new number. After two taps the numbers are 1 and 2, so the callback of
    // the first finds 2 in the field and stops, and only the second can send.
    const check = ++this.check;
    checkText(name, () => {
      if (check !== this.check) return;
      // The name is the one that was checked, even if the field has changed since; the checkbox
      // and the level are read only now.
      UnionModel.ins().send4(name, 1, this.cbox_auto.selected ? 1 : 0, this.limitLevel);
      this.closeUI();
    });
  }

  protected override closed(): void {
    lastName = this.textinput.text;
    // Moves the number on, so that a text check still running when the dialog closes can't found a
    // guild afterwards.
    this.check++;
  }
}

/**
 * Level 1 shuts nobody out and reads as no limit, while 10 reads "10级".
 */
const levelText = (level: number): string => (level > 1 ? `${level}级` : '不限');

/** What founding a guild costs: an item, and where to get it. */
class UnionCreateRenderer extends skinned(ItemRendererBase<ItemCount>, 'UnionCreateRenderSkin') {
  protected override toInitUIInfo(): void {
    onTap(this.btn_buy, () => {
      if (this.data) gd.using.showLack(this.data.itemId);
    });
  }

  protected override toInitDataBase(): void {
    const { data } = this;
    if (!data) return;
    // The icon gets a count of 1; the needed amount stands in `txt_num`, coloured by whether the
    // bag covers it.
    this.item.data = GridFactory.createItemGridVo(data.itemId, null, 1);
    this.txt_name.text = nameOf(data.itemId);
    this.txt_num.text = data.count;
    this.txt_num.textColor = costState(data).colour;
  }
}
