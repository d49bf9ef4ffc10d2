import { NServerData } from './NServerData';

/** What the page knows while it lives: mostly from the server list. */
export const qufu = {
  /** The recommended server. */
  refer: new NServerData(),
  servers: [] as NServerData[],
  /** The servers of the review build. */
  serversSH: [] as NServerData[],
  /** The player's recent servers; the first is the one offered. */
  lastLoginList: undefined as NServerData[] | undefined,
  initLastlogin: false,
  resver: '',
  domain: '',
  srvRootReview: '',
  edition: '',
  /** Names of server groups, each with a list of its own; without them the one list is cut into pages. */
  serverGroup: [] as string[],
  pagenum: 0,
  isshow: 0,
  notices: [] as { title?: string; desc?: string }[],
  agetips: {} as { nExt7?: string; next8?: string },
  whitelist: [] as string[],
  isInWhiteList: false,
  userAgreement: '',
  userPrivacy: '',
  thirdparty: '',
  childrenprivacy: '',
  /** The terms box is ticked beforehand for returning players. */
  dafaultSelectd: false,
  /** The start screen offers to cancel the account. */
  logOut: false,
  personal: false,
  /** The server asks for an invitation code. */
  needInvitateCode: false,
  /** The mini-game runtime's loading indicator is up. */
  connectLoadingFlag: false,
};
