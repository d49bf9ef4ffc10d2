import { checkCondition } from '#logic/conditions/check';
import { careerPart } from '#logic/text/career';
import { XinfanewModel } from '#net/models/XinfanewModel';
import { cm, gd, ncm } from '#registry';
import type { Step } from '#ui/units/growth/Gains';

export const [MAIN, SIDE] = [1, 2];

/** The arts by type and group. Tables number them; their names are ours. */
const names: Readonly<Record<number, readonly string[]>> = {
  [MAIN]: ['锐金诀', '长木诀', '玄水诀', '离火诀', '厚土诀'],
  [SIDE]: ['守心诀', '定神诀'],
};

export const artName = (type: number, group: number): string => names[type]?.[group - 1] ?? '';
export const artPicture = (type: number, group: number): string => `art_${type}_${group}`;

/** One level more, unless something lacks: that is told. */
function raise(type: number, group: number): void {
  const row = gd.xinfa2.getXinFa2CfgByLv(type, group);
  if (!row || !cm.xinfa2cfg[row.nextId]) return ncm.err('下级配置不存在');
  if (checkCondition(row.condition, true) && gd.xinfa2.getXinFa2RedState(type, group, true))
    XinfanewModel.ins().send2(type, group);
}

/** Where an art stands, with its words for the hero's career. */
export function artStep(type: number, group: number): Step | undefined {
  const row = gd.xinfa2.getXinFa2CfgByLv(type, group);
  if (!row) return undefined;
  const next = row.nextId ? cm.xinfa2cfg[row.nextId] : undefined;
  const gains = ({ attribute, desc }: typeof row) => ({ attribute, extra: careerPart(desc, '|') });
  return {
    now: gains(row),
    next: next && gains(next),
    end: row.nextId ? '下级配置不存在' : '已升满',
    about: `${type} ${group}`,
    ...(row.cost ? { deal: { caption: '升级', price: row.cost, run: () => raise(type, group) } } : {}),
  };
}

/** What the main arts give together: now, and at which sum there is more. */
export function tierOfArts(): { level: string; text: string } {
  const { totalLv } = gd.xinfa2;
  const now = Object.values(cm.xinfa2Suit).findLast(({ level }) => level <= totalLv);
  const next = now?.nextId ? cm.xinfa2Suit[now.nextId] : undefined;
  return {
    level: next ? `当前等级：${totalLv}级 下一等级：${next.level}级` : `当前等级：${totalLv}级 (已满级)`,
    text: careerPart(now?.desc, '|') || '暂无属性',
  };
}
