/** What the operator of a platform turns on and off for its players, from the server-list file. */
export interface ServerSwitches {
  /**
   * Taken from `vipkefu` in the reply, whose key has no capital letter.
   */
  vipkeFu: VipService;
  rechargeMng: RechargeTip;
  wailianManage: ExternalLink;
  officialManage: OfficialPicture;
  /**
   * Handed on as it came, unlike its neighbours: `show` is still a text here, so the text "0"
   * would count as true in a plain truth test. Undefined when the reply has no such entry.
   */
  personal?: { show?: string } & Record<string, unknown>;
}

/** A switch that is off has nothing but `show`. */
export interface VipService extends Partial<Record<(typeof vipFields)[number], string>> {
  show: boolean;
}

/** When paying shows a tip first. Numbers that the file lacks are not a number, which fails every comparison. */
export interface RechargeTip extends Partial<Record<'recharge' | 'tips', string>> {
  show: boolean;
  /**
   * Read from `operid`. It is undefined when the reply has no `recharged` at all, and not a number
   * when only this field is absent or has no leading digits.
   */
  platformid?: number;
  /**
   * Read from `pid`.
   */
  channelid?: number;
  dayrecharge?: number;
  allrecharge?: number;
  openday?: number;
}

export interface ExternalLink extends Partial<Record<(typeof linkFields)[number], string>> {
  show: boolean;
}

export interface OfficialPicture extends Partial<Record<(typeof officialFields)[number], string>> {
  show: boolean;
}

/**
 * These names are both the keys looked up in the reply and, through `as const`, the fields of
 * `VipService`. A name added here is copied and typed at once; one spelled differently from the
 * reply comes out undefined.
 */
const vipFields = [
  'strVRewards',
  'strVIntroduce',
  'imageVPic',
  'imageVIcon',
  'chargeVValue',
  'cdn_root',
  'red',
  'conditions',
] as const;
/**
 * The spelling has to match the reply, `ent_time` included, since `pick` looks the values up by
 * these names.
 */
const linkFields = [
  'button_name',
  'image',
  'cdn_root',
  'link',
  'start_time',
  'ent_time',
  'time_show',
  'sort',
  'serverid',
  'copy',
  'islogin',
  'activeurl',
  'game_id',
] as const;
const officialFields = ['image', 'cndurl', 'text'] as const;

type Source = Record<string, string | undefined>;

/**
 * Nothing is thrown for a reply that is null or has no `condition`: the four switches then have
 * `show` false, and `personal` is undefined. The casts check nothing at run time.
 */
export function readServerSwitches(reply: unknown): ServerSwitches {
  const found = (reply as { condition?: Record<string, Source | undefined> } | null)?.condition ?? {};
  const { vipkefu, recharged, wailian, official } = found;
  return {
    vipkeFu: pick(vipkefu, vipFields),
    rechargeMng: recharged
      ? {
          ...pick(recharged, ['recharge', 'tips']),
          platformid: integer(recharged.operid),
          channelid: integer(recharged.pid),
          dayrecharge: integer(recharged.dayrecharge),
          allrecharge: integer(recharged.allrecharge),
          openday: integer(recharged.openday),
        }
      : { show: false },
    wailianManage: pick(wailian, linkFields),
    officialManage: pick(official, officialFields),
    personal: found.personal,
  };
}

/**
 * `K` is inferred from the names passed in, so the result has just those fields, as optional
 * texts, besides `show`.
 */
function pick<K extends string>(
  source: Source | undefined,
  fields: readonly K[],
): { show: boolean } & { [F in K]?: string } {
  // Without a source there are no keys at all; with one, a field that it lacks is present but
  // undefined.
  const picked = Object.fromEntries(source ? fields.map((field) => [field, source[field]]) : []);
  // Only the exact text "1" turns a switch on: "0", "true" or a missing value give false. `show`
  // stands last so that a picked field of that name could not replace the boolean.
  return { ...(picked as { [F in K]?: string }), show: source?.show === '1' };
}

/**
 * Digits at the start are enough: "30.5" and "30x" both give 30.
 */
const integer = (text: string | undefined): number => Number.parseInt(text ?? '', 10);
