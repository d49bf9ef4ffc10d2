/*
 * Offers the next reward for the hero's own score in the flag battle. Score and taken rewards come
 * from gd.crossunionoccupy, the steps from the personal group of the reward table, and a claim
 * goes out through the model.
 */
import { CrossunionoccupyModel } from '#net/models/CrossunionoccupyModel';
import { cm, gd, uim } from '#registry';
import { nextClaim } from '#ui/units/panels/nextClaim';
import { type PanelContent, SidePanel } from '#ui/units/panels/SidePanel';

const [PRIZES, STRONGHOLDS] = [350, 351];
const PERSONAL = 2;

/** The battle for the flags: what the hero's own score brings next. */
export class H5HomeDuoQiCtrl2 extends SidePanel {
  protected override subjects = () => [gd.crossunionoccupy];

  protected override content(): PanelContent {
    const { selfScore = 0, hasReward = [] } = gd.crossunionoccupy.crossunionoccupyInfo ?? {};
    // In this group the row's id is also its price in points: row 50 is reached at a score of 50
    // and claimed with send1(50).
    const steps = Object.values(cm.kuafuduoqiJiangli[PERSONAL] ?? {}).map(({ id, giftid }) => ({
      id,
      target: id,
      reward: giftid,
    }));
    return {
      title: '个人积分',
      prizes: () => uim.show(PRIZES),
      claim: nextClaim(steps, {
        title: '积分奖励',
        now: selfScore,
        taken: hasReward,
        claim: (id) => CrossunionoccupyModel.ins().send1(id),
      }),
      acts: [{ caption: '据点', run: () => uim.show(STRONGHOLDS) }],
    };
  }
}
