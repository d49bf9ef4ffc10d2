import { HttpRequest, TRIES } from '#platform/services/http';
import { md5 } from '#platform/services/md5';
import { launchSettings, Vars } from '#platform/Vars';
import { gd } from '#registry';

/** The title that players gave their server: 0 it can be given, 1 it was, 2 it can't be. */
export interface ServerTitle {
  name: string;
  state: number;
}

/** The service that keeps titles; without an address nothing is asked. */
const address = (): string => String(launchSettings().namingUrl ?? '');

const server = (): Record<string, string> => ({
  operid: String(Vars.platform),
  serverid: String(Number(Vars.serverid) || 1),
});

const urlOf = (page: string, fields: Record<string, string>): string =>
  `${address()}${page}?${Object.entries(fields)
    .map(([name, value]) => `${name}=${encodeURIComponent(value)}`)
    .join('&')}`;

/** What a reply holds; nothing when it is none, or no sound one. */
function parse(text: string | undefined): unknown {
  try {
    return text ? JSON.parse(text) : undefined;
  } catch {
    return undefined;
  }
}

export function askTitle(told: (title: ServerTitle) => void, receiver: object): void {
  if (!address()) return;
  HttpRequest.request(
    urlOf('get_title.php', server()),
    (text) => {
      const reply = parse(text);
      const title = Array.isArray(reply) ? (reply[0] as Partial<ServerTitle> | undefined) : undefined;
      if (title) told({ name: String(title.name ?? ''), state: Number(title.state) || 0 });
    },
    receiver,
    TRIES,
  );
}

/** The answer comes with `code` 200 when the title stands; none when the service can't be reached. */
export function submitTitle(
  titlename: string,
  answered: (reply?: { code?: number; message?: string }) => void,
  receiver: object,
): void {
  if (!address()) return;
  const { uid, roleName } = gd.player;
  const fields = { ...server(), userid: uid.toString(), nickname: roleName, titlename };
  // The service wants all values in a row, unencoded.
  const sign = md5(Object.values(fields).join(''));
  HttpRequest.request(
    urlOf('title_name.php', { ...fields, sign }),
    (text) => {
      const reply = parse(text);
      answered(reply && typeof reply === 'object' ? reply : undefined);
    },
    receiver,
  );
}
