import { cm } from '#registry';
import { toNumber } from '#logic/text/joined';
import { prizes, PrizesPop } from '#ui/units/panels/PrizesPop';

/** The groups of the reward table, in the order of the tabs. */
const groups = { 行会: 1, 个人: 2, 会长: 5, 击杀: 6 };
const PERSONAL = 2;

/** What the battle for the flags pays. */
export class DuoQiYuLanPop extends PrizesPop {
  protected override sheets() {
    return Object.entries(groups).map(([name, group]) => {
      const rows = Object.values(cm.kuafuduoqiJiangli[group] ?? {});
      return {
        name,
        title: '夺旗奖励',
        rows: prizes(
          rows.map((row) => ({ ...row, reward: row.giftid })),
          ({ id, rank }) => (group === PERSONAL ? `${id}积分` : { rank: toNumber(rank) }),
        ),
      };
    });
  }
}
