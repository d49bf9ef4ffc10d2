import { ItemColumn } from '#config/rows/item';
import type { ItemRow } from '#logic/items/GridData';
import { checkLinkOpen2 } from '#logic/links';
import { byKey, present } from '#logic/lists';
import { losesByLeaving } from '#logic/maps/leaving';
import { onAgree } from '#logic/onAgree';
import { fields, numbers } from '#logic/text/joined';
import { secondsLeft, serverNow } from '#logic/time/server';
import type { Reply } from '#net/defineModel';
import type { BuffModel } from '#net/models/BuffModel';
import { RoleModel } from '#net/models/RoleModel';
import { clock } from '#platform/services/Clock';
import { AlertDialog, cm, emIns, uim } from '#registry';
import { DataBase } from '../DataBase';
import { Notif } from '../Notif';
import { checkTrialCards, trialCard, TrialCard } from './trialCards';

type Seconds = Record<number, number>;

const TICKET_WINDOW = 197;
/** The ticket items, and the key of each. */
const TICKET_ITEMS = 45801;
const TICKET_KEYS = 45802;
const REMIND_SPAN = 46015;

/** What the hero has for a time: cards, buffs, a pet. */
export class TimesData extends DataBase {
  /** The buffs that the top bar shows, by their id. */
  spBuff: Record<string, Reply<typeof BuffModel, 5>> = {};
  slBuff: Reply<typeof BuffModel, 8> | undefined;
  reviveBuffCd = -1;
  petOverTime = 0;
  yuekaInfo?: Reply<typeof RoleModel, 34>;
  ZZyuekaInfo?: Reply<typeof RoleModel, 36>;
  mapEndTime: Seconds = {};
  /** The end of a stay in a practice room. */
  timeStamp = 0;
  /** The last jump by a teleport stone. */
  transTime = 0;

  /** Hidden-map tickets that run, by their key; whether a second one asks first. */
  yincangdituquanOverTime: Seconds = {};
  useYincangdituTips = true;
  private cardTimes?: Seconds;
  private petEnd: (() => void) | undefined;

  updateYueka(card: Reply<typeof RoleModel, 34>): void {
    this.yuekaInfo = card;
  }

  updateZZYueka(card: Reply<typeof RoleModel, 36>): void {
    this.ZZyuekaInfo = card;
  }

  updatePetOverTime(second: number): void {
    this.petOverTime = second;
    this.petEnd?.();
    const left = second * 1000 - serverNow();
    const tell = () => this.sendNotif(Notif.COLLECTING_PET);
    this.petEnd = left > 0 ? clock.after(left, tell, this) : undefined;
    tell();
  }

  /** The pet that collects by itself is there. */
  autoPet(): boolean {
    return secondsLeft(this.petOverTime) > 0;
  }

  updateMapEndTime(ends: Reply<typeof RoleModel, 81>): void {
    this.mapEndTime = byKey(ends);
    this.sendNotif(786);
  }

  updateYincangdituquanOverTime(ends: Reply<typeof RoleModel, 73>): void {
    const running = present(ends)
      .filter(({ value }) => secondsLeft(value) > 0)
      .sort((a, b) => b.value - a.value);
    this.yincangdituquanOverTime = byKey(running);
    const [latest] = running;
    if (!latest) return uim.hide(TICKET_WINDOW);
    if (uim.getUI(TICKET_WINDOW)) return this.sendNotif(Notif.MAP_TICKET, latest.key);
    const enter = (key: number) => this.offerWay(this.ticketItem(key));
    const ended = () => RoleModel.ins().send72();
    uim.show(TICKET_WINDOW, { data: null, args: [enter, latest.value, latest.key, ended] });
  }

  /** A tap on a ticket asks first, once: it leads away from whatever the hero does. */
  private offerWay(ticket: ItemRow | undefined): void {
    if (!ticket) return;
    const go = (): void => void checkLinkOpen2(ticket[ItemColumn.link]);
    if (losesByLeaving()) return go();
    const question = `${ticket[ItemColumn.name2]}还有效，现在过去吗？`;
    AlertDialog.showAlert(question, '提示', ['取消', '确定'], onAgree(go));
  }

  /** The item of a hidden-map ticket. */
  ticketItem(key: number): ItemRow | undefined {
    const place = numbers(cm.global[TICKET_KEYS]?.value).indexOf(key);
    return cm.item[fields(cm.global[TICKET_ITEMS]?.value)[place] ?? 0];
  }

  /** When trial cards end and ran out; what ended while the player was away is told once. */
  updateRoleGameData(times: Reply<typeof RoleModel, 67>): void {
    const first = !this.cardTimes;
    this.cardTimes = byKey(times);
    if (first) checkTrialCards(serverNow() / 1000);
    this.sendNotif(Notif.TRIAL_CARDS);
  }

  getRoleGameDataByKey(key: number): number {
    return this.cardTimes?.[key] ?? -1;
  }

  /** Seconds for which the player is reminded of a trial card that has run out. */
  getTiYanKaRemindTime(): number {
    return Number(cm.global[REMIND_SPAN]?.value) || 600;
  }

  getPickTiYanKaCondition(): string {
    return trialCard(TrialCard.PICKUP).condition;
  }

  getRecycTiYanKaCondition(): string {
    return trialCard(TrialCard.RECYCLE).condition;
  }

  /** The hero recycles for good. */
  checkEnableForeverRecycBuff(): boolean {
    const { buffs } = trialCard(TrialCard.RECYCLE);
    return !!emIns?.firstPlayer?.playerObject?.foreverBuffer.some((buff) => buffs.includes(buff));
  }
}
