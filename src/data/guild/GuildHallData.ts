/*
 * Stores what the server reports about the guild's shared activities and tells listeners after
 * each change. The updating methods end in `keep`, which sets one field and sends `CHANGED`; a
 * second field that belongs to the same change is set before it, so one notice covers both. Lists
 * of key and value become records by key, and full reports replace a record, while single changes
 * build a new one from the old.
 */
import { keyOf } from '#logic/keys';
import { byKey, present } from '#logic/lists';
import type { Long } from '#platform/Long';
import { DataBase } from '../DataBase';
import { CHANGED, type Guild } from './guildNews';

type Entries = Guild<28>;
/**
 * Items can be null in the reply; the stored ones cannot.
 */
type StoredItem = NonNullable<Guild<62>[number]>;
type Stored = Record<string, StoredItem>;

const STORAGE_GONE = 3;

/** What the guild has and does together: warehouse, bosses, challenges, totems, skills, quiz. */
export class GuildHallData extends DataBase {
  unionActiveInfo: Guild<21>['unionActiveInfo'] = [];
  activePoint = 0;
  nextChallengetId = 0;
  firstRewardId = 0;
  challengeDic: Record<number, number> = {};
  challengeRank: Guild<33> = [];
  tutengDic: Record<number, number> = {};
  unionBossDic: Record<number, number> = {};
  /** The bosses that were called, by monster. */
  unionBosslidDic: Record<number, Long> = {};
  unionSkillDic: Record<number, number> = {};
  unionOwnMapInfo: Record<number, number> = {};
  /** By the text of their ids. */
  storageItems: Stored = {};
  storageLog: Guild<70> = [];

  // The guild's quiz.
  openDati = false;
  datiEnd = false;
  datiInfo?: Guild<111>;
  datiRank: Guild<114> = [];
  datiFood = 0;

  /**
   * The field is set before the notice, so listeners that read it see the new value. The notice is
   * the same for all fields and does not say which one changed.
   */
  override keep<K extends keyof this>(field: K, value: this[K]): void {
    this[field] = value;
    this.sendNotif(CHANGED);
  }

  changeUnionActiveInfo({ activePoint, unionActiveInfo }: Guild<21>): void {
    // Set directly and first; going through `keep` as well would send a second notice while the
    // list is still the old one.
    this.activePoint = activePoint;
    this.keep('unionActiveInfo', unionActiveInfo);
  }

  /**
   * These are arrow fields, so they keep their `this` when handed over as plain functions. Those
   * that take entries replace the whole record: a key absent from the new list is gone afterwards.
   */
  changeUnionBossList = (bosses: Entries): void => this.keep('unionBossDic', byKey(bosses));
  updateUnionBossInfo = (bosses: Entries): void => this.keep('unionBossDic', byKey(bosses));
  changeUnionChallenget = (challenges: Entries): void => this.keep('challengeDic', byKey(challenges));
  changeUnionChallengetRank = (ranking: Guild<33>): void => this.keep('challengeRank', ranking);
  setFirstRewardId = (id: number): void => this.keep('firstRewardId', id);
  setTutengInfo = (totems: Entries): void => this.keep('tutengDic', byKey(totems));
  setUnionSkillInfo = (skills: Entries): void => this.keep('unionSkillDic', byKey(skills));
  setUnionOwnMapInfo = (map: Entries): void => this.keep('unionOwnMapInfo', byKey(map));

  changeTutengInfo({ key, value }: Guild<55>): void {
    // Copies the record with one key replaced: { 1: 2, 2: 5 } with key 2 and value 6 becomes { 1:
    // 2, 2: 6 }. A new key is added.
    this.keep('tutengDic', { ...this.tutengDic, [key]: value });
  }

  updateUnionSkillInfo({ key, value }: Guild<79>): void {
    this.keep('unionSkillDic', { ...this.unionSkillDic, [key]: value });
  }

  zhaoHuanUnionBoss({ monsterId, lid }: Guild<76>): void {
    // Calling the same monster again overwrites its earlier id.
    this.keep('unionBosslidDic', { ...this.unionBosslidDic, [monsterId]: lid });
  }

  setStorage(items: Guild<62>): void {
    this.keep('storageItems', byLid(items));
  }

  /** `kind`: 1 items that came, 2 that changed, 3 that are gone. */
  updateStorage(kind: number, items: Guild<64>): void {
    const changed = byLid(items);
    // Named items are first taken out whatever the kind, then put back unless they are gone. With
    // A and B stored, kind 2 with B and C leaves A, the new B and C; kind 3 with B leaves only A.
    // Kinds 1 and 2 act alike.
    const others = Object.entries(this.storageItems).filter(([lid]) => !changed[lid]);
    const gone = kind === STORAGE_GONE;
    this.keep('storageItems', { ...Object.fromEntries(others), ...(gone ? {} : changed) });
  }

  setStorageLog = (log: Guild<70>): void => this.keep('storageLog', log);

  updateDaTiInfo = (question: Guild<111>): void => this.keep('datiInfo', question);
  updateDaTiRank = (ranking: Guild<114>): void => this.keep('datiRank', ranking);
  updateDatiFood = (food: number): void => this.keep('datiFood', food);

  isOpenDaTi(isOpen: boolean): void {
    // Must run before `openDati` is overwritten, since it compares the old state with the new. It
    // is true only on the step from open to closed; a repeated close sets it back to false.
    this.datiEnd = this.openDati && !isOpen;
    this.keep('openDati', isOpen);
  }
}

/**
 * Ids are `Long` objects, which cannot serve as record keys by value, so their text is used. Null
 * items are dropped, and of two with the same id the later one stays.
 */
const byLid = (items: Guild<62>): Stored =>
  Object.fromEntries(present(items).map((item) => [keyOf(item.lid), item]));
