/** The client's real data and controls on one side, the practice server's world on the other, and no wire in between. */
import { vi } from 'vitest';
import { ActivityTimeUtil } from '#logic/activities/ActivityTimeUtil';
import { FrameReader } from '#net/frames';
import { MapModel } from '#net/models/MapModel';
import { UserModel } from '#net/models/UserModel';
import { NetManager } from '#net/NetManager';
import { ByteReader } from '#platform/ByteReader';
import { install } from '#registry';
import { content, loadContent } from '../../sandbox/content';
import '../../sandbox/features/index';
import { Client } from '../../sandbox/server/Client';
import { handlers } from '../../sandbox/server/messages';
import type { Hero } from '../../sandbox/world/Hero';
import { World } from '../../sandbox/world/World';
import { TestHero } from './hero';

/** Without it the hero never arrives on a map: there is no scene here. */
const ASK_FOR_MAP = MapModel.group * 1000 + 12;

/** A player who has just made a warrior. */
export class Journey extends TestHero {
  private readonly client: Client;
  private readonly answers: Uint8Array[] = [];
  private isHearing = false;
  private readonly frames = new FrameReader((id, body) => NetManager.Instance.handler.receive(id, body));

  constructor(data: Record<string, object> = {}) {
    if (content.maps.size === 0) loadContent();
    super(content.tables, data);
    install({ ActivityTimeUtil });
    const wire = { send: (frame: Uint8Array) => void this.answers.push(frame), close() {} };
    this.client = new Client(new World({ random: () => 0.45 }), wire);
    vi.spyOn(NetManager.Instance, 'sendMessage').mockImplementation((id, body) => {
      this.sent.push(id);
      if (id !== ASK_FOR_MAP) this.ask(id, body);
      this.hear();
    });
    UserModel.ins().send1('ann', 1, 1, 1, '', '', 0, '', '', 1, '', [], '');
    UserModel.ins().send3('试剑', 1, 1);
    UserModel.ins().send8();
    this.sent.length = 0;
  }

  /** The hero as the server knows him. */
  get there(): Hero {
    return this.client.hero!;
  }

  /** Changes something in the world and tells the player. */
  happen(change: (hero: Hero) => void): void {
    change(this.there);
    this.there.tellChanges();
    this.hear();
  }

  private ask(id: number, body: Uint8Array): void {
    const handler = handlers.get(id);
    if (!handler) return;
    const request = handler.codec.read(new ByteReader(body)) as never;
    if ('ofClient' in handler) handler.ofClient(this.client, request);
    else handler.ofHero(this.there, request);
    this.client.hero?.tellChanges();
  }

  /** Takes the answers one after another, also those to what an answer asks. */
  private hear(): void {
    if (this.isHearing) return;
    this.isHearing = true;
    for (let frame = this.answers.shift(); frame; frame = this.answers.shift()) this.frames.take(frame);
    this.isHearing = false;
  }
}
