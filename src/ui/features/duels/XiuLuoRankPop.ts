/*
 * Shows the arena's ranking with the reward for each place, and in a second popup the reward for
 * each rank. The ranking is asked for whenever the window is refreshed and drawn from
 * gd.honourbattle. Rewards are looked up in the config tables, not taken from the server's answer.
 */
import { checkCondition } from '#logic/conditions/check';
import { present } from '#logic/lists';
import { numberAt } from '#logic/text/joined';
import { GamepvpModel } from '#net/models/GamepvpModel';
import { ItemRenderer } from '#platform/controls/ItemRenderer';
import { skinned } from '#platform/ui/skin/skinned';
import { cm, gd } from '#registry';
import { PopUpBase } from '#ui/framework/PopUpBase';
import type { Rank } from '#ui/units/panels/Rank';
import { rewardCells } from '#ui/units/rewardCells';
import { stepName } from './steps';

const PLACES = 100;
const PODIUM = [1, 2, 3];
/** The rank and stars of a place that nobody holds yet. */
const VACANT = 43130;

/** What a place earns, with what comes on top of it now. */
function rewardOf(rank: number): string {
  // A place without a row in the table earns nothing: the result is an empty string. The extra
  // items join only while their condition holds, and empty parts are filtered out first so that no
  // stray "&" is left in the list.
  const { item = '', items = '', conditions } = cm.pvpladderRankReward[rank] ?? {};
  return [item, checkCondition(conditions) ? items : ''].filter(Boolean).join('&');
}

function places(): Rank[] {
  const held = present(gd.honourbattle.wzzbRankInfo?.rankBean).slice(0, PLACES);
  // The hero's own line is recognised by his name, since the comparison here uses roleName and no
  // id.
  const ranks = held.map(({ rank, dan, star, roleName: name }) => ({
    rank,
    name,
    own: name === gd.player.roleName,
    score: stepName(dan, star),
    reward: rewardOf(rank),
  }));
  const vacant = cm.global[VACANT]?.value;
  const score = stepName(numberAt(vacant, 0), numberAt(vacant, 1));
  // The podium is filled up even when few places are held: with one holder, 2 and 3 are added as
  // vacant; with three or more, none. Places from 4 on appear only when somebody holds them.
  const free = PODIUM.filter((place) => place > held.length);
  return [...ranks, ...free.map((rank) => ({ rank, name: '虚位以待', score, reward: rewardOf(rank) }))];
}

/** The ranking of the arena, with what each place brings. */
export class XiuLuoRankPop extends skinned(PopUpBase, 'XiuLuoRankPopSkin') {
  protected override subjects = () => [gd.honourbattle];

  override refr(): void {
    super.refr();
    GamepvpModel.ins().send24(1);
  }

  protected override draw(): void {
    const { wzzbRankInfo, wzzbCountInfo } = gd.honourbattle;
    const { rank = 0, dan = 1, stars = 1 } = wzzbCountInfo.playerBean ?? {};
    // Until the ranking has arrived, the hero's line is drawn from his own record, and without
    // that from place 0 and the first step of the first rank.
    const { selfRank, selfDan, selfStar } = wzzbRankInfo ?? { selfRank: rank, selfDan: dan, selfStar: stars };
    this.list.show(places());
    const score = stepName(selfDan, selfStar);
    this.own_rank.data = { rank: selfRank, name: gd.player.roleName, score, reward: rewardOf(selfRank) };
  }
}

interface RankReward {
  type: number;
  bigname: string;
  reward: string;
}

class RankRewardRow extends skinned(ItemRenderer<RankReward>, 'XiuLuoRewardRowSkin') {
  protected override dataChanged(): void {
    if (!this.data) return;
    const { type, bigname, reward } = this.data;
    this.img_rank.source = `arena_rank_${type}`;
    this.txt_name.text = bigname;
    this.rewards.show(rewardCells(reward));
  }
}

/** What each rank of the arena brings, the highest first. */
export class XiuLuoRewardPop extends skinned(PopUpBase, 'XiuLuoRewardPopSkin') {
  protected override myCreated(): void {
    super.myCreated();
    this.list.itemRenderer = RankRewardRow;
  }

  protected override draw(): void {
    // A rank has several steps, and its first one stands for it here. Ranks without a step 1 are
    // dropped, and so are those whose first step has no reward.
    const firsts = Object.values(cm.xiuluoduanwei).flatMap((steps) => steps[1] ?? []);
    this.list.show(firsts.filter(({ reward }) => reward).toSorted((a, b) => b.id - a.id));
  }
}
