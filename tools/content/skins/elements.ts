import { families } from './families';

/** How the text of an attribute becomes a value. A list names the words that are allowed. */
export type Kind =
  'number' | 'color' | 'boolean' | 'text' | 'skin' | 'textStyle' | 'part' | readonly string[];

type Attributes = Readonly<Record<string, Kind>>;

export interface Element {
  /** The module of the class, which has the element's name. */
  from: string;
  /** The element whose attributes it has too. */
  like?: string;
  attributes?: Attributes;
  /** The field that takes what stands in the element, when that is no plain child. */
  content?: string;
  /** The layout that its layout attributes are meant for, when it names none. */
  layout?: LayoutName;
  /** It is an object without a look. */
  unseen?: true;
  /** Only for other elements to be like it. */
  abstract?: true;
}

const padding = {
  paddingLeft: 'number',
  paddingRight: 'number',
  paddingTop: 'number',
  paddingBottom: 'number',
} as const;

const line: Attributes = {
  gap: 'number',
  align: ['start', 'center', 'end', 'fill'],
  pack: ['start', 'center', 'end'],
  reverse: 'boolean',
  skipHidden: 'boolean',
  ...padding,
};

/** The layouts of groups and lists: `layout="row" gap="4"`. */
export const layouts = {
  row: { type: 'RowLayout', from: '#platform/ui/layout/LinearLayout', attributes: line },
  column: { type: 'ColumnLayout', from: '#platform/ui/layout/LinearLayout', attributes: line },
  tile: {
    type: 'TileLayout',
    from: '#platform/ui/layout/TileLayout',
    attributes: {
      columns: 'number',
      columnWidth: 'number',
      rowHeight: 'number',
      horizontalGap: 'number',
      verticalGap: 'number',
      reverse: 'boolean',
      skipHidden: 'boolean',
      ...padding,
    } as Attributes,
  },
} as const;
export type LayoutName = keyof typeof layouts;

/**
 * What skins are made of. One entry makes a class usable in markup and known to the compiler; its attributes are fields
 * of the class, which the compiler checks as well.
 */
export const elements: Readonly<Record<string, Element>> = {
  View: {
    from: '#platform/ui/View',
    attributes: {
      x: 'number',
      y: 'number',
      width: 'number',
      height: 'number',
      left: 'number',
      right: 'number',
      top: 'number',
      bottom: 'number',
      horizontalCenter: 'number',
      verticalCenter: 'number',
      percentWidth: 'number',
      percentHeight: 'number',
      includeInLayout: 'boolean',
      visible: 'boolean',
      alpha: 'number',
      angle: 'number',
      scaleX: 'number',
      scaleY: 'number',
      tint: 'color',
      blendMode: ['normal', 'add'],
    },
  },
  Group: {
    from: '#platform/ui/Group',
    like: 'View',
    attributes: { clip: 'boolean', touchThrough: 'boolean' },
  },
  Rect: {
    from: '#platform/ui/Rect',
    like: 'View',
    attributes: {
      fill: 'color',
      fillAlpha: 'number',
      stroke: 'color',
      strokeWidth: 'number',
      corner: 'number',
    },
  },
  Picture: {
    from: '#platform/ui/Picture',
    like: 'View',
    attributes: { source: 'text', tiled: 'boolean' },
  },
  Label: {
    from: '#platform/ui/Label',
    like: 'View',
    attributes: {
      text: 'text',
      textStyle: 'textStyle',
      size: 'number',
      textColor: 'color',
      bold: 'boolean',
      italic: 'boolean',
      underline: 'boolean',
      stroke: 'number',
      strokeColor: 'color',
      lineSpacing: 'number',
      maxWidth: 'number',
      textAlign: ['left', 'center', 'right'],
      verticalAlign: ['top', 'middle', 'bottom'],
      shrinks: 'boolean',
    },
  },
  Component: {
    from: '#platform/ui/Component',
    like: 'Group',
    attributes: { skinName: 'skin', currentState: 'text', enabled: 'boolean' },
  },
  Button: {
    from: '#platform/ui/Button',
    like: 'Component',
    attributes: { label: 'text', icon: 'text' },
  },
  ToggleButton: { from: '#platform/ui/ToggleButton', like: 'Button', attributes: { selected: 'boolean' } },
  CheckBox: { from: '#platform/ui/CheckBox', like: 'ToggleButton' },
  RadioButton: {
    from: '#platform/ui/RadioButton',
    like: 'ToggleButton',
    attributes: { value: 'number', group: 'part' },
  },
  RadioButtonGroup: {
    from: '#platform/ui/RadioButtonGroup',
    unseen: true,
    attributes: { selectedValue: 'number' },
  },
  Scroller: {
    from: '#platform/controls/Scroller',
    like: 'View',
    content: 'viewport',
    attributes: {
      direction: ['vertical', 'horizontal', 'both'],
      bounces: 'boolean',
      throws: 'boolean',
      touch: 'boolean',
      bars: ['auto', 'always', 'never'],
    },
  },
  List: {
    from: '#platform/controls/List',
    like: 'Group',
    layout: 'column',
    attributes: { itemRendererSkinName: 'skin' },
  },
  TabBar: { from: '#platform/controls/TabBar', like: 'List', layout: 'row' },
  ItemRenderer: { from: '#platform/controls/ItemRenderer', like: 'Component' },
  Range: {
    from: '#platform/controls/Range',
    like: 'Component',
    abstract: true,
    attributes: { minimum: 'number', maximum: 'number', value: 'number', snapInterval: 'number' },
  },
  ProgressBar: {
    from: '#platform/controls/ProgressBar',
    like: 'Range',
    attributes: { direction: ['right', 'left', 'down', 'up'] },
  },
  HSlider: { from: '#platform/controls/HSlider', like: 'Range' },
  EditableText: {
    from: '#platform/controls/text/EditableText',
    like: 'Group',
    attributes: {
      text: 'text',
      size: 'number',
      textColor: 'color',
      textAlign: ['left', 'center', 'right'],
      multiline: 'boolean',
      password: 'boolean',
      maxChars: 'number',
      restrict: 'text',
    },
  },
  TextInput: {
    from: '#platform/controls/TextInput',
    like: 'Component',
    attributes: {
      text: 'text',
      prompt: 'text',
      maxChars: 'number',
      restrict: 'text',
      password: 'boolean',
      multiline: 'boolean',
    },
  },
  BitmapLabel: {
    from: '#platform/controls/BitmapLabel',
    like: 'Group',
    attributes: {
      text: 'text',
      font: 'text',
      letterSpacing: 'number',
      textAlign: ['start', 'center', 'end'],
    },
  },
  MovieClip: {
    from: '#platform/controls/MovieClip',
    like: 'View',
    attributes: { frameRate: 'number', additive: 'boolean' },
  },
  WebFrame: { from: '#platform/controls/WebFrame', like: 'View' },
  BagEquipRender: { from: '#ui/framework/cells/BagEquipRender', like: 'ItemRenderer' },
  BagEquipRender40: { from: '#ui/framework/cells/variants', like: 'ItemRenderer' },
  BagEquipRender48: { from: '#ui/framework/cells/variants', like: 'ItemRenderer' },
  BagEquipRender52: { from: '#ui/framework/cells/variants', like: 'ItemRenderer' },
  BagEquipRender60: { from: '#ui/framework/cells/variants', like: 'ItemRenderer' },
  BagEquipRender68: { from: '#ui/framework/cells/variants', like: 'ItemRenderer' },
  BagEquipRenderBg: { from: '#ui/framework/cells/variants', like: 'ItemRenderer' },
  EquipItemRender: { from: '#ui/framework/cells/EquipItemRender', like: 'ItemRenderer' },
  ItemStrip: {
    from: '#ui/units/ItemStrip',
    like: 'Component',
    attributes: { small: 'boolean', pack: ['start', 'center', 'end'] },
  },
  CountPicker: { from: '#ui/framework/widgets/CountPicker', like: 'Component' },
  MapMarkers: { from: '#ui/units/MapMarkers', like: 'Group' },
  CostButton: {
    from: '#ui/units/common/CostButton',
    like: 'Component',
    attributes: { times: 'number', auto: 'text', pace: 'number', isSingle: 'boolean' },
  },
  ActButtons: {
    from: '#ui/units/common/ActButtons',
    like: 'Group',
    attributes: { gold: 'skin', plain: 'skin', fill: 'boolean' },
  },
  HeldItems: { from: '#ui/units/common/HeldItems', like: 'Component' },
  ChoiceTabs: { from: '#ui/units/common/ChoiceTabs', like: 'List', layout: 'row' },
  CardStrip: {
    from: '#ui/units/common/CardStrip',
    like: 'Component',
    content: 'viewport',
    attributes: { step: 'number' },
  },
  TabScroller: {
    from: '#ui/framework/scrolling/TabScroller',
    like: 'Component',
    content: 'viewport',
    attributes: { direction: ['horizontal', 'vertical'] },
  },
  TimeLeft: {
    from: '#ui/units/common/TimeLeft',
    like: 'Label',
    attributes: { before: 'text', after: 'text', ended: 'text', units: 'number' },
  },
  Scene: {
    from: '#ui/units/common/Scene',
    like: 'Group',
    attributes: { of: Object.keys(families) },
  },
  EffectView: {
    from: '#ui/units/common/EffectView',
    like: 'Group',
    attributes: { effect: 'number', model: 'number' },
  },
  ClipView: { from: '#ui/units/common/ClipView', like: 'Group', attributes: { light: 'text' } },
  GrowingLabel: { from: '#ui/units/common/GrowingLabel', like: 'Label' },
  StepPanel: { from: '#ui/units/growth/StepPanel', like: 'Component', attributes: { auto: 'text' } },
  StarStrip: { from: '#ui/units/growth/StarStrip', like: 'Group', attributes: { size: 'number' } },
  WornStrip: { from: '#ui/units/growth/WornStrip', like: 'List', layout: 'row' },
  GearSocket: { from: '#ui/units/gear/GearSocket', like: 'ItemRenderer' },
  SocketRing: { from: '#ui/units/gear/SocketRing', like: 'Group', attributes: { radius: 'number' } },
  ItemPicker: { from: '#ui/units/recipes/ItemPicker', like: 'Component' },
  ShouJueTip: { from: '#ui/features/pets/ShouJueTip', like: 'Component' },
  TuLuRender: { from: '#ui/features/cards/TuLuRender', like: 'ItemRenderer' },
  FoldList: { from: '#ui/units/recipes/FoldList', like: 'List' },
  NeedCell: { from: '#ui/units/recipes/NeedCell', like: 'ItemRenderer' },
  RecipePanel: { from: '#ui/units/recipes/RecipePanel', like: 'Component' },
  PickPanel: {
    from: '#ui/units/picks/PickPanel',
    like: 'Component',
    attributes: { cells: 'number', columns: 'number' },
  },
  ClaimButton: {
    from: '#ui/units/claims/ClaimButton',
    like: 'Component',
    attributes: { ready: 'text', go: 'text', ahead: 'text', closed: 'text' },
  },
  ClaimView: { from: '#ui/units/claims/ClaimView', like: 'ItemRenderer' },
  ClaimList: { from: '#ui/units/claims/ClaimList', like: 'List', layout: 'column' },
  ClaimGroups: { from: '#ui/units/claims/ClaimGroups', like: 'Component' },
  ClaimTrack: { from: '#ui/units/claims/ClaimTrack', like: 'Component' },
  AllowanceBar: { from: '#ui/units/bosses/AllowanceBar', like: 'Component' },
  PrizeBoard: { from: '#ui/units/draws/PrizeBoard', like: 'List' },
  PrizeWheel: { from: '#ui/units/draws/PrizeWheel', like: 'Component' },
  RunningLights: { from: '#ui/units/draws/RunningLights', like: 'Group', attributes: { count: 'number' } },
  RollingStrip: { from: '#ui/units/draws/RollingStrip', like: 'Group', attributes: { pace: 'number' } },
  WonItems: { from: '#ui/units/draws/WonItems', like: 'Component' },
  BossPreview: { from: '#ui/units/bosses/BossPreview', like: 'Group', attributes: { zoom: 'number' } },
  ReturnTime: { from: '#ui/units/bosses/ReturnTime', like: 'TimeLeft' },
  RankRow: { from: '#ui/units/panels/RankRow', like: 'ItemRenderer' },
  Podium: { from: '#ui/units/races/Podium', like: 'Component' },
  RankList: { from: '#ui/units/panels/RankList', like: 'List', layout: 'column' },
  IconButton: {
    from: '#ui/hud/units/IconButton',
    like: 'Button',
    attributes: { iconLit: 'text', tip: 'text' },
  },
  PriceButton: {
    from: '#ui/units/offers/PriceButton',
    like: 'Button',
    attributes: { money: 'text' },
  },
  OfferRow: { from: '#ui/units/offers/OfferRow', like: 'ItemRenderer' },
  OfferList: { from: '#ui/units/offers/OfferList', like: 'List' },
  LotTime: { from: '#ui/features/auction/LotTime', like: 'Label' },
  MountButton: { from: '#ui/hud/units/MountButton', like: 'IconButton' },
  DigButton: { from: '#ui/hud/units/DigButton', like: 'IconButton' },
  AutoFightButton: { from: '#ui/hud/units/AutoButtons', like: 'IconButton' },
  AutoPatrolButton: { from: '#ui/hud/units/AutoButtons', like: 'IconButton' },
  Orb: {
    from: '#ui/hud/units/Orb',
    like: 'Group',
    attributes: { size: 'number', holds: ['health', 'inner'] },
  },
  ExpBar: { from: '#ui/hud/units/ExpBar', like: 'Component' },
  ReminderStrip: { from: '#ui/hud/units/ReminderStrip', like: 'Group' },
  PetControls: { from: '#ui/hud/units/PetControls', like: 'Component' },
  QuickItems: { from: '#ui/hud/units/QuickItems', like: 'Component' },
  AttackerList: { from: '#ui/hud/units/AttackerList', like: 'Component', attributes: { most: 'number' } },
  BagFullPanel: { from: '#ui/hud/units/BagFullPanel', like: 'Component' },
  UpgradeHints: { from: '#ui/hud/units/UpgradeHints', like: 'Component' },
  BuffRow: { from: '#ui/hud/units/BuffRow', like: 'Group' },
  ColumnPages: { from: '#ui/hud/right/ColumnPages', like: 'Component' },
  CurrencyStrip: { from: '#ui/hud/right/CurrencyStrip', like: 'Component' },
  OfferButton: { from: '#ui/hud/right/OfferButton', like: 'IconButton' },
  MapClock: { from: '#ui/hud/right/MapClock', like: 'IconButton' },
  RedPacketButton: { from: '#ui/hud/right/RedPacketButton', like: 'IconButton' },
  NpcButton: { from: '#ui/hud/units/NpcButton', like: 'Button' },
  SkillRing: { from: '#ui/hud/mobile/SkillRing', like: 'Component' },
  AttackModes: { from: '#ui/hud/mobile/AttackModes', like: 'Component' },
  DeviceStatus: { from: '#ui/hud/mobile/DeviceStatus', like: 'Component' },
  RunSwitch: { from: '#ui/hud/mobile/RunSwitch', like: 'IconButton' },
};
