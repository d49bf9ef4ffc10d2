import type { Container } from 'pixi.js';
import type { ConfigManager } from './config/ConfigManager';
import type { RowOf } from './config/tables';
import type { DataObjects } from './data/dataTable';
import type { Long } from './platform/Long';
import type { EntityManager } from './scene/EntityManager';

/**
 * The program-wide objects by their short names. They are filled at start and asked when code runs, never while
 * a module is being imported; this file imports types only, so anything may import it without a cycle.
 */

/** The game-data objects: made afresh at every login. */
export const gd = {} as DataObjects;

/** The configuration tables. */
export let cm = {} as ConfigManager;

/** What a window is opened with. */
export interface WindowArgs {
  data: unknown;
  args: unknown[];
}

/** Opens and closes windows by their id. */
export interface WindowManager {
  /** Null when the window may not open now. */
  show(id: number, data?: WindowArgs | null, check?: boolean): object | null;
  hide(id: number): void;
  showOrHide(id: number, data?: WindowArgs | null): void;
  /** The window while it is shown, else null. */
  getUI(id: number): object | null;
}

export interface NoticeLine {
  txt: string;
  color?: number;
}

/** Short notices on the screen. */
export interface Notices {
  err(text: string, colour?: number): void;
  /** A countdown to a server second, until it ends or the map changes. */
  showBiqiTime(endSeconds: number): void;
  show(message: string | NoticeLine | readonly (string | NoticeLine)[], colour?: number): void;
}

/** Runs `func` on `receiver` with the player's answer. */
export interface AnswerCallback {
  run(answer: number): void;
}

/** Questions to the player. */
export interface Alerts {
  readonly AGREE: number;
  readonly AGREE_SELECT: number;
  readonly CANCEL: number;
  readonly CANCEL_SELECT: number;
  readonly CLOSE: number;
  readonly CLOSE_SELECT: number;
  showAlert(
    text: string,
    title: string,
    buttons: readonly string[],
    callback?: AnswerCallback | null,
    showClose?: boolean,
    modal?: boolean,
    showSelect?: boolean,
    selectText?: string,
  ): object;
  /** `args` fill the text; the options are those of `showAlert`. */
  showAlertById(id: number, callback?: AnswerCallback | null, args?: unknown, ...options: unknown[]): object;
}

export interface Tooltips {
  Instance: {
    /** Kind 0 text, 1 item, 2 skill, 4 equipment. */
    showTips(kind: number, data: unknown, from?: number, x?: number, y?: number, slot?: number): void;
    closeTip(): void;
  };
}

/** The host that the client runs in. */
export interface Host {
  Instance: {
    openWindowsUrl(first: unknown, second: unknown, third: unknown): void;
    buyGoods(rechargeId: number): void;
    dataReport(report: object): void;
  };
}

/** Plays effects once, over windows and world. */
export interface ScreenEffects {
  /**
   * By the path of a clip or the id of a row of `effect`. `where` is a container, or a window id for the layer that
   * such a window stands on.
   */
  playOnce(effect: string | number, where: Container | number, place: EffectPlace): void;
}

export interface EffectPlace {
  x: number;
  y: number;
  /** From the middle of the stage. */
  centred?: boolean;
  scale?: number;
}

/** When activities run. */
export interface ActivityTimes {
  checkActivityState(activity: RowOf<'activitys'>, remind?: boolean): boolean;
}

/** Icons that fly from the world into the bag. */
export interface FlyingItems {
  Instance: {
    /** From a point of the stage: an item's icon, or an effect in its place. */
    add3(flight: { icon?: string; iconEff?: number; x: number; y: number }): void;
    update(time: object): void;
  };
}

/** The dialogs of NPCs, by kind. */
export interface NpcDialogs {
  Instance: {
    showTips(kind: number, data: unknown, from: unknown, dataEx: { npcLid: Long }): void;
    closeTip(): void;
  };
}

/** A pop-up that offers to use or wear what has just come. Hidden, it waits for its turn. */
export interface OfferView {
  /** `data` is the item's record. */
  readonly opd: WindowArgs;
  visible: boolean;
  /** Closes it for good. */
  preDis(): void;
}

export interface UseOffers {
  showNotice(item: object, amount: number): OfferView;
}

export interface WearOffers {
  showNotice(item: object, row: RowOf<'item'>, gain?: number, owner?: Long): OfferView | null;
}

/** The objects of rooms above this one. `install` hands them over at start; tests hand over their own. */
export interface Installed {
  emIns: EntityManager;
  ItemEffects: FlyingItems;
  NpcDialogManager: NpcDialogs;
  cm: ConfigManager;
  uim: WindowManager;
  ncm: Notices;
  AlertDialog: Alerts;
  TipsManager: Tooltips;
  ActivityTimeUtil: ActivityTimes;
  PlatformManager: Host;
  effects: ScreenEffects;
  NoticeUseItemView: UseOffers;
  NoticeWearEquipView: WearOffers;
}

/** The entities of the current map. */
export let emIns: EntityManager;
export let ItemEffects: FlyingItems | undefined;
export let NpcDialogManager: NpcDialogs | undefined;
export let uim: WindowManager;
export let ncm: Notices;
export let AlertDialog: Alerts;
export let TipsManager: Tooltips;
export let ActivityTimeUtil: ActivityTimes;
export let PlatformManager: Host;
export let effects: ScreenEffects;
export let NoticeUseItemView: UseOffers | undefined;
export let NoticeWearEquipView: WearOffers | undefined;

export function install(objects: Partial<Installed>): void {
  ({
    emIns = emIns,
    ItemEffects = ItemEffects,
    NpcDialogManager = NpcDialogManager,
    cm = cm,
    uim = uim,
    ncm = ncm,
    AlertDialog = AlertDialog,
    TipsManager = TipsManager,
    ActivityTimeUtil = ActivityTimeUtil,
    PlatformManager = PlatformManager,
    effects = effects,
    NoticeUseItemView = NoticeUseItemView,
    NoticeWearEquipView = NoticeWearEquipView,
  } = objects);
}
