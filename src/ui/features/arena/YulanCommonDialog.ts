/*
 * Shows the prizes of an event in sheets, chosen by the number that the window is opened with.
 * Each kind has a function that turns groups of its reward table into rows. A label is either a
 * text or, for rankings, a rank.
 */
import { cm } from '#registry';
import { type PrizeSheet, prizes, PrizesPop } from '#ui/units/panels/PrizesPop';

/** The events whose prizes are shown. */
export const YulanType = { shenbingcheng: 0, jiutian: 1, diyuzhilu: 2 } as const;
const LEADER = 1;

/**
 * Functions rather than finished sheets, so that cm is read when a dialog asks and not while the
 * module loads.
 */
const sheets: Readonly<Record<number, () => PrizeSheet[]>> = {
  [YulanType.shenbingcheng]: () => [
    {
      name: '积分',
      title: '积分奖励预览',
      rows: prizes(cm.sbkkfRewardPoint[1], ({ point }) => `${point}积分`),
    },
    {
      name: '击杀',
      title: '击杀排行奖励预览',
      rows: prizes(cm.sbkkfRewardPoint[2], ({ point }) => ({ rank: point })),
    },
    {
      name: '占领',
      title: '占领奖励预览',
      rows: prizes(cm.sbkkfRewardPoint[3], ({ point }) => (point === LEADER ? '会长奖励' : '会员奖励')),
    },
  ],
  // Group 3 of this table is left out: the third sheet reads group 4.
  [YulanType.jiutian]: () => [
    { name: '层数', title: '层数奖励预览', rows: prizes(cm.jiutian[1], ({ num }) => `${num}层`) },
    { name: '击杀', title: '击杀数奖励预览', rows: prizes(cm.jiutian[2], ({ param }) => `击杀${param}人`) },
    {
      name: '排行',
      title: '击杀排行奖励预览',
      rows: prizes(cm.jiutian[4], ({ param }) => ({ rank: param })),
    },
  ],
  [YulanType.diyuzhilu]: () => [
    {
      name: '积分',
      title: '积分排行奖励预览',
      rows: prizes(cm.diyuReward[1], ({ param }) => ({ rank: param })),
    },
    {
      name: '击杀',
      title: '击杀排行奖励预览',
      rows: prizes(cm.diyuReward[2], ({ param }) => ({ rank: param })),
    },
  ],
};

/** What an event pays, before it is earned. */
export class YulanCommonDialog extends PrizesPop<number> {
  /**
   * A kind that is not in the table gives no sheets.
   */
  protected override sheets(kind: number): PrizeSheet[] {
    return sheets[kind]?.() ?? [];
  }
}
