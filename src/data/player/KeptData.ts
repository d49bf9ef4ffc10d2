import { present } from '#logic/lists';
import { fields } from '#logic/text/joined';
import type { Reply } from '#net/defineModel';
import { RoleModel } from '#net/models/RoleModel';
import { gd } from '#registry';
import { DataBase } from '../DataBase';
import { Notif } from '../Notif';

type Texts = Reply<typeof RoleModel, 84>;
type StoredText = NonNullable<Texts[number]>;

const RECYCLE_TICKS = 200;
/** The text that holds the choices of the panels, and those that it starts with. */
const SELECTIONS = 2;
const SELECTION_FLAGS = [1, 2, 3, 4, 11, 12, 13, 15];

/** Texts and ticks that the server keeps for the client. */
export class KeptData extends DataBase {
  /** The recycle check boxes of holy gear, one a grade. */
  tickArr = Array<boolean>(6).fill(false);
  private stored: Reply<typeof RoleModel, 79> = [];
  private texts: StoredText[] = [];
  private extendedTexts?: StoredText[];

  setClientSet(list: Reply<typeof RoleModel, 79>): void {
    this.stored = list;
    gd.angler.updateAnglerChange();
  }

  /** A stored number; -1 without one. */
  getClientSet(key: number): number {
    return present(this.stored).find((entry) => entry.key === key)?.value ?? -1;
  }

  setClientStringDatas(texts: Texts): void {
    this.texts = present(texts);
    const ticks = fields(this.getClientStringData(RECYCLE_TICKS)?.value);
    this.tickArr = this.tickArr.map((_, grade) => ticks[grade] === '1');
    this.sendNotif(Notif.STORED_TEXTS);
  }

  getClientStringData(key: number): StoredText | undefined {
    return this.texts.find((text) => text.key === key);
  }

  setClientStringDatasExt(texts: Texts): void {
    this.extendedTexts = present(texts);
    this.sendNotif(785);
  }

  /** An extended text; "" when there is none, "-1" before they have come. */
  getClientStringDataExt(key: number): StoredText | '' | '-1' {
    if (!this.extendedTexts) return '-1';
    return this.extendedTexts.find((text) => text.key === key) ?? '';
  }

  setClientStringDataExt(key: number, value: string): void {
    if (key) RoleModel.ins().send87(key, value);
  }

  /** A field of a text that holds a record; false without the text. */
  getSelectValue(key: number, field: number | string): unknown {
    return this.recordOf(key)?.[field] ?? false;
  }

  setSelectValue(key: number, field: number | string, value: unknown): void {
    const record = this.recordOf(key);
    if (record) this.store(key, { ...record, [field]: value });
  }

  /** Stores the panels' first choices, unless some are stored. */
  initSelected(): void {
    if (this.getClientStringData(SELECTIONS)) return;
    this.store(SELECTIONS, Object.fromEntries(SELECTION_FLAGS.map((flag) => [flag, false])));
  }

  private store(key: number, record: object): void {
    const value = JSON.stringify(record);
    const text = this.getClientStringData(key);
    // Kept at once, so that a second change in a row doesn't undo the first.
    if (text) text.value = value;
    RoleModel.ins().send82(key, value);
  }

  private recordOf(key: number): Record<string, unknown> | undefined {
    const text = this.getClientStringData(key)?.value;
    if (!text) return undefined;
    try {
      const record: unknown = JSON.parse(text);
      return typeof record === 'object' && record !== null ? (record as Record<string, unknown>) : undefined;
    } catch {
      console.warn(`The stored text ${key} is no record: ${text}`);
      return undefined;
    }
  }
}
