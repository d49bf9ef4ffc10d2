/*
 * Forges up to six body parts, with an optional protection that adds to the price. For a part,
 * lineOf, stepOf and figureOf each read the current row from gd.shenmo, and the page base shows
 * what they return. The tick on box_protect is shared state: stepOf reads it for the price and for
 * the message, so a change has to be followed by a new draw. Below the parts, suitText describes
 * the suit held and the one after it.
 */
import type { RowOf } from '#config/tables';
import { getAttr } from '#logic/text/attributeText';
import { Html } from '#logic/Html';
import { fields, numberAt } from '#logic/text/joined';
import { ShenmoModel } from '#net/models/ShenmoModel';
import { skinned } from '#platform/ui/skin/skinned';
import { onTap } from '#platform/ui/touch';
import { cm, gd } from '#registry';
import { celebrate } from '#ui/units/common/celebrate';
import { type Figure, FigurePage } from '#ui/units/growth/FigurePage';
import type { Step } from '#ui/units/growth/Gains';
import type { GrowthLine } from '#ui/units/growth/GrowthPage';

const ENDED = 669;
const TOP = 20;
const [LIT, HEAD, NOT_YET] = [Html.New101, 0xff9d00, 0x9a8a6c];
/** No suit yet, and the last one. */
const Suit = { NONE: 100, LAST: 110 } as const;

/** Six parts of a god-demon body are forged; who pays for protection loses nothing by a failure. */
export class GodBodyPage extends skinned(FigurePage, 'GodBodyPageSkin') {
  protected override subjects = () => [gd.shenmo, gd.bag];
  protected override suit = { text: suitText };
  protected override keys = () => [1, 2, 3, 4, 5, 6].filter((type) => cm.shenmo[type]);

  protected override myCreated(): void {
    super.myCreated();
    // Without this draw the price and the request would keep the tick as it was when the step was
    // last built.
    onTap(this.box_protect, () => this.draw());
  }

  override refr(): void {
    ShenmoModel.ins().send1();
  }

  override update(id: number): void {
    // The flag is read from gd.shenmo, so upInfo must already hold the answer when this runs.
    if (id === ENDED) celebrate(this.grp_scene, gd.shenmo.upInfo?.flag ? 'shenmo/success' : 'shenmo/fail');
  }

  /** The success is told with its answer. */
  protected override grown(): void {}

  protected override lineOf(type: number): GrowthLine {
    const row = gd.shenmo.rowOf(type);
    return {
      name: row?.name ?? '',
      level: `${row?.level ?? 0}级`,
      icon: `part_${type}`,
      dot: gd.shenmo.hint(type),
    };
  }

  protected override stepOf(type: number): Step | undefined {
    const row = gd.shenmo.rowOf(type);
    if (!row) return undefined;
    // At level 20 there is no next row, whatever nextId says; that also hides the protection and
    // the chance.
    const next = row.level < TOP ? cm.shenmo[type]?.[row.nextId] : undefined;
    const isProtected = this.box_protect.selected;
    this.box_protect.visible = !!next;
    return {
      now: row,
      next,
      note: [next && `成功几率：${row.upgrade / 100}%`, row.help].filter(Boolean).join('\n'),
      deal: {
        caption: '升 级',
        price: [row.cost, isProtected && row.extCost].filter(Boolean).join('&'),
        run: () => ShenmoModel.ins().send3(type, isProtected),
      },
    };
  }

  protected override figureOf(type: number): Figure {
    const row = gd.shenmo.rowOf(type);
    return {
      name: row?.name ?? '',
      stage: `${row?.level ?? 0}级`,
      picture: `part_${type}`,
      effect: row?.effect,
    };
  }
}

/**
 * Each part is coloured by its own level, the attributes by the suit as a whole, so an inactive
 * suit can show some parts as reached. Names are matched to part types by position, starting at 1.
 */
function blockOf(suit: RowOf<'shenmosuit'>, isActive: boolean): string {
  const need = numberAt(suit.fazhenSuit, 0);
  const parts = fields(suit.posName).map((name, i) => {
    // A part without a level counts as -1 and so misses even a need of 0.
    const reached = (gd.shenmo.getLevelByType(i + 1) ?? -1) >= need;
    // Two names to a line: the break follows every second one.
    return Html.str(name, reached ? LIT : NOT_YET) + (i % 2 ? '\n' : '  ');
  });
  const state = isActive ? Html.str('  已激活', LIT) : Html.str('  未激活', NOT_YET);
  const colour = isActive ? LIT : NOT_YET;
  return `${Html.str(suit.name, HEAD)}${state}\n${parts.join('')}${getAttr(suit.attribute, { colour })}`;
}

/** The suit that all six parts make, and the next one. */
function suitText(): string {
  const held = gd.shenmo.info?.shenMoSuitConfigId;
  if (!held) return '';
  // An id of 100 shows only 101, as the suit to come; 101 shows itself as active and 102 after it;
  // 110 shows itself alone, since 111 lies past the last.
  const tiers = [
    { id: held, isActive: true },
    { id: held + 1, isActive: false },
  ].filter(({ id }) => id > Suit.NONE && id <= Suit.LAST);
  return tiers
    .flatMap(({ id, isActive }) => (cm.shenmosuit[id] ? [blockOf(cm.shenmosuit[id], isActive)] : []))
    .join('\n');
}
