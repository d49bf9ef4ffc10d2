import { renewCode } from '#platform/renewCode';
import { http, TRIES } from '#platform/services/http';
import { isMiniGame, launch } from './launch';

/** What `manifest.json` tells of the release that is on the web server. */
interface Release {
  /** What the loader loads, in this order. */
  game?: string[];
  /** The code of the login page that belongs to it. */
  page?: string;
  /** The game's code, all files that it takes to begin. */
  code?: string[];
  /** What the game asks for first. */
  ahead?: string[];
}

export const fileAddress = (file: string): string => new URL(file, document.baseURI).href;

export async function readRelease(): Promise<Release> {
  const reply = await http.json<Release>(`manifest.json?v=${Date.now()}`, { tries: TRIES });
  if (!reply.ok) throw new Error(`manifest.json: ${reply.error}`);
  return reply.value;
}

/** What the game has taken of its release: the list of its files, and code that runs. */
const taken = new Set<string>();

/** Whether the page, or what is taken already, is of another release than the one that is there now: they don't fit together. */
export const isOutdated = ({ page, game = [] }: Release): boolean =>
  (!!page && ![...document.scripts].some(({ src }) => src === fileAddress(page))) ||
  [...taken].some((file) => !game.includes(file));

/** Takes one of the files that the game begins with. */
export async function takeFile(file: string): Promise<void> {
  if (taken.has(file)) return;
  const isList = file.endsWith('.json');
  const address = fileAddress(file);
  // Browsers remember code that failed to load: it is imported when it has come.
  const reply = isList
    ? await http.file(address, (response) => response.json() as Promise<unknown>, { tries: TRIES })
    : await http.bytes(address, { tries: TRIES });
  if (!reply.ok) throw new Error(`${file}: ${reply.error}`);
  if (isList) launch().allManifast = reply.value;
  else
    await import(/* @vite-ignore */ address).catch(async (error) => {
      await renewCode();
      throw error;
    });
  taken.add(file);
}

/** The game's root object. Its code puts the class where any host finds it: some bring the code along. */
interface GameCode {
  Main?: {
    new (): { setConnection(connection: unknown): void; start(): Promise<void> };
    prepare(): Promise<void>;
  };
}

export const gameCode = (): GameCode['Main'] => (globalThis as GameCode).Main;

/**
 * Loads the next `pictures` while the player still reads and chooses, then what the game needs, and has the game prepare
 * itself. The browser keeps them until they are asked for.
 */
export async function loadAhead(pictures: string[]): Promise<void> {
  const { publish, cdnServer = '' } = launch();
  if (isMiniGame() || publish) return;
  try {
    const release = await readRelease();
    const { code = [], ahead = [], game = [] } = release;
    const load = (file: string) => http.bytes(fileAddress(file), { priority: 'low' });
    const isCodeHere = Promise.all(code.map(load));
    for (const picture of pictures) void http.bytes(picture, { priority: 'low' });
    for (const file of ahead) void load(file.startsWith('resource/') ? cdnServer + file : file);
    if (code.length === 0 || isOutdated(release) || (await isCodeHere).some(({ ok }) => !ok)) return;
    for (const file of game) await takeFile(file);
    await gameCode()?.prepare();
  } catch (error) {
    // The loader asks again, and tells the player.
    console.warn(error);
  }
}
