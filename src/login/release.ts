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

/** Whether the page is of another release than the game that it would load: their code doesn't fit together. */
export const isOutdated = ({ page }: Release): boolean =>
  !!page && ![...document.scripts].some(({ src }) => src === fileAddress(page));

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
    // Browsers remember code that failed to load: it is imported when it has come.
    if (code.length === 0 || isOutdated(release) || (await isCodeHere).some(({ ok }) => !ok)) return;
    for (const file of game) if (code.includes(file)) await import(/* @vite-ignore */ fileAddress(file));
    await gameCode()?.prepare();
  } catch (error) {
    // The loader asks again, and tells the player.
    console.warn(error);
  }
}
