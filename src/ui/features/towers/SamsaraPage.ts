/*
 * Presents the samsara tower and sends the player's fight, sweep or claim. All of it rests on
 * `gd.bossMaps.lunhuitaData`, which `refr` asks for; until that is there the tower is hidden and
 * taps do nothing. `draw` turns the count, reward state and land into visible buttons and notes.
 * `fight` and `sweep` check the data again when tapped and name the reason if they refuse.
 */
import { ArtifactHelp } from '#config/rows/killVip';
import { Html } from '#logic/Html';
import { checkCondition } from '#logic/conditions/check';
import { Lang } from '#logic/Lang';
import { leave } from '#logic/links';
import { numberAt } from '#logic/text/joined';
import { LunhuitaModel, SamsaraReward } from '#net/models/LunhuitaModel';
import { skinned } from '#platform/ui/skin/skinned';
import { cm, gd, ncm } from '#registry';
import { PopCommon } from '#ui/framework/PopCommon';
import { UIBase } from '#ui/framework/UIBase';
import { rewardCells } from '#ui/units/rewardCells';

const RULES = 2727;

/** The samsara tower: a few fights a day, and a reward for all of them. */
export class LunhuitaPanel extends skinned(UIBase, 'LunHuiTaPanelSkin') {
  protected override subjects = () => [gd.recharge, gd.bossMaps, gd.goalVipData, gd.map];

  protected override myCreated(): void {
    this.txt_desc0.textFlow = Html.toEle(Lang.getId(RULES));
    this.addAutoEventListener(() => this.fight(), this.btn_go);
    this.addAutoEventListener(() => this.sweep(), this.btn_sweep);
    this.addAutoEventListener(() => LunhuitaModel.ins().send5(), this.btn_getReward);
  }

  override refr(): void {
    LunhuitaModel.ins().send1();
  }

  protected override draw(): void {
    const tower = gd.bossMaps.lunhuitaData;
    this.grp_tower.visible = !!tower;
    if (!tower) return;
    const { layer, count, totalCount, recState, landID, reward } = tower;
    // A fight is pending in another land when a land is set, fights remain, no reward is ready or
    // claimed, and the player's map is not that land. For land 3 with 2 fights left and the player
    // in land 4, both fight buttons give way to a note naming land 3.
    const isElsewhere =
      landID !== 0 && count > 0 && recState === SamsaraReward.NONE && landID !== gd.map.config.landid;
    // A ready reward blocks further fights until it is claimed. A claimed one does not, as long as
    // the count is above zero.
    const canFight = count > 0 && recState !== SamsaraReward.READY && !isElsewhere;
    this.txt_layer.text = `第${layer}层`;
    this.txt_count.text = `今日剩余：${count}/${totalCount}`;
    this.list_reward.show(rewardCells(reward));
    this.btn_go.visible = canFight;
    this.btn_sweep.visible = canFight;
    this.btn_getReward.visible = recState === SamsaraReward.READY;
    this.updateHint(this.btn_getReward, recState === SamsaraReward.READY);
    // Explains the need for sweeping only to those who see the button and are below the level for
    // it.
    this.txt_desc2.visible = canFight && gd.goalVipData.lv < ArtifactHelp.SWEEP;
    this.txt_desc3.visible = recState === SamsaraReward.CLAIMED && count === 0;
    this.txt_desc4.visible = isElsewhere;
    this.txt_desc4.text = `请先完成第${landID}大陆的挑战！`;
  }

  private fight(): void {
    const tower = gd.bossMaps.lunhuitaData;
    if (!tower) return;
    // The refusal text comes from the row of the first number in the condition, with a general one
    // if there is none.
    if (!checkCondition(tower.condition))
      return ncm.err(cm.conditions[numberAt(tower.condition, 0)]?.txt ?? '条件不足');
    if (tower.count <= 0) return ncm.err('挑战次数已用完，无法挑战');
    LunhuitaModel.ins().send3();
    leave();
  }

  /**
   * Reasons are tested in order, so only the first is told: no fights left, then too low a level,
   * then a count still full. With 3 of 3 left the sweep is refused, with 2 of 3 it is sent.
   */
  private sweep(): void {
    const tower = gd.bossMaps.lunhuitaData;
    if (!tower) return;
    if (tower.count <= 0) ncm.err('挑战次数已用完，无法扫荡');
    else if (gd.goalVipData.lv < ArtifactHelp.SWEEP) ncm.err('需要激活3级法器');
    else if (tower.count >= tower.totalCount) ncm.err('每日挑战全部通关一次后，方可扫荡');
    else LunhuitaModel.ins().send6();
  }
}

/**
 * Frames the tower panel as the single page of a tabbed window.
 */
export class LunhuitaPop extends PopCommon {
  override radioName = ['轮回塔'];
  override pages = [LunhuitaPanel];
}
