import type { Long } from '#platform/Long';

/** The launch settings that the login page reads and fills. The host gives some; their values may be texts. */
export interface Launch {
  [key: string]: unknown;
  username?: string;
  token?: string;
  timestamp?: string;
  platform?: string | number;
  fixedPlatform?: string;
  channel?: string;
  qudao?: string;
  ip?: string;
  appid?: string;
  qufuList?: string;
  APIlocation?: string;
  resVersion?: string;
  resver?: string;
  cdnServer?: string;
  qufu_version?: string;
  uitemplate?: string;
  server_id?: number;
  serverid?: number;
  serverHost?: string;
  serverPort?: number;
  serverName?: string;
  qufunameshow?: string;
  createRoleMsg?: RoleRecord;
  allManifast?: unknown;
}

/** The account's roles, two at most, as the role screens read them. */
export interface RoleRecord {
  roleName1: string;
  roleName2: string;
  level1: number;
  level2: number;
  career1: number;
  career2: number;
  sex1: number;
  sex2: number;
  uid1: Long;
  uid2: Long;
  randomRoleName: string;
  lastLoginUid: Long;
}

const host = globalThis as { js_gameVars?: Launch };

/** Read at every use: the host may replace the record. */
export const launch = (): Launch => (host.js_gameVars ??= {});

export const isMiniGame = (): boolean => !!launch().isWX || !!launch().isQQ;
/** A switch of the hosts' records: on when it is 1, as number or text. */
export const isOne = (value: unknown): boolean => Number(value) === 1;
export const whole = (value: unknown): number => Number.parseInt(String(value), 10) || 0;
