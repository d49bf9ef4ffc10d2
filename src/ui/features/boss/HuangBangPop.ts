/*
 * Shows the current order from gd.huangbangling and lets the player fight for it, give it up or
 * take its reward. Each draw reads the order afresh and picks one of two states: a running order
 * has a countdown and tabs to compare rewards, a finished one offers the reward it earned. The
 * buttons send requests through the model, and draw closes the window once there is no order.
 */
import { followToFight } from '#logic/links';
import { onAgree } from '#logic/onAgree';
import { ImperialedictchallengeModel } from '#net/models/ImperialedictchallengeModel';
import { onTap } from '#platform/ui/touch';
import { skinned } from '#platform/ui/skin/skinned';
import { AlertDialog, cm, gd } from '#registry';
import { PopUpBase } from '#ui/framework/PopUpBase';
import { rules } from '#ui/units/common/rules';
import { rewardCells } from '#ui/units/rewardCells';

const RULES = 2737;
/** Above it the order is done. */
const RUNNING = 2;
/**
 * The values serve both as keys of the tabs and as the type of a finished order.
 */
const Kill = { OWN: 1, HELP: 2 } as const;

/** The order of an edict token: one boss to bring down in time, alone or by helping others. */
export class HuangBangPop extends skinned(PopUpBase, 'HuangBangPopSkin') {
  protected override subjects = () => [gd.huangbangling, gd.bag];

  protected override myCreated(): void {
    super.myCreated();
    const model = ImperialedictchallengeModel.ins();
    this.kinds.show([
      { key: Kill.OWN, name: '击杀奖励' },
      { key: Kill.HELP, name: '协助奖励' },
    ]);
    this.kinds.onChoose(() => this.draw());
    onTap(this.btn_fight, () => {
      // Read at the tap, not when the window is made, so that it follows the order that holds now.
      const { linkID, monsterConfigId } = gd.huangbangling.data ?? {};
      followToFight(linkID, monsterConfigId);
    });
    const giveUp = onAgree(() => model.send2());
    onTap(this.btn_give, () => {
      AlertDialog.showAlert('放弃后皇榜令不退还，确定放弃吗？', '', ['取消', '确定'], giveUp);
    });
    onTap(this.btn_take, () => {
      model.send5(false);
      this.closeUI();
    });
    rules(this.btn_help, RULES);
  }

  protected override draw(): void {
    const order = gd.huangbangling.data;
    const row = cm.huangbanglingCfg[order?.configId ?? 0];
    // An order whose row is not in the table closes the window too, since its rewards and price
    // come from there.
    if (!order || !row) return this.closeUI();
    const isDone = order.state > RUNNING;
    this.currentState = isDone ? 'done' : 'up';
    this.preview.monster = order.monsterConfigId;
    this.txt_name.text = cm.monster[order.monsterConfigId]?.name ?? '';
    this.allowance.show({ name: '剩余奖励次数', left: order.killCount });
    this.txt_time.visible = !isDone && order.time > 0;
    if (!isDone) this.txt_time.until(order.time);
    // While the order runs, the chosen tab only previews a reward; once it is done, the type of
    // the order decides. State 2 still runs and state 3 is done.
    const kind = isDone ? order.type : this.kinds.chosen;
    this.rewards.show(rewardCells(kind === Kill.OWN ? row.reward : row.aidReward));
    this.double.show(
      isDone
        ? {
            caption: '双倍领取',
            price: row.cost,
            lack: '道具不足',
            run: () => {
              // The flag asks for the double reward; the plain button sends false.
              ImperialedictchallengeModel.ins().send5(true);
              this.closeUI();
            },
          }
        : undefined,
    );
  }
}
