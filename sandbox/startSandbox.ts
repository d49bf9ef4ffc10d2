import { readFileSync } from 'node:fs';
import { loadContent } from './content';
import { GameServer } from './server/GameServer';
import { WebServer } from './web/WebServer';
import { gatherCrowd } from './world/crowd';
import { World } from './world/World';

export interface SandboxOptions {
  /** 0 takes a free one. */
  port?: number;
  /** People who play by themselves. */
  crowd?: number;
  /** Time goes by itself; tests step the world's clock instead. */
  runs?: boolean;
  /** Which page it serves, if any: the one that `npm run build` made, or one that plays from the sources. */
  page?: 'built' | 'sources' | false;
  /** A folder whose files stand before those of the built page. */
  before?: string;
  /** The open page follows changes of code and content. */
  follows?: boolean;
  random?: () => number;
  /** Heroes come with a past, so that pages show rows of all kinds. */
  veterans?: boolean;
  /** One in which somebody has played already. */
  world?: World;
  /** So many times as fast as life: pages that play there must run as fast. */
  speed?: number;
  /** Origins of pages on other web servers that play here. */
  guests?: readonly string[];
}

export interface Sandbox {
  address: string;
  world: World;
  close(): Promise<void>;
}

const BEAT = 25;

/** Starts a world, its game server and its web server, all on one port of this machine. */
export async function startSandbox({
  port = 0,
  crowd = 12,
  runs = true,
  page = 'sources',
  before,
  follows = true,
  random,
  veterans,
  world: lived,
  speed = 1,
  guests,
}: SandboxOptions = {}): Promise<Sandbox> {
  loadContent();
  const { version } = JSON.parse(readFileSync('package.json', 'utf8')) as { version: string };
  const world = lived ?? new World({ random, veterans });
  gatherCrowd(world, crowd);
  const web = new WebServer(world, version);
  const game = new GameServer(world, web.server, guests);
  await web.listen(port);
  const closePage = await openPage(web, { page, before, follows });

  let last = performance.now();
  const beat = setInterval(() => {
    const now = performance.now();
    if (runs) world.clock.advance((now - last) * speed, 100);
    last = now;
  }, BEAT);
  return {
    address: `http://localhost:${web.port}/`,
    world,
    async close() {
      clearInterval(beat);
      game.close();
      web.close();
      await closePage();
    },
  };
}

async function openPage(
  web: WebServer,
  { page, before, follows = true }: SandboxOptions,
): Promise<() => Promise<void>> {
  const served = page && (await import('./web/page'));
  if (served && page === 'sources') return served.serveSources(web, follows);
  if (served) served.serveBuilt(web, before);
  return async () => {};
}
