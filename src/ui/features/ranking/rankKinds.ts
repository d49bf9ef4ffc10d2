import type { RankEntry } from '#data/social/RankData';
import { formationText } from '#logic/text/formationText';
import { cm } from '#registry';

/** A kind of ranking: its name, the heading of its last column, and what stands there. */
export interface RankKind {
  kind: number;
  name: string;
  heading: string;
  value(entry: RankEntry): string;
  /** It can be seen for one career alone. */
  careers?: boolean;
}

const [FIRST_TOWER, SECOND_TOWER] = [100_000, 200_000];
/** Beyond this rebirth the level says no more. */
const HOLY = 100;

function levelText({ rein = 0, level = 0 }: RankEntry): string {
  const reborn = cm.zhuanshengtype[rein]?.level ?? 0;
  return (reborn > 0 ? `${reborn}转` : '') + (reborn > HOLY ? '' : `${level}级`);
}

const guild = ({ unionName }: RankEntry): string => unionName;

export const rankKinds: readonly RankKind[] = [
  { kind: 1, name: '等级榜', heading: '等级', value: levelText, careers: true },
  { kind: 11, name: '战士榜', heading: '行会', value: guild },
  { kind: 12, name: '法师榜', heading: '行会', value: guild },
  { kind: 13, name: '道士榜', heading: '行会', value: guild },
  {
    kind: 4,
    name: '阵法榜',
    heading: '阵法等级',
    value: ({ zhenFa }) => formationText(zhenFa?.toNumber() ?? 0),
    careers: true,
  },
  {
    kind: 15,
    name: '圣器榜',
    heading: '圣器星级',
    value: ({ hallowsStar = 0 }) => `${hallowsStar}星`,
    careers: true,
  },
  {
    kind: 16,
    name: '通天榜',
    heading: '层数',
    value: ({ tongTianRoadId = FIRST_TOWER }) => String(tongTianRoadId - FIRST_TOWER),
    careers: true,
  },
  {
    kind: 17,
    name: '异火榜',
    heading: '层数',
    value: ({ tongTianRoad2Id = SECOND_TOWER }) => String(tongTianRoad2Id - SECOND_TOWER),
    careers: true,
  },
  {
    kind: 14,
    name: '光环榜',
    heading: '光环',
    value: ({ guanghuan = 0 }) => `${guanghuan}级`,
    careers: true,
  },
];
/** Only who is led there sees the ranking of auras. */
export const AURAS = 14;
