import { http, TRIES } from '#platform/services/http';
import { isMiniGame, launch } from './launch';

/** What `manifest.json` tells of the release that is on the web server. */
interface Release {
  /** What the loader loads, in this order. */
  game?: string[];
  /** The code of the login page that belongs to it. */
  page?: string;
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

/** Loads the next `pictures` while the player still reads and chooses, then what the game needs. The browser keeps them until they are asked for. */
export async function loadAhead(pictures: string[]): Promise<void> {
  const { publish, cdnServer = '' } = launch();
  if (isMiniGame() || publish) return;
  try {
    const { ahead = [] } = await readRelease();
    for (const picture of pictures) void http.bytes(picture, { priority: 'low' });
    for (const file of ahead) {
      const address = file.startsWith('resource/') ? cdnServer + file : file;
      void http.bytes(fileAddress(address), { priority: 'low' });
    }
  } catch (error) {
    // The loader asks again, and tells the player.
    console.warn(error);
  }
}
