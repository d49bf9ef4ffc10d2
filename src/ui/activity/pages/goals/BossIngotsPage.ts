/*
 * Shows the ingot bonus of the continent's level above a coloured list of goals. Each draw finds
 * the level by checking the conditions in wuxianboss, and takes the rate from that level's row.
 */
import { goalClaims } from '#data/activity/goalClaims';
import { checkCondition } from '#logic/conditions/check';
import { Html } from '#logic/Html';
import { skinned } from '#platform/ui/skin/skinned';
import { cm, gd } from '#registry';
import { ActivityPage } from '#ui/activity/ActivityPage';

/** From the most common goal to the rarest; white from then on. */
const COLOURS = [0xffffff, 0x01f801, 0xebeb00, 0xe070ff, 0xff8a00];
const WHITE = 16777215;
const SHARE = 4013;

/** Bosses leave more ingots, the further the continent has come. */
export class BossIngotsPage extends skinned(ActivityPage, 'BossIngotsPageSkin') {
  static readonly showTypes = [20_003];
  protected override subjects = () => [gd.activity, gd.player, gd.serv];

  protected override draw(): void {
    const { id, timeText } = this.row;
    const levels = cm.wuxianboss[id] ?? [];
    // The last level whose conditions hold counts, numbered from 1. If none holds, level is 0, no
    // row is found and the rate reads 0%; a rate of 1500 reads 15%.
    const level = levels.findLastIndex(({ conditions }) => checkCondition(conditions)) + 1;
    const rate = `${(levels[level - 1]?.rate ?? 0) / 100}%`;
    this.txt_when.text = timeText;
    this.txt_level.textFlow = Html.toEle(
      `当前大陆等级：${Html.str1(level, SHARE)}级，你享受元宝加成：${Html.str1(rate, SHARE)}`,
    );
    // Colours go by place, so the sixth goal and later ones are white.
    this.list.show(
      goalClaims(id).map((claim, place) => ({
        ...claim,
        title: Html.str(claim.title, COLOURS[place] ?? WHITE),
      })),
    );
  }
}
