import type { Container } from 'pixi.js';
import type { ConfigManager } from './config/ConfigManager';
import type { RowOf } from './config/tables';
import type { DataObjects } from './data/dataTable';
import type { ActivityRemindManager as ActivityReminder } from './logic/activities/ActivityRemindManager';
import type { ActivityTimeUtil as ActivityTimes } from './logic/activities/ActivityTimeUtil';
import type { Long } from './platform/Long';
import type { EntityManager } from './scene/EntityManager';
import type { AlertDialog as AlertDialogClass } from './ui/framework/alerts/AlertDialog';
import type { NoticeManager } from './ui/framework/NoticeManager';
import type { SSMouseManger } from './ui/framework/scrolling/SSMouseManger';
import type { TipsManager as TipsManagerClass } from './ui/framework/tips/TipsManager';
import type { UIManager } from './ui/framework/UIManager';

/**
 * The program-wide objects by their short names. They are filled at start and asked when code runs, never while
 * a module is being imported; this file imports types only, so anything may import it without a cycle.
 */

/** The game-data objects: made afresh at every login. */
export const gd = {} as DataObjects;

/** The configuration tables. */
export let cm = {} as ConfigManager;

/** What a window is opened with. */
export interface WindowArgs<D = unknown> {
  data: D | null;
  args: unknown[];
}

export interface NoticeLine {
  txt: string;
  color?: number;
}

/** Runs `func` on `receiver` with the player's answer. */
export interface AnswerCallback {
  run(answer: number): void;
}

/** The host that the client runs in. */
export interface Host {
  Instance: {
    openWindowsUrl(first: unknown, second: unknown, third: unknown): void;
    buyGoods(rechargeId: number): void;
    paySDK(productKey: string, first: unknown, second: unknown, orderId: string): void;
    dataReport(report: object): void;
    readonly offersCopiedText: boolean;
    appGetCopyText(callback: (status: number, copied: { text: string }) => void): void;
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
    showTips(kind: number, data: unknown, from: unknown, dataEx?: { npcLid: Long }): void;
    closeTip(): void;
    /** Somebody talks to the hero. */
    readonly isOpen: boolean;
    /** He shows his goods. */
    readonly isShop: boolean;
  };
}

/** A pop-up that offers to use or wear what has just come. Hidden, it waits for its turn. */
export interface OfferView {
  /** `data` is the item's record. */
  readonly opd: WindowArgs;
  visible: boolean;
  /** It shows before all others that wait. */
  comeFirst(): void;
  /** Closes it for good. */
  preDis(): void;
}

/** Shows new players what to tap next. */
export interface TutorialGuides {
  /** The running guide; 0 for none. */
  readonly nowType: number;
  /** Begins to listen to the tasks, which are new at every login. */
  init(): void;
  /** The list of tasks is there: the guide of the current one starts. */
  calc20AchiGuide(): void;
  active(guideId: number): void;
  cancelGuide(guideId: number): void;
  /** Stops it and forgets how far the player was. */
  resetGuide(guideId: number): void;
}

/** The arrows of the running guide. */
export interface GuideArrows {
  ins: { dispose(): void };
}

/** Links in marked-up texts: they open windows, walk to characters or show items at a point of the stage. */
export interface TextLinks {
  onLink(link: string, point?: { x: number; y: number }): void;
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
  ChatAnnounce: TextLinks;
  guim: TutorialGuides;
  ArrowsFactory: GuideArrows;
  NpcDialogManager: NpcDialogs;
  cm: ConfigManager;
  uim: UIManager;
  mum: SSMouseManger;
  ncm: NoticeManager;
  AlertDialog: typeof AlertDialogClass;
  TipsManager: { readonly Instance: TipsManagerClass };
  ActivityTimeUtil: typeof ActivityTimes;
  ActivityRemindManager: { readonly instance: ActivityReminder };
  PlatformManager: Host;
  effects: ScreenEffects;
  NoticeUseItemView: UseOffers;
  NoticeWearEquipView: WearOffers;
}

/** The entities of the current map. */
export let emIns: EntityManager;
export let ItemEffects: FlyingItems | undefined;
export let ChatAnnounce: TextLinks | undefined;
export let guim: TutorialGuides | undefined;
export let ArrowsFactory: GuideArrows | undefined;
export let NpcDialogManager: NpcDialogs | undefined;
export let uim: UIManager;
export let mum: SSMouseManger;
export let ncm: NoticeManager;
export let AlertDialog: typeof AlertDialogClass;
export let TipsManager: Installed['TipsManager'];
export let ActivityTimeUtil: typeof ActivityTimes;
export let ActivityRemindManager: Installed['ActivityRemindManager'] | undefined;
export let PlatformManager: Host;
export let effects: ScreenEffects;
export let NoticeUseItemView: UseOffers | undefined;
export let NoticeWearEquipView: WearOffers | undefined;

export function install(objects: Partial<Installed>): void {
  ({
    emIns = emIns,
    ItemEffects = ItemEffects,
    ChatAnnounce = ChatAnnounce,
    guim = guim,
    ArrowsFactory = ArrowsFactory,
    NpcDialogManager = NpcDialogManager,
    cm = cm,
    uim = uim,
    mum = mum,
    ncm = ncm,
    AlertDialog = AlertDialog,
    TipsManager = TipsManager,
    ActivityTimeUtil = ActivityTimeUtil,
    ActivityRemindManager = ActivityRemindManager,
    PlatformManager = PlatformManager,
    effects = effects,
    NoticeUseItemView = NoticeUseItemView,
    NoticeWearEquipView = NoticeWearEquipView,
  } = objects);
}
