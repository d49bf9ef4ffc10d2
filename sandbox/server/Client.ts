import type { ModelClass, PayloadOf } from '#net/defineModel';
import type { Account } from '../world/Account';
import { happened } from '../world/happenings';
import type { Hero } from '../world/Hero';
import type { World } from '../world/World';
import { Line } from './Line';
import { reply } from './messages';

/** The part of a web socket that the server uses. */
export interface Socket {
  send(data: Uint8Array): void;
  close(): void;
}

/** A hero whose player is gone waits this long where he stands. */
const PATIENCE = 60_000;

/** The connection of one player. */
export class Client {
  account?: Account;
  /** The role that he has chosen. */
  hero?: Hero;
  private readonly comes: Line;
  private readonly goes: Line;

  constructor(
    readonly world: World,
    private readonly socket: Socket,
  ) {
    this.comes = new Line(world.clock);
    this.goes = new Line(world.clock);
  }

  /** Each way takes half of what his line takes. */
  private get delay(): number {
    return (this.account?.delay ?? 0) / 2;
  }

  /** What he has sent arrives. */
  hear(act: () => void): void {
    this.comes.carry(this.delay, act);
  }

  send<Q, P, N extends keyof P & number>(model: ModelClass<Q, P>, n: N, payload: PayloadOf<P[N]>): void {
    this.write(reply(model, n, payload));
  }

  write(frame: Uint8Array): void {
    this.goes.carry(this.delay, () => this.socket.send(frame));
  }

  /** Ends the connection. */
  close(): void {
    this.goes.carry(this.delay, () => this.socket.close());
  }

  /** The connection is gone. What was on its way still arrives. */
  leave(): void {
    this.hear(() => this.isLeft());
  }

  private isLeft(): void {
    const { hero, world } = this;
    if (hero?.client !== this) return;
    hero.client = undefined;
    const since = (hero.awaySince = world.timeAt());
    hero.seen.clear();
    happened('lost', hero);
    world.clock.after(PATIENCE, () => {
      if (hero.awaySince !== since) return;
      hero.restore();
      hero.leave();
    });
  }
}
