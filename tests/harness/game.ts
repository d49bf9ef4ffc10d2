/** A game without browser and server: real windows on a real display tree, fed with messages, tapped, read. */
import { Capability } from '#logic/Capability';
import { connectTexts } from '#logic/text/kitTexts';
import type { ModelClass } from '#net/defineModel';
import * as groups from '#net/models/index';
import { NetManager } from '#net/NetManager';
import { ByteReader } from '#platform/ByteReader';
import { ByteWriter } from '#platform/ByteWriter';
import { clock } from '#platform/services/Clock';
import { GameEventCenter } from '#platform/services/GameEventCenter';
import { gd, install, type WindowArgs } from '#registry';
import { MainLayer } from '#shell/MainLayer';
import { dialogTable } from '#ui/features/npc/dialogTable';
import { NpcDialogManager } from '#ui/features/npc/NpcDialogManager';
import { AlertDialog } from '#ui/framework/alerts/AlertDialog';
import { AlertDlgManager } from '#ui/framework/alerts/AlertDlgManager';
import { NoticeManager } from '#ui/framework/NoticeManager';
import { screenEffects } from '#ui/framework/previews/screenEffects';
import { SSMouseManger } from '#ui/framework/scrolling/SSMouseManger';
import { TipsManager, tipKinds } from '#ui/framework/tips/TipsManager';
import type { UIBase } from '#ui/framework/UIBase';
import { UIManager } from '#ui/framework/UIManager';
import type { WindowTable } from '#ui/framework/windowLines';
import { features } from '#ui/features';
import { ChatAnnounce } from '#ui/units/people/ChatAnnounce';
import { advice } from '#ui/hud/advice';
import { sidePanels } from '#ui/hud/right/sidePanels';
import { useDownloads } from './downloads';
import { TestHero } from './hero';
import { type Place, TestStage } from './stage';
import { useTheme } from './theme';
import { allWindows } from './windows';

const ALERTS = 2001;
const HEARTBEAT = 1009;

export interface GameOptions {
  /** Rows by table; only the columns that matter. */
  tables?: object;
  /** Fields of data objects, by their names in `gd`: `{ player: { level: 80 } }`. */
  data?: Record<string, object>;
  /** The touch layout. */
  mobile?: boolean;
  width?: number;
  height?: number;
  /** Windows besides those of the window table. */
  windows?: WindowTable;
}

type Models = Readonly<Record<number, ModelClass<object, object>>>;
const models: Models = Object.fromEntries(Object.values(groups).map((model) => [model.group, model]));

class Game {
  /** Milliseconds after which a request without another answer counts as refused. */
  delay = 3000;
  /** Heartbeats that the server has not answered yet. */
  private owed = 0;
  private readonly out: unknown[][] = [];

  constructor(
    readonly stage: TestStage,
    readonly uim: UIManager,
    readonly data: TestHero,
    private readonly models: Models,
  ) {
    NetManager.Instance.sendMessage = (id, body) => {
      if (id === HEARTBEAT) return this.owe();
      const request = this.models[Math.floor(id / 1000)]?.requestCodec(id % 1000);
      this.out.push([id, ...Object.values((request?.read(new ByteReader(body)) ?? {}) as object)]);
    };
  }

  /** Opens a window; its class tells what is on it: `game.open<MailPop>(610)`. */
  open<W extends UIBase>(id: number, data?: WindowArgs | null): W {
    const window = this.uim.show(id, data);
    if (!window) throw new Error(`window ${id} did not open: ${this.data.notices.at(-1) ?? 'closed'}`);
    this.stage.settle();
    return window as W;
  }

  tap(place: Place): void {
    this.stage.tap(place);
    this.stage.settle();
  }

  private get alert(): AlertDialog | undefined {
    return this.uim.layer(ALERTS).children.findLast((view) => view instanceof AlertDialog);
  }

  /** What the open alert asks; nothing without one. */
  get question(): string | undefined {
    return this.alert?.txt_text.text;
  }

  /** Agrees to what the open alert asks. */
  agree(): void {
    if (!this.alert) throw new Error('no alert is open');
    this.tap(this.alert.btn_agree);
  }

  /** Brings a message as the server would send it. */
  receive(id: number, payload?: unknown): void {
    const model = this.models[Math.floor(id / 1000)];
    const body = new ByteWriter();
    model?.replyCodec(id % 1000)?.write(body, payload);
    const ins = model?.ins() as unknown as { dealBufferMessage(id: number, body: Uint8Array): void };
    ins.dealBufferMessage(id, body.bytes);
    clock.after(0, () => this.beat());
    this.stage.settle();
  }

  private owe(): void {
    this.owed++;
    clock.after(this.delay, () => this.beat());
  }

  /** The server has taken all that went out. */
  private beat(): void {
    const { servertime } = gd.serv;
    for (; this.owed > 0; this.owed--) gd.serv.sync(servertime + clock.now);
    gd.serv.servertime = servertime;
  }

  /** The requests that went out since the last call: their ids and values. */
  sent(): unknown[][] {
    return this.out.splice(0);
  }

  resize(width: number, height: number): void {
    const size = { stageWidth: width, stageHeight: height, displayWidth: width, displayHeight: height };
    this.stage.root.resize(size);
    this.uim.layers.setSize(width, height);
    GameEventCenter.Instance.dispatcher(1, { w: width, h: height });
    this.stage.settle();
  }

  /** Closes what a player could close: windows, questions, talks and tooltips. */
  closeAll(): void {
    NpcDialogManager.Instance.closeTip();
    TipsManager.Instance.closeTip();
    AlertDlgManager.Instance.destroy();
    while (this.uim.closeTopmost());
    this.uim.endClosed();
  }

  end(): void {
    NpcDialogManager.Instance.closeTip();
    TipsManager.Instance.closeTip();
    AlertDlgManager.Instance.destroy();
    clock.clear();
    this.stage.destroy();
  }
}

export type { Game };

/** Starts a game with some rows and data: `const game = await startGame({ tables: { chongWu } })`. */
export async function startGame(options: GameOptions = {}): Promise<Game> {
  const { tables, data = {}, mobile = false, width = 1280, height = 720, windows } = options;
  const stage = await TestStage.create(width, height);
  useTheme();
  useDownloads();
  connectTexts();
  Capability.mobileUI = mobile;
  const hero = new TestHero(tables);
  const objects = gd as unknown as Record<string, object | undefined>;
  for (const [name, fields] of Object.entries(data))
    objects[name] = Object.assign(objects[name] ?? {}, fields);
  const layers = stage.add(new MainLayer());
  layers.setSize(width, height);
  const uim = new UIManager(layers, { ...allWindows, ...windows });
  Object.assign(sidePanels, features.panels);
  Object.assign(dialogTable, features.dialogs);
  Object.assign(tipKinds, features.tips);
  Object.assign(advice, features.advice);
  const ncm = new NoticeManager();
  const { err } = ncm;
  ncm.err = (text, colour) => {
    hero.notices.push(text);
    err.call(ncm, text, colour);
  };
  install({
    uim,
    mum: new SSMouseManger(),
    ncm,
    AlertDialog,
    TipsManager,
    ChatAnnounce,
    NpcDialogManager,
    effects: screenEffects,
  });
  return new Game(stage, uim, hero, models);
}
