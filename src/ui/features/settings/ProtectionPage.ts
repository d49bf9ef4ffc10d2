/*
 * Shows the settings that act below a share of health or inner power, the potions, and what the
 * world displays. Threshold rows join a tick with a slider, while potions and display use plain
 * ticks. Each list is filled again on every draw, and the rows then read the settings by id. A
 * moved slider changes its text at once, but the server hears of it only after the hand has
 * rested.
 */
import { ItemColumn } from '#config/rows/item';
import { Capability } from '#logic/Capability';
import { constants } from '#logic/constants';
import { Setting, setting } from '#logic/settings';
import { ItemRenderer } from '#platform/controls/ItemRenderer';
import { skinned } from '#platform/ui/skin/skinned';
import { onTap } from '#platform/ui/touch';
import { cm, gd } from '#registry';
import { UIBase } from '#ui/framework/UIBase';
import { followSlider } from './followSlider';
import { SettingTick, toggle } from './SettingTick';

/** Something that happens by itself below a share of health or inner power. */
interface Threshold {
  id: number;
  before: string;
  after: string;
}

const thresholds: readonly Threshold[] = [
  { id: Setting.RANDOM_STONE, before: '生命低于', after: '%, 自动使用随机石' },
  { id: Setting.RETURN_STONE, before: '生命低于', after: '%, 自动使用回城石' },
  { id: Setting.INSTANT_HEALTH, before: '角色生命低于', after: '%使用瞬回药' },
  { id: Setting.INSTANT_INNER, before: '角色魔法低于', after: '%使用瞬回药' },
];

/**
 * Potions have settings in a row from here: the third entry of chiyaoItem belongs to 3102. A
 * change in that order would tie the settings to other potions.
 */
const FIRST_POTION = 3100;

const display: readonly { id: number; str: string }[] = [
  { id: Setting.PLAYER_NAMES, str: '人名显示' },
  { id: Setting.HEALTH_NUMBERS, str: '数字显血' },
  { id: Setting.TITLES, str: '显示称号' },
  { id: Setting.SKILL_KEYS, str: '技能快捷显示' },
  { id: Setting.FLOATING_DAMAGE, str: '数字飘血' },
  { id: Setting.NO_SHIFT, str: '免shift' },
  { id: Setting.HEALTH_BARS, str: '显示血条' },
  { id: Setting.MONSTER_NAMES, str: '怪物显名' },
  { id: Setting.HONORIFICS, str: '显示封号' },
  { id: Setting.HIDE_SUMMONED, str: '屏蔽召唤物' },
  { id: Setting.OPAQUE, str: '屏蔽透明模式' },
  { id: Setting.FULL_LOOKS, str: '高帧率模式' },
  { id: Setting.LOW_HEALTH, str: '残血提示' },
  { id: Setting.CAREERS, str: '提示职业' },
  { id: Setting.RECYCLE_REWARDS, str: '回收奖励显示' },
  { id: Setting.FLIGHTS, str: '拾取飞入背包' },
  { id: Setting.SHAKING, str: '技能震屏' },
];

class ThresholdRow extends skinned(ItemRenderer<Threshold>, 'ThresholdRowSkin') {
  /**
   * The id is asked for by a function, since the row has no data yet when this runs and may be
   * given other data later.
   */
  private readonly follow = followSlider(
    this.slider,
    () => this.data?.id ?? 0,
    (value) => this.write(value),
  );

  constructor() {
    super();
    onTap(this.grp_check, () => this.data && toggle(this.data.id));
  }

  protected override dataChanged(): void {
    if (!this.data) return;
    this.img_check.source = setting(this.data.id).state ? 'hide_select' : 'hide_unselect';
    this.follow();
    // Follow must come first: it may keep a value that the server has not yet confirmed, and the
    // text has to show the slider's number and not the stored one.
    this.write(this.slider.value);
  }

  private write(value: number): void {
    // The number stands between the two halves, as in 生命低于50%, 自动使用随机石.
    this.txt.text = `${this.data?.before ?? ''}${value}${this.data?.after ?? ''}`;
  }
}

/** What keeps the hero alive, and what the world shows. */
export class ProtectionPage extends skinned(UIBase, 'ProtectionPageSkin') {
  protected override subjects = () => [gd.player, gd.setting];

  protected override myCreated(): void {
    this.thresholds.itemRenderer = ThresholdRow;
    for (const list of [this.potions, this.display]) list.itemRenderer = SettingTick;
  }

  protected override draw(): void {
    this.thresholds.show(thresholds);
    // Just the first number of an entry is used, as the item's id; an item missing from the table
    // gets an empty name.
    const potions = constants.chiyaoItem.map(([itemId = 0], i) => ({
      id: FIRST_POTION + i,
      str: cm.item[itemId]?.[ItemColumn.name] ?? '',
    }));
    this.potions.show(potions);
    // Fingers hold no keys.
    this.display.show(display.filter(({ id }) => !Capability.mobileUI || id !== Setting.NO_SHIFT));
  }
}
