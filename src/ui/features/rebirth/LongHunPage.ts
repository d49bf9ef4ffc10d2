/*
 * Shows three dragon souls and raises the chosen one. The base page asks for list lines, a step, a
 * figure and the drawing of the chosen key, and each answer is read anew from gd.longHunData, so
 * no progress is kept here. A tap on the deal sends the type to LongHunUpModel, and the tip on the
 * guard picture is put together from the buffs of the held row.
 */
import type { RowOf } from '#config/tables';
import { checkCondition } from '#logic/conditions/check';
import { getDiscontentCondition } from '#logic/conditions/show';
import { Html } from '#logic/Html';
import { numberAt } from '#logic/text/joined';
import { LongHunUpModel } from '#net/models/LongHunUpModel';
import { skinned } from '#platform/ui/skin/skinned';
import { cm, gd, TipsManager } from '#registry';
import { tipOn } from '#ui/framework/tipOn';
import { type Figure, FigurePage } from '#ui/units/growth/FigurePage';
import type { Step } from '#ui/units/growth/Gains';
import type { GrowthLine } from '#ui/units/growth/GrowthPage';
import { SoulRing } from './SoulRing';

type Row = NonNullable<RowOf<'longhun'>[number]>;

const DRAGONS: Readonly<Record<number, { name: string; color: number }>> = {
  1: { name: '苍龙', color: 0x3fd0a0 },
  2: { name: '炎龙', color: 0xff8a30 },
  3: { name: '玄龙', color: 0xb070ff },
};
const STEPS = 10;
/** Five rings on each side bend round the dragon. */
const BEND = [26, 10, 4, 10, 26];
const [RING, ROW, FIRST, WIDTH] = [48, 56, 150, 352];
const [HEAD, LIT, NOT_YET] = [0xff9d00, Html.New101, 0x9a8a6c];

/** Three dragon souls, each with ten rings of ten steps, which lend their protection. */
export class LongHunPage extends skinned(FigurePage, 'LongHunSkin') {
  protected override rules = 3336;
  protected override subjects = () => [gd.longHunData, gd.bag, gd.zhuansheng];
  protected override keys = () => Object.keys(DRAGONS).map(Number);
  private readonly rings: SoulRing[] = [];

  protected override myCreated(): void {
    super.myCreated();
    for (let i = 0; i < STEPS; i++) {
      const ring = this.grp_rings.addChild(new SoulRing());
      const edge = BEND[i % 5]!;
      // Rings 0 to 4 go down the left side and 5 to 9 down the right, where the bend is mirrored.
      // Ring 1 lies at x 10, y 150 + 56 = 206, and ring 6 at the same height with x 352 - 48 - 10
      // = 294.
      ring.position.set(i < 5 ? edge : WIDTH - RING - edge, FIRST + (i % 5) * ROW);
      this.rings.push(ring);
    }
    tipOn(this.img_bh, ({ xx, yy, x }) => {
      const row = gd.longHunData.rowOf(this.chosen ?? 0);
      if (row) TipsManager.Instance.showTips(0, { text: protectionOf(row), xx, yy }, 3, x);
    });
  }

  override refr(): void {
    LongHunUpModel.ins().send3();
  }

  protected override lineOf(type: number): GrowthLine {
    return {
      name: DRAGONS[type]?.name ?? '',
      level: `${gd.longHunData.levelOf(type)}级`,
      icon: `dragon_${type}`,
      dot: gd.longHunData.checkRedHint(type),
    };
  }

  protected override stepOf(type: number): Step | undefined {
    const row = gd.longHunData.rowOf(type);
    if (!row) return undefined;
    // Price and condition stand in the row to be reached, not in the held one. The deal gets
    // either run or a hint, so an unmet condition cannot send the request.
    const next = nextOf(row);
    const run = () => LongHunUpModel.ins().send2(type);
    const isFree = checkCondition(next?.condition);
    return {
      now: { attribute: row.attr },
      next: next && { attribute: next.attr },
      note: isFree ? undefined : getDiscontentCondition(next?.condition ?? ''),
      deal: {
        caption: '升 级',
        price: next?.needItem,
        lack: '道具不足！',
        ...(isFree ? { run } : { hint: '转生等级不足！' }),
      },
    };
  }

  protected override figureOf(type: number): Figure {
    const row = gd.longHunData.rowOf(type);
    return {
      name: DRAGONS[type]?.name ?? '',
      stage: `${row?.level ?? 0}级`,
      picture: `dragon_${type}`,
      effect: numberAt(row?.model, 0),
      faint: !row?.level,
    };
  }

  protected override drawKey(type: number): void {
    super.drawKey(type);
    const row = gd.longHunData.rowOf(type);
    this.img_bh.source = `guard_${type}`;
    this.rings.forEach((ring, i) => {
      // A rank above the ring's number fills it; otherwise ten steps are taken off the level for
      // each ring before. At rank 3 and level 24, rings 0 and 1 are full, ring 2 gets 24 - 20 = 4,
      // and ring 3 gets -6, which it shows as locked.
      const isFull = (row?.rank ?? 0) > i + 1;
      const steps = isFull ? STEPS : (row?.level ?? 0) - STEPS * i;
      ring.show(steps, DRAGONS[type]?.color ?? 0, row?.effect1 ?? 0);
    });
  }
}

/**
 * Looks within the same dragon. If next finds no row, the step has neither further gains nor a
 * price.
 */
const nextOf = (row: Row): Row | undefined => cm.longhun[row.type]?.[row.next];

function blockOf(id: number, isActive: boolean): string {
  const buff = cm.buff[id];
  if (!buff) return '';
  const state = isActive ? Html.str('   已激活', LIT) : Html.str('    未激活', NOT_YET);
  const text = isActive ? buff.txt : Html.str(buff.txt, NOT_YET);
  return `${Html.str(buff.buffName, HEAD)}${state}\n${buff.buffTips}\n${text}`;
}

/** What a dragon protects from, and what it will with its next ring. */
function protectionOf(row: Row): string {
  // The buff to come is taken to be the following id, so the buffs of a dragon must be numbered
  // without gaps. With buff 12 held the tip shows 12 as active and 13 as not yet; on the last row
  // just 12 is left.
  if (row.buffId) {
    return [blockOf(row.buffId, true), row.next && blockOf(row.buffId + 1, false)].filter(Boolean).join('\n');
  }
  // With no buff held, the first row of this dragon that has one tells what is to come.
  const first = Object.values(cm.longhun[row.type] ?? {}).find((one) => one?.buffId);
  return first ? blockOf(first.buffId, false) : '';
}
