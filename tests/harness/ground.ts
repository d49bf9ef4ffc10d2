/** The practice world of a played game. All who play in it share this one, and the modules that run it. */
import type { Tables } from '#config/tables';
import { mapPack } from '../../tools/content/mapFiles';
import { content, loadContent } from '../../sandbox/content';
import { answer } from '../../sandbox/server/answer';
import { Client, type Socket } from '../../sandbox/server/Client';
import { obey } from '../../sandbox/web/control';
import { home } from '../../sandbox/world/newHero';
import { World } from '../../sandbox/world/World';

const HOUR = 3_600_000;
const DAY = 24 * HOUR;
/** Every play begins at this time of the day: the mails of midnight come to nobody by chance. */
const MORNING = 10 * HOUR;

interface Rules {
  veterans: boolean;
  random: () => number;
  hears: ((id: number, body: Uint8Array) => void) | undefined;
}

/** The server's end of a wire. */
export interface Door {
  client: Client;
  ask(id: number, body: Uint8Array): void;
}

export class Ground {
  readonly world: World;
  readonly tables: Tables;
  /** As the client downloads them. */
  readonly maps: Uint8Array;

  constructor(private readonly rules: Rules) {
    if (content.maps.size === 0) loadContent();
    this.tables = content.tables;
    this.maps = mapPack([...content.maps.values()]);
    this.world = new World(rules);
    this.world.skip((this.world.midnight + MORNING - this.world.timeAt()) / DAY);
  }

  open(socket: Socket): Door {
    const client = new Client(this.world, socket);
    const ask = (id: number, body: Uint8Array): void => {
      this.rules.hears?.(id, body);
      answer(client, id, body);
    };
    return { client, ask };
  }

  order = (what: Parameters<typeof obey>[1]): void => obey(this.world, what);

  home = (): ReturnType<typeof home> => home(this.world);
}
