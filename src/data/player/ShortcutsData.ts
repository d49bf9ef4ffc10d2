import { kindOf } from '#logic/items';
import { checkLinkOpen } from '#logic/links';
import { present } from '#logic/lists';
import { RolePopRadio } from '#logic/states';
import type { Reply } from '#net/defineModel';
import { RoleModel } from '#net/models/RoleModel';
import { clock } from '#platform/services/Clock';
import { cm, emIns, gd } from '#registry';
import { ItemKind } from '../bag/BagData';
import { DataBase } from '../DataBase';
import { Notif } from '../Notif';
import type { Setting } from './settingEffects';

type Shortcut = Reply<typeof RoleModel, 33>;

export const ShortcutType = { EMPTY: 0, SKILL: 1, ITEM: 2 } as const;

const DESKTOP_KEYS = 14;
const MOBILE_KEYS = 10;
const FIRST_MOBILE_KEY = 20;

const empty = (index: number): Shortcut => ({ index, type: ShortcutType.EMPTY, param: 0 });

/** Skills and items on the hero's keys. */
export class ShortcutsData extends DataBase {
  readonly mSkillHandCount = MOBILE_KEYS;
  readonly mSkillHandKeyStartIndex = FIRST_MOBILE_KEY;
  handyKeys = Array.from({ length: DESKTOP_KEYS }, (_, i) => empty(i));
  mSkillHandDic = Object.fromEntries(
    Array.from({ length: MOBILE_KEYS }, (_, i) => [FIRST_MOBILE_KEY + i, empty(FIRST_MOBILE_KEY + i)]),
  );
  /** The mobile bar has not built its ring yet. */
  isfirstHandyKey = true;
  /** The key of an item, by its id. */
  itemKeys: Record<number, number | undefined> = {};

  /** The windows that a key can be bound to. */
  readonly customShortCutkeyUItypes = ['501#0', `501#${RolePopRadio.jn}`, '541#0', '579#0'];
  private readonly windowKeys: Record<string, number> = {};

  sethandyKeys(shortcuts: Reply<typeof RoleModel, 7>): void {
    for (const shortcut of present(shortcuts)) this.take(shortcut);
    this.sendNotif(Notif.SHORTCUTS);
  }

  changeHandyKey(shortcut: Shortcut): void {
    this.take(shortcut);
    this.sendNotif(Notif.SHORTCUTS);
  }

  /** Puts something on a key. The player may move it on before the server has answered. */
  put(index: number, type: number, param: number): void {
    RoleModel.ins().send31(index, type, param);
    this.changeHandyKey({ index, type, param });
  }

  private take(shortcut: Shortcut): void {
    const { index } = shortcut;
    if (index >= FIRST_MOBILE_KEY) this.mSkillHandDic[index] = shortcut;
    else if (index < DESKTOP_KEYS) this.handyKeys[index] = shortcut;
    const items = [...this.handyKeys, ...Object.values(this.mSkillHandDic)].filter(
      ({ type }) => type === ShortcutType.ITEM,
    );
    this.itemKeys = Object.fromEntries(items.map((item) => [item.param, item.index]));
  }

  /** Casts the skill of a key, uses its item or wears its piece. */
  usehandyKey(index: number): void {
    const { type, param } = this.mSkillHandDic[index] ?? this.handyKeys[index] ?? empty(index);
    if (type === ShortcutType.SKILL) emIns.firstPlayer?._entityAI?.WaiuseSkill(param);
    if (type !== ShortcutType.ITEM || (gd.using.itemCDs[param] ?? 0) > clock.now) return;
    const lid = gd.bag.getLidFromItemId(param);
    if (!lid) gd.using.showLack(param);
    else if (kindOf(param) === ItemKind.EQUIPMENT) gd.using.wearEquip(cm.item[param], lid);
    else gd.using.sendReqUseItem(1, param, 0, lid);
  }

  /** Settings 1227 and 1229 hold the key codes of two windows each. */
  setCustomShortCutkey({ key, value, value2 }: Setting): void {
    const first = key === 1227 ? 0 : 2;
    this.windowKeys[this.customShortCutkeyUItypes[first] ?? ''] = value;
    this.windowKeys[this.customShortCutkeyUItypes[first + 1] ?? ''] = value2;
  }

  /** Opens the window that a key is bound to; says whether there is one. */
  checkCustomShortCutKey(keyCode: number): boolean {
    const link = this.customShortCutkeyUItypes.find((type) => this.windowKeys[type] === keyCode);
    if (!link || keyCode <= 0) return false;
    checkLinkOpen(link);
    return true;
  }
}
