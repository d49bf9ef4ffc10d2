/*
 * Puts the hero's achievement level, a bar of his points and the arena tasks on one page, and
 * lists the levels' rewards in a popup. The page takes level and count from gd.xiuLuoAchievement
 * and looks up the rest in the level table on each draw.
 */
import { arenaLevels, arenaTasks } from '#data/battles/arenaClaims';
import { onTap } from '#platform/ui/touch';
import { skinned } from '#platform/ui/skin/skinned';
import { cm, gd, uim } from '#registry';
import { PopUpBase } from '#ui/framework/PopUpBase';
import { UIBase } from '#ui/framework/UIBase';
import { rewardCells } from '#ui/units/rewardCells';

const REWARDS = 588;

/** Achievements in the arena: tasks, and the level that they raise. */
export class XiuLuoAchievement extends skinned(UIBase, 'XiuLuoAchievementSkin') {
  protected override subjects = () => [gd.xiuLuoAchievement, gd.task];

  protected override myCreated(): void {
    super.myCreated();
    onTap(this.btn_go, () => uim.showOrHide(REWARDS));
  }

  protected override draw(): void {
    const { level, count, rewardRedHint } = gd.xiuLuoAchievement;
    const next = cm.xiuluochengjiulevel[level + 1];
    // The bar runs to the points in the row of the present level, while rewards come from the row
    // after it. A level without a row counts as 0 points.
    const point = cm.xiuluochengjiulevel[level]?.point ?? 0;
    this.txt_level.text = `${level}级`;
    this.grp_next.visible = !!next;
    this.txt_max.visible = !next;
    // At least 1, so the bar has a range even at 0 points. With 70 of 50 points the bar stops at
    // 50, while its label still says 70/50.
    this.bar.maximum = Math.max(1, point);
    this.bar.value = Math.min(count, this.bar.maximum);
    this.bar.labelFunction = () => `${count}/${point}`;
    this.rewards.show(rewardCells(next?.trueReward));
    this.updateHint(this.btn_go, rewardRedHint);
    this.list.show(arenaTasks());
  }
}

/** What the levels of achievements give. */
export class XiuLuoAchievementReward extends skinned(PopUpBase, 'XiuLuoAchievementRewardSkin') {
  protected override subjects = () => [gd.xiuLuoAchievement];

  protected override draw(): void {
    this.list.show(arenaLevels());
  }
}
