import { formationText } from '#logic/text/formationText';
import { checkOpenLevel } from '#logic/conditions/openLevel';
import { present } from '#logic/lists';
import { inOrder } from '#logic/rows';
import { getCareerName, SectionToChinese } from '#logic/text/texts';
import { cm, gd } from '#registry';

/** A line of a character's profile. */
export interface Fact {
  name: string;
  value: string;
}

const REBIRTH = 300;
const [FORMATION, RAISED_PET] = [1, 1];
/** The open days of the server from which some lines are told. */
const Since = { GENERAL: 1, MOUNT: 5 } as const;
/** From this rebirth on the hero is holy, and is counted anew. */
const HOLY = 100;
const NONE = '无';
/** The row of `zuoqi` of who has no mount yet. */
const ON_FOOT = 1;

function mountFact(rowId: number): Fact[] {
  const row = cm.zuoqi[rowId];
  return row && gd.serv.openDay >= Since.MOUNT
    ? [{ name: '坐\u3000\u3000骑', value: rowId === ON_FOOT ? NONE : `${row.level}阶${row.star}星` }]
    : [];
}

/** Ten stars a stage: a full one shows all ten. */
const starOf = (level: number): number => (level === 0 ? 0 : level % 10 || 10);

function generalFact(level: number): Fact[] {
  if (gd.serv.openDay < Since.GENERAL) return [];
  const row = cm.mochong[RAISED_PET]?.[level];
  if (!row) return [];
  return [
    {
      name: '神\u3000\u3000将',
      value: `${SectionToChinese(row.rank)}阶${SectionToChinese(starOf(level))}星`,
    },
  ];
}

function rebirthFact(): Fact[] {
  if (!checkOpenLevel(REBIRTH)) return [];
  const { lv } = gd.zhuansheng;
  return [
    lv > HOLY
      ? { name: '化\u3000\u3000圣', value: `${lv - HOLY}阶` }
      : { name: '转\u3000\u3000生', value: `${lv}转` },
  ];
}

/** The hero's growth in a few lines. */
export const ownProfile = (): Fact[] => [
  { name: '职\u3000\u3000业', value: getCareerName(gd.player.career) },
  { name: '等\u3000\u3000级', value: `${gd.player.level}级` },
  { name: '行\u3000\u3000会', value: gd.union.unionName || NONE },
  ...rebirthFact(),
  { name: '阵\u3000\u3000法', value: formationText(gd.zhenfa.levelOf(FORMATION)) },
  { name: '时\u3000\u3000装', value: `${gd.fame.getMaxFashionLv()}级` },
  ...generalFact(gd.mochong.data?.mochong[RAISED_PET] ?? 0),
  ...mountFact(gd.zuoqi.zuoqiInfo.cfgId),
];

/** The same of the player whom the hero looks at. */
export function viewedProfile(): Fact[] {
  const { otherPlayer: other } = gd.viewed;
  if (!other) return [];
  const rebirth = cm.zhuanshengtype[other.rein];
  const pet = present(other.moChongBeanList).find(({ type }) => type === RAISED_PET);
  const petLevel = inOrder(cm.mochong[RAISED_PET]).find(({ id }) => id === pet?.cfgId)?.level ?? 0;
  return [
    { name: '职\u3000\u3000业', value: getCareerName(other.career) },
    { name: '等\u3000\u3000级', value: `${other.level}级` },
    { name: '行\u3000\u3000会', value: other.unionName || NONE },
    ...(other.rein ? [{ name: '转\u3000\u3000生', value: `${rebirth?.level ?? 0}转` }] : []),
    { name: '阵\u3000\u3000法', value: formationText(other.zhenFaLV) },
    { name: '时\u3000\u3000装', value: `${cm.title[other.fashionNbValueMaxId]?.nbvalue ?? 0}级` },
    ...generalFact(petLevel),
    ...mountFact(other.zuoQi),
  ];
}
