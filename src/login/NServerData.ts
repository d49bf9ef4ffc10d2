/** The states of a server that the page shows. */
export const ServerState = { New: 1, Good: 2, Busy: 3, Maintenance: 4, Unmarked: 5 } as const;

/** A server of the server list. */
export class NServerData {
  qufu_name = '';
  qufu_id = 0;
  show_state = 0;
  /** The base port; the connection adds 8000. */
  gamePort = 0;
  /** The number in the server's host name. */
  sNum = '';
  cdn_version = '';
  Recently_login = false;

  /** Reads the six positions of a server in the lists; anything else gives an empty record. */
  static from(row: unknown): NServerData {
    const server = new NServerData();
    if (!Array.isArray(row)) return server;
    const [name, id, state, port, number, version] = row as unknown[];
    return Object.assign(server, {
      qufu_name: text(name),
      qufu_id: Number(id) || 0,
      show_state: Number(state) || 0,
      gamePort: Number(port) || 0,
      sNum: text(number),
      cdn_version: text(version),
    });
  }

  /** Reads a server given by its field names, as the review list does. */
  static fromFields(fields: Partial<Record<keyof NServerData, unknown>>): NServerData {
    const { qufu_name, qufu_id, show_state, gamePort, sNum, cdn_version } = fields;
    return NServerData.from([qufu_name, qufu_id, show_state, gamePort, sNum, cdn_version]);
  }
}

const text = (value: unknown): string =>
  typeof value === 'string' || typeof value === 'number' ? String(value) : '';
