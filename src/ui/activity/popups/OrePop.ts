/*
 * Lists the ores with their rewards, marks the one the hero carries, and sends it in on a tap.
 * Both the drawing and the tap go through the getters ore and rewardsLeft, which read the current
 * state each time, so a tap does not depend on what was last drawn.
 */
import { Global, globalNumber } from '#logic/globals';
import { inOrder } from '#logic/rows';
import { MapModel } from '#net/models/MapModel';
import { ItemRenderer } from '#platform/controls/ItemRenderer';
import { skinned } from '#platform/ui/skin/skinned';
import { onTap } from '#platform/ui/touch';
import { cm, emIns, gd, ncm } from '#registry';
import { PopUpBase } from '#ui/framework/PopUpBase';
import { rewardCells } from '#ui/units/rewardCells';

/** Ores are named by the monsters that they are hewn from, and the crystal is always taken. */
const FIRST_ORE = 973;
/**
 * This ore is exempt from the limit on rewards when it is handed in.
 */
const CRYSTAL = 976;

interface Ore {
  name: string;
  reward: string;
  carried: boolean;
}

class OreRow extends skinned(ItemRenderer<Ore>, 'OreRowSkin') {
  protected override dataChanged(): void {
    if (!this.data) return;
    const { name, reward, carried } = this.data;
    this.txt_name.text = name;
    this.rewards.show(rewardCells(reward));
    this.img_carried.visible = carried;
  }
}

/** Takes the ore that the hero has carried out of the mine. */
export class OrePop extends skinned(PopUpBase, 'OrePopSkin') {
  protected override subjects = () => [gd.inst, gd.arpgInst];

  private get ore(): number {
    // 0 stands for no ore, also while there is no hero.
    return emIns.firstPlayer?.playerObject?.kuangmai ?? 0;
  }

  private get rewardsLeft(): number {
    return globalNumber(Global.ORE_DELIVERIES) - (gd.inst.kuangmaiInfo?.submitCount ?? 0);
  }

  protected override myCreated(): void {
    super.myCreated();
    this.ores.itemRenderer = OreRow;
    onTap(this.btn_submit, () => {
      // The order matters: empty hands are reported before the limit. With 5 deliveries allowed
      // and 4 made, ore 973 still goes through; after 5 it is refused, but 976 is sent.
      if (this.ore === 0) ncm.err('无可提交矿石，请前往开采');
      else if (this.ore !== CRYSTAL && this.rewardsLeft <= 0) ncm.err('奖励次数不足，无法提交');
      else MapModel.ins().send88();
    });
  }

  protected override draw(): void {
    // A row's place gives its monster, 973 for the first and 976 for the fourth, so the table's
    // order must follow the monsters' ids.
    this.ores.show(
      inOrder(cm.kuangmaizhengduo).map(({ reward }, place) => ({
        name: cm.monster[FIRST_ORE + place]?.name ?? '',
        reward,
        carried: FIRST_ORE + place === this.ore,
      })),
    );
    // More deliveries than allowed would make the difference negative; 0 is shown instead.
    this.txt_left.text = `${Math.max(0, this.rewardsLeft)}/${globalNumber(Global.ORE_DELIVERIES)}`;
    this.txt_left.textStyle = this.rewardsLeft > 0 ? 'good' : 'bad';
  }
}
