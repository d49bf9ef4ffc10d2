import { Notif } from '#data/Notif';
import { nameOf } from '#logic/items';
import { isOn, Setting } from '#logic/settings';
import { ShortcutType } from '#data/player/ShortcutsData';
import { RoleModel } from '#net/models/RoleModel';
import { GameEventCenter } from '#platform/services/GameEventCenter';
import { skinned } from '#platform/ui/skin/skinned';
import { cm, gd, mum, ncm, uim } from '#registry';
import type { DragEventData } from '#ui/framework/DragManager';
import { UIBase } from '#ui/framework/UIBase';
import { boxOf } from '#ui/framework/stage';
import { FROM_KEY, Shortcutkey } from '../keys/Shortcutkey';
import { placeOffers } from '../offers/OfferPop';

const DROPPED = 13;
const ROW = 58;
const TOP = 165;
const BOTTOM_BAR = 150;
const FROM_SKILLS = 20;
const FROM_BAG = [1, 33];

const NUMBERS = ['1', '2', '3', '4', '5', '6', '7'];
const KEYS = [...NUMBERS, ...NUMBERS.map((number) => `F${number}`)];

/** The keys of the keyboard with what they cast and use, in two columns at the right edge. */
export class HomeUIRightCtrl extends skinned(UIBase, 'HomeUIRightCtrlSkin') {
  readonly KeyArr = KEYS.map((key) => new Shortcutkey(key));

  protected override myCreated(): void {
    this.KeyArr.forEach((cell, i) => {
      const column = i < NUMBERS.length ? this.skillbox : this.skillbox0;
      column.addChild(cell).position.set(1, ROW * (i % NUMBERS.length));
    });
    this.addAutoEventListener(() => this.toggleColumn(), this.btn_cskill);
    GameEventCenter.Instance.addListener(DROPPED, this);
  }

  /** The key of the latest skill, wherever the player keeps his potions: a guide points at it. */
  get latestSkill(): Shortcutkey | undefined {
    return this.KeyArr.findLast(({ skillId, parent }, i) => i > 0 && skillId > 0 && parent?.parent?.visible);
  }

  rollon(): void {}

  override refr(): void {
    this.bindSubject(gd.player, gd.shortcuts, gd.setting, gd.bag);
    this.updatekeys();
    this.showColumn();
    mum.resiger(this);
  }

  override update(id: number, data?: unknown): void {
    if (id === Notif.SHORTCUTS) this.updatekeys();
    else if (id === Notif.BAG) for (const cell of this.KeyArr) cell.countItems();
    else if (id === Notif.SETTINGS) {
      this.showColumn();
      this.updatekeys();
    } else if (id === Notif.SHORTCUT_USED) this.cool((data as { param: number }).param);
  }

  updatekeys(): void {
    this.KeyArr.forEach((cell, i) => {
      const shortcut = gd.shortcuts.handyKeys[i];
      if (shortcut) cell.setInfo(shortcut);
      cell.visible = shortcut?.type === ShortcutType.ITEM || isOn(Setting.SKILL_KEYS);
    });
  }

  /** A skill or an item was used: its own key cools down, and the others wait with it. */
  private cool(used: number): void {
    for (const cell of this.KeyArr) {
      if (cell.mdata?.param === used) cell.startOwnCD();
      else cell.startShareCD();
    }
  }

  private showColumn(): void {
    const shown = isOn(Setting.SECOND_KEYS);
    this.grp_skill0.visible = shown;
    this.btn_cskill.icon = shown ? 'btn_btn_2' : 'btn_btn_1';
    this.btn_cskill.x = shown ? -20 : 38;
    placeOffers();
  }

  private toggleColumn(): void {
    const { state = false, value = 0, value2 = 0 } = gd.setting.settingDic[Setting.SECOND_KEYS] ?? {};
    RoleModel.ins().send23(Setting.SECOND_KEYS, !state, null, value, value2);
  }

  /** Something was dropped: on a key it goes there, and the key that had it takes what lay there; dropped elsewhere it leaves its key. */
  override centerEventHandler(id: number, data?: unknown): void {
    super.centerEventHandler(id, data);
    if (id !== DROPPED || !this.inView) return;
    const { from, stopP, targetData, path } = data as DragEventData;
    const isOnWindow = path.includes(uim.layers.popLayer);
    const target = this.KeyArr.find(
      (cell) =>
        !isOnWindow &&
        (cell.parent !== this.skillbox0 || this.grp_skill0.visible) &&
        boxOf(cell).contains(stopP.x, stopP.y),
    );
    const isItem = FROM_BAG.includes(from);
    if (!isItem && from !== FROM_SKILLS && from !== FROM_KEY) return;
    const { index, type = ShortcutType.EMPTY, param = 0 } = target?.mdata ?? {};
    const kind = isItem ? ShortcutType.ITEM : targetData.type;
    const left = from === FROM_KEY ? targetData.index : target && this.keyOf(kind, targetData.id);
    if (index !== undefined) gd.shortcuts.put(index, kind, targetData.id);
    if (left === undefined) this.move(type, param);
    else if (left !== index) gd.shortcuts.put(left, type, param);
  }

  /** What was pushed off its key goes to a free one that shows, or the player hears that there is none. */
  private move(type: number, param: number): void {
    if (!param) return;
    const free = this.KeyArr.find(({ isBlank, parent }) => isBlank && parent?.parent?.visible);
    if (free?.mdata) return gd.shortcuts.put(free.mdata.index, type, param);
    const name = type === ShortcutType.ITEM ? nameOf(param) : cm.skill[param]?.name;
    ncm.show(`${name ?? ''}从快捷键上取下了`);
  }

  private keyOf(type: number, param: number): number | undefined {
    return this.KeyArr.find(({ mdata }) => mdata?.type === type && mdata.param === param)?.mdata?.index;
  }

  /** Between the map and the bottom bar; on low stages the keys are smaller. */
  override onResize(width: number, height: number): void {
    const scale = Math.min(1, (height - TOP - BOTTOM_BAR) / this.height);
    this.scale.set(scale);
    this.position.set(width - this.width * scale, TOP);
    mum.ressize();
  }
}
