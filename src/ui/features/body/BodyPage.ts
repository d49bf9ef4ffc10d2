/*
 * Fills a growth page for bodies, each known by its type number. `rowOf` finds the config row of a
 * type, and the list line, the upgrade step and the figure all start from it, so they show the
 * same level.
 */
import { Notif } from '#data/Notif';
import { inOrder } from '#logic/rows';
import { LiantiModel } from '#net/models/LiantiModel';
import { skinned } from '#platform/ui/skin/skinned';
import { cm, gd } from '#registry';
import { celebrate } from '#ui/units/common/celebrate';
import { type Figure, FigurePage } from '#ui/units/growth/FigurePage';
import type { Step } from '#ui/units/growth/Gains';
import type { GrowthLine } from '#ui/units/growth/GrowthPage';

const NAMES: Readonly<Record<number, string>> = {
  101: '血魔之体',
  102: '金刚之体',
  103: '恶魔之体',
  104: '狂暴之体',
  105: '嗜血之体',
};

/**
 * A held body stores the key of its row. One not yet held is shown by the row of its type at level
 * 0.
 */
const rowOf = (type: number) => {
  const held = gd.liantiData.getInfoByType(type);
  return held
    ? cm.lianti[held.value]
    : inOrder(cm.lianti).find((row) => row.type === type && row.level === 0);
};

/** Five bodies are tempered level by level; a step may fail. */
export class BodyPage extends skinned(FigurePage, 'BodyPageSkin') {
  protected override rules = 2805;
  protected override subjects = () => [gd.liantiData, gd.bag];
  protected override keys = () => gd.liantiData.bodies;

  override update(id: number): void {
    // Failure comes as a notification and only plays an effect.
    if (id === Notif.BODY_FAILED) celebrate(this.grp_scene, 'gameui/failureEff');
  }

  protected override lineOf(type: number): GrowthLine {
    return {
      name: NAMES[type] ?? '',
      level: `${rowOf(type)?.level ?? 0}级`,
      icon: `body_${type}`,
      dot: gd.liantiData.getRedPoint(type),
    };
  }

  protected override stepOf(type: number): Step | undefined {
    const now = rowOf(type);
    const run = () => LiantiModel.ins().send3(type);
    // Without a row there is no step. At the last level `nextId` finds no row, so `next` is
    // undefined. `pr` counts hundredths of a percent: 8500 shows as 85%, and 0 shows no note.
    return (
      now && {
        now,
        next: cm.lianti[now.nextId],
        note: now.pr ? `成功率：${now.pr / 100}%` : undefined,
        deal: { caption: '升级', price: now.item, dot: gd.liantiData.getRedPoint(type), run },
      }
    );
  }

  protected override figureOf(type: number): Figure {
    const level = rowOf(type)?.level ?? 0;
    return { name: NAMES[type] ?? '', stage: `${level}级`, picture: `body_${type}` };
  }
}
