import type { RowOf } from '#config/tables';
import type { Long } from '#platform/Long';

export type ItemRow = RowOf<'item'>;

/** Attributes that a piece rolled, with the power they add. */
export interface RolledAttributes {
  power: number;
  attributeType: number[];
  attributeValue: (Long | number)[];
}

/** An item as cells and tooltips show it. Fields without a value stay away until someone sets them. */
export class GridData {
  declare itemId: number;
  /** The row of `item`; none for an id that the table lacks. */
  declare config: ItemRow | undefined;
  /** The unique id of an owned item; 0 or none for one that is only shown. */
  declare lid: Long | null;
  declare count: number;

  /** The cell may show the moving quality frame. */
  showeff = true;
  /** A multiplier in hundredths, written on the cell. */
  double: number | false = false;
  hideGrid = false;
  /** The cell of the bag or store that the item lies in. */
  gridIndex = Number.NaN;
  /** Grey, with a lock. */
  showGray = false;

  /** Where the cell stands: decides on taps, drags and the tooltip. */
  declare from?: number;
  declare time?: number;
  declare bind?: number;
  declare fromBean?: { type: number; params: string[] } | null;
  declare bestAttBean?: RolledAttributes | null;
  declare jiPinBean?: RolledAttributes | null;
  declare itemStarBean?: { lid: Long; level: number; lockStar: number } | null;
  declare healStoneBean?: { current: number; max: number } | null;
  declare identifyBean?: ({ index: number; attributeType: number; attributeValue: Long } | null)[];
  declare goals?: unknown;
  declare isRecovy?: boolean;
  /** Keys and values of the piece's own extras, side by side. */
  declare extraType?: number[] | null;
  declare extraValue?: number[] | null;
  /** 1: it may be put up for auction. */
  declare business?: number;
  declare jingLianLevel?: number;
  declare refineSoulLevel?: number;
  /** Above 0: sealed. */
  declare fengyin?: number;
  declare gemId?: number;
  declare tiTanGemId?: number;
  declare hunDunGemId?: number;
  declare strangeFireId?: number;
  /** The server's slot of a worn piece, and the client's place for it. */
  declare index?: number;
  declare clientIndex?: number;
  declare mohun?: number;
  declare shenbingBox?: number;
  declare shenbingPercent?: number;
  declare improveLevel?: number;
  declare mingWenListBean?: unknown;
  declare ziZhiBean?: { ziZhiCfgId: number; aptitudeValue: number } | null;
  declare longHunMix?: ({ key: number; value: number } | null)[] | null;
  declare magicWeaponAttributeRate?: number;
  declare magicWeaponBuffId?: number;
  declare refinementLevel?: number;
  declare refinementRate?: number;
  declare otherData?: unknown;

  declare hidebg?: boolean;
  declare hideBg?: boolean;
  declare selected?: boolean;
  declare selectedHover?: boolean;
  /** An empty place. */
  declare isNull?: boolean;
  /** A place that keys can unlock. */
  declare bagSuo?: boolean;
  declare showRed?: boolean;
  declare angle?: string | number;
  declare iconBg?: string;
  declare times?: number;
  declare clickCallback?: (record: GridData) => void;
  declare touchBeginCallback?: (record: GridData) => void;
  /** On phones the tooltip waits for a long press: taps are the window's. */
  declare isLongPressShowTip?: boolean;
  /** Where the tooltip believes the item to be, if that doesn't follow from `from`. */
  declare tipMode?: number;
  declare param?: unknown;
  declare info?: unknown;
  /** Where the tooltip opens. */
  declare xx?: number;
  declare yy?: number;
  declare touchEnble?: boolean;
  /** All pieces worn at the cell's place, itself too: their tooltips open side by side. */
  declare wornWith?: readonly GridData[];
  declare hideCount?: boolean;
  declare hideGridEff?: boolean;
}

/** An item of rewards, shops, mails and the warehouse. */
export class ItemGridData extends GridData {
  noHave = false;
  /** The reward has been taken. */
  getShow = false;
  /** Not identified yet. */
  appraisal = false;
}

/** An item of the bag. */
export class BagEquipGridData extends GridData {
  noHave = false;
}
