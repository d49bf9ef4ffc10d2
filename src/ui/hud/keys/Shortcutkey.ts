import { ItemKind } from '#data/bag/BagData';
import { ShortcutType } from '#data/player/ShortcutsData';
import { shortNumber } from '#logic/html/shortNumber';
import { kindOf } from '#logic/items';
import type { Label } from '#platform/ui/Label';
import { onTap, onTouch, Touch } from '#platform/ui/touch';
import { effects, gd, TipsManager, uim } from '#registry';
import { DragManager } from '#ui/framework/DragManager';
import { itemPicture, skillIcon } from '#ui/framework/pictures';
import { tipOn } from '#ui/framework/tipOn';
import { KeyCell, type Shortcut } from './KeyCell';

/** What a drag from a key is marked with. */
export const FROM_KEY = 5;
const SKILL_TIP = 2;
const ITEM_TIP = 1;

/** A key of the keyboard on the desktop's main screen, with what it casts or uses. */
export class Shortcutkey extends KeyCell {
  declare readonly txt_key: Label;
  declare readonly txt_count: Label;
  private stopTip = (): void => {};

  constructor(key: string) {
    super('ShortcutkeySkin', false);
    this.txt_key.text = key;
    onTap(this, () => !DragManager.instance._touchStatus && this.press());
    onTouch(this, Touch.Down, (event) => event.button === 0 && this.startDrag());
  }

  /** What is dropped here comes under a pointer that already reads of what lay here. */
  override setInfo(shortcut: Shortcut): void {
    const { type, param } = this.mdata ?? {};
    super.setInfo(shortcut);
    if (type === shortcut.type && param === shortcut.param) return;
    this.stopTip();
    this.stopTip = tipOn(this, ({ xx, yy, x }) => this.explain(xx, yy, x));
    this.countItems();
  }

  /** How many of an item are left: a key keeps it when none is. */
  countItems(): void {
    const { type, param = 0 } = this.mdata ?? {};
    const isCounted = type === ShortcutType.ITEM && kindOf(param) !== ItemKind.EQUIPMENT;
    this.txt_count.text = isCounted ? shortNumber(gd.bag.getCount(param)) : '';
  }

  /** Also for the key itself. */
  press(): void {
    if (!this.mdata?.param) return;
    gd.shortcuts.usehandyKey(this.mdata.index);
    const { tipLayer } = uim.layers;
    const { x, y } = tipLayer.toLocal(this.img_icon.toGlobal({ x: 0, y: 0 }));
    effects.playOnce('resource/assets/eff/gameui/h5ShortCut_eff2', tipLayer, { x: x - 20, y: y - 20 });
  }

  private startDrag(): void {
    const { type = 0, param = 0, index = 0 } = this.mdata ?? {};
    if (!param) return;
    const icon = type === ShortcutType.SKILL ? skillIcon(param) : itemPicture(param);
    DragManager.instance.on(this, { type, id: param, index }, FROM_KEY, icon);
  }

  private explain(xx: number, yy: number, x: number): void {
    const { type, param } = this.mdata ?? {};
    if (!param) return;
    if (type === ShortcutType.SKILL) TipsManager.Instance.showTips(SKILL_TIP, param, 3, x, yy);
    else TipsManager.Instance.showTips(ITEM_TIP, { itemId: param, xx, yy }, 3, x);
  }
}
