/*
 * Shows the next levels of the formation realm and starts a fight in them. The level reached, from
 * `gd.zhenfamijing`, decides which levels are listed; the player's choice only selects among
 * these. `draw`, the help, the link and `start` all go through the `level` getter, so they speak
 * of the same one. Opening the page forgets the old choice and asks the server for the current
 * state.
 */
import type { RowOf } from '#config/tables';
import { checkCondition } from '#logic/conditions/check';
import { getConditionListShow } from '#logic/conditions/show';
import { followOut, leave } from '#logic/links';
import { TongtianroadModel } from '#net/models/TongtianroadModel';
import type { List } from '#platform/controls/List';
import { skinned } from '#platform/ui/skin/skinned';
import { gd, ncm, uim } from '#registry';
import { ItemRendererBase } from '#ui/framework/ItemRendererBase';
import { UIBase } from '#ui/framework/UIBase';
import { UIData } from '#ui/framework/UIData';
import { headOf } from '#ui/units/bosses/BossRow';
import { rules } from '#ui/units/common/rules';
import { rewardCells } from '#ui/units/rewardCells';
import { realmLevels } from './realmClaims';

type Level = RowOf<'zhenFaMiJing'>;

const [DAILY, MILESTONES, GIFTS] = [689, 704, 3491];
const TRIAL_LAND = 354;
const REALM = 2;
const RULES = 2834;
const FORMATIONS = '241#0';
/**
 * With level 3 reached, a full list shows 4 to 8; near the end it grows shorter.
 */
const SHOWN = 5;

/** The formation realm: five of its levels, and the one that is chosen. */
export class RealmPage extends skinned(UIBase, 'ZhenFaMiJingPanelSkin') {
  /**
   * Only narrows the type of the list that the skin provides; `declare` keeps a field from being
   * set over it.
   */
  declare readonly list_map: List<Level>;
  private chosen: number | undefined;
  protected override subjects = () => [gd.zhenfamijing, gd.angler, gd.tongtianroad, gd.store];

  protected override myCreated(): void {
    this.list_map.itemRenderer = ZhenFaMiJingMapRender;
    this.own(
      this.list_map.onItemTap(({ item }) => {
        this.chosen = item.id;
        this.draw();
      }),
    );
    // Passed as a function, so the help follows the level chosen at that time. A level without its
    // own text, or with 0, uses the general rules.
    rules(this.btn_help, () => this.level?.langid || RULES);
    this.addAutoEventListener(() => this.start(), this.btn_go);
    // Handed to the link, so that following it can also close the window around this page.
    const close = (): void => uim.hide(TRIAL_LAND);
    this.addAutoEventListener(() => followOut(this.level?.link || FORMATIONS, close), this.txt_hyplink);
    this.addAutoEventListener(() => uim.show(MILESTONES, new UIData(REALM)), this.img_huikui);
    this.addAutoEventListener(() => uim.showOrHide(DAILY), this.img_daily);
    this.addAutoEventListener(() => uim.showOrHide(GIFTS), this.img_gift);
  }

  override refr(): void {
    this.chosen = undefined;
    TongtianroadModel.ins().send7();
  }

  /** Those ahead of the player; once all are beaten, the last one. */
  private get shown(): Level[] {
    const reached = gd.zhenfamijing.getChallengeLevel();
    const ahead = realmLevels().filter(({ level }) => level > reached);
    return ahead.length > 0 ? ahead.slice(0, SHOWN) : realmLevels().slice(-1);
  }

  /**
   * A choice that is no longer among the shown levels, for instance once it is beaten, gives way
   * to the first one shown. It is undefined only when the realm has no levels.
   */
  private get level(): Level | undefined {
    const { shown } = this;
    return shown.find(({ id }) => id === this.chosen) ?? shown[0];
  }

  protected override draw(): void {
    // Both getters filter the table anew on each read, so they are read once here. The list is
    // filled before its selection is set, and even an empty list is shown before the early return.
    const { level, shown } = this;
    this.list_map.show(shown);
    this.list_map.selectedItem = level;
    if (!level) return;
    // Over means that the reached level is at least the last one in the table. The last level then
    // stays on view, without a button to fight.
    const isOver = gd.zhenfamijing.getChallengeLevel() >= (realmLevels().at(-1)?.level ?? 0);
    this.txt_level.text = `第${level.level}关`;
    this.txt_name.text = level.levelname;
    this.txt_reference.text = level.reference ? `推荐战力：${level.reference}` : '';
    this.preview.monster = level.picture;
    this.effect.effect = level.effects;
    this.rewards.show(rewardCells(level.reward));
    this.btn_go.visible = !isOver;
    // Completion comes before the condition: a finished realm says so, an open level says nothing,
    // and a closed one tells what it still needs.
    this.txt_condition.text = isOver
      ? '已经全部通关'
      : checkCondition(level.condition)
        ? ''
        : getConditionListShow(level.condition);
    this.updateHint(this.img_huikui, gd.milestones.checkHintByType2());
    this.updateHint(this.img_daily, gd.zhenfamijing.checkDailyRedPoint());
    const { zhenfamijing } = gd;
    const unseen = zhenfamijing.checkHuiKuiGiftRedPoint();
    // The gift icon joins two signals: a reward that can be claimed, and purchases not yet looked
    // at.
    this.updateMark(this.img_gift, zhenfamijing.checkHuiKuiRewardRedPoint(), unseen);
  }

  /**
   * Checks go from choice to condition to the level before it, and the first that fails ends the
   * attempt. The page is left only after the request has been sent.
   */
  private start(): void {
    const { level } = this;
    if (!level) return ncm.err('请先选择需要挑战的关卡');
    if (!checkCondition(level.condition, true)) return;
    if (level.frontid > gd.zhenfamijing.getChallengeLevel()) return ncm.err('请先挑战前置关卡');
    TongtianroadModel.ins().send9();
    leave();
  }
}

class ZhenFaMiJingMapRender extends skinned(ItemRendererBase<Level>, 'ZhenFaMiJingMapSkin') {
  protected override toInitDataBase({ level, condition, frontid, levelname, picture }: Level): void {
    // The same two tests that `start` makes, so the lock agrees with what a tap on the button
    // would allow. A locked level can still be chosen, to read its needs and rewards.
    const isOpen = checkCondition(condition) && frontid <= gd.zhenfamijing.getChallengeLevel();
    this.txt_level.text = `第${level}关`;
    this.txt_name.text = levelname;
    this.img_head.source = headOf(picture);
    this.img_lock.visible = !isOpen;
  }
}
