import { vi } from 'vitest';
import { ConfigManager } from '#config/ConfigManager';
import { controlTable } from '#control/controlTable';
import { laterControls } from '#control/laterControls';
import { dataTable } from '#data/dataTable';
import { laterTable } from '#data/laterTable';
import type { Reply } from '#net/defineModel';
import { ActivityTimeUtil } from '#logic/activities/ActivityTimeUtil';
import { tests } from '#logic/conditions/check';
import { laterTests } from '#logic/conditions/laterTests';
import { NetManager } from '#net/NetManager';
import { ByteReader } from '#platform/ByteReader';
import { ByteWriter } from '#platform/ByteWriter';
import { clock } from '#platform/services/Clock';
import { gd, type Installed, install } from '#registry';

interface AnyModel {
  readonly group: number;
  readonly replies: object;
  ins(): { dealBufferMessage(id: number, body: Uint8Array): void };
  replyCodec(n: number): { write(output: ByteWriter, value: never): void } | undefined;
  requestCodec(n: number): { read(input: ByteReader): unknown } | undefined;
}

/** Conditions for rows: "1" holds, "2" fails. */
export const HOLDS = '1';
export const FAILS = '2';
const conditions = {
  [HOLDS]: { id: 1, conditionType: 1, conditionParam: '1' },
  [FAILS]: { id: 2, conditionType: 1, conditionParam: '999', txt: '等级不足' },
};

const HEARTBEAT = 1009;
let listening = false;

/** The game's data as after a login: real objects and controls, with stand-ins for the player and the bag. */
const ADDED_TO = [
  'worn',
  'upgrades',
  'setting',
  'times',
  'kept',
  'shortcuts',
  'recycling',
  'crafting',
  'wearOffers',
  'using',
  'storage',
  'bagNews',
];

export class TestGameData {
  /** Items in the bag by id. */
  readonly held: Record<number, number> = {};
  /** Notices shown. */
  readonly notices: string[] = [];
  /** Ids of requests, in order. */
  readonly sent: number[] = [];
  protected readonly bodies: Uint8Array[] = [];

  /** Rows need only the columns that matter; `player` and `bag` add to the stand-ins. */
  constructor(tables: object = {}, { player = {}, bag = {}, ...others }: Record<string, object> = {}) {
    const err = (text: string) => void this.notices.push(text);
    install({
      cm: Object.assign(new ConfigManager(), { conditions, ...tables }),
      ncm: { err, errAtPointer: err, showDeed: err, show: () => {} },
      emIns: { firstPlayer: null, getAllPlayer: () => ({}), getAllNpc: () => ({}) },
      ActivityTimeUtil: { ...ActivityTimeUtil, checkActivityState: () => true },
    } as unknown as Partial<Installed>);
    for (const name of Object.keys(gd)) delete (gd as Record<string, unknown>)[name];
    // What a test says of the hero's gear and settings adds to them; all else that it gives stands in for the real thing.
    const made = (name: string, type: new () => object): object =>
      ADDED_TO.includes(name) ? Object.assign(new type(), others[name]) : new type();
    const objects = Object.entries({ ...dataTable, ...laterTable })
      // It would go on checking red dots behind its stand-in.
      .filter(([name]) => name !== 'angler')
      .map(([name, type]) => [name, made(name, type)]);
    for (const name of ADDED_TO) delete others[name];
    Object.assign(gd, Object.fromEntries(objects), {
      player: { level: 50, career: 1, attribute: {}, ...player },
      bag: { getCount: (id: number) => this.held[id] ?? 0, itemList: [], equipList: [], bagDic: {}, ...bag },
      angler: { sendNotif() {}, prepareCheck() {}, tell() {} },
      ...others,
    });
    // Controls look the data up at each message, so one set serves all tests.
    if (!listening) for (const control of [...controlTable, ...laterControls]) new control();
    Object.assign(tests, laterTests);
    listening = true;
    vi.spyOn(NetManager.Instance, 'sendMessage').mockImplementation((id, body) => {
      // Who asks whether the server has taken a request hears so at once; the clock's own beats are none of that.
      if (id === HEARTBEAT && !clock.isRunning) return gd.serv.stopHeartBeats();
      this.sent.push(id);
      this.bodies.push(body);
    });
  }

  /** Brings a message as the server would send it. */
  receive<M extends AnyModel, N extends keyof M['replies'] & number>(
    model: M,
    n: N,
    payload: Reply<M, N>,
  ): void {
    const body = new ByteWriter();
    model.replyCodec(n)?.write(body, payload as never);
    model.ins().dealBufferMessage(model.group * 1000 + n, body.bytes);
  }

  /** What the last request carried, by the names of its fields. */
  lastRequest(model: AnyModel): unknown {
    const body = this.bodies.at(-1) ?? new Uint8Array();
    return model.requestCodec((this.sent.at(-1) ?? 0) % 1000)?.read(new ByteReader(body));
  }
}

/** The notifications that a data object sends while `act` runs. */
export function notifications(
  data: { addObserver(o: object): void; removeObserver(o: object): void },
  act: () => void,
) {
  const heard: number[] = [];
  const observer = { update: (id: number) => void heard.push(id) };
  data.addObserver(observer);
  act();
  data.removeObserver(observer);
  return heard;
}
