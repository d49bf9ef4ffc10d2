/*
 * Composes the text of the set's bonuses for six and for ten pieces, and shows it in a window as a
 * present and a coming part. `fuxiSuit` picks the tiers from the levels of the pieces, and
 * `tierText` and `names` turn them into markup. An empty string means nothing to tell, and `draw`
 * hides that part.
 */
import type { RowOf } from '#config/tables';
import { getAttr } from '#logic/text/attributeText';
import { Html } from '#logic/Html';
import { inOrder } from '#logic/rows';
import { skinned } from '#platform/ui/skin/skinned';
import { cm, gd } from '#registry';
import { PopUpBase } from '#ui/framework/PopUpBase';

/**
 * The table is nested by level, then by kind, and ends in a list of which `tierAt` takes the first
 * entry.
 */
type Tier = NonNullable<NonNullable<RowOf<'fuxitaozhuang'>[number]>[number]>;

const [LIT, HEAD, NOT_YET] = [Html.New101, 0xff9d00, 0x9a8a6c];
/** The kinds of tiers: six pieces, and ten. */
const Kind = { SIX: 1, TEN: 2 } as const;
/** The row whose six-piece tier stands in where a level has tiers of one kind only. */
const STAND_IN = 5;

const tierAt = (level: number, kind: number): Tier | undefined => cm.fuxitaozhuang[level]?.[kind]?.[0];
/**
 * Tier ids are not the keys of the table, so all tiers are searched. An id of 0 or undefined finds
 * none, which is how a last tier ends the chain.
 */
const tierBy = (id: number | undefined): Tier | undefined =>
  inOrder(cm.fuxitaozhuang)
    .flatMap((kinds) => inOrder(kinds).flat())
    .find((tier) => id && tier.id === id);
const levels = (): number[] => Object.keys(cm.fuxi).map((type) => gd.fuxiData.levelOf(Number(type)));

/** All pieces by name: those that have reached the level are lit. */
function names(level: number): string {
  return gd.fuxiData
    .getFuxiEquipsData()
    .map(({ data }) => Html.str(data?.name ?? '', (data?.level ?? 0) >= level ? LIT : NOT_YET))
    .join('   ');
}

/**
 * `level` is only the number shown; the pieces are counted against the tier's own level.
 */
function tierText(tier: Tier | undefined, level = tier?.level ?? 0): string {
  if (!tier) return '';
  // For a tier of level 2 that needs six, pieces at levels 3, 3, 2 and 0 give (3/6), which is not
  // lit.
  const owned = levels().filter((held) => held > 0 && held >= tier.level).length;
  const count = Html.str(`(${owned}/${tier.num})`, owned >= tier.num ? LIT : NOT_YET);
  const gains = getAttr(tier.attribute, { colour: 4013, perLine: 2 });
  return [`${count}${Html.str(`件伏羲装备达到${level}阶`, HEAD)}`, gains, tier.desc]
    .filter(Boolean)
    .join('\n');
}

/** What six and ten pieces of the set give together, now and next. */
export function fuxiSuit(): { now: string; next: string } {
  const owned = levels().filter((level) => level > 0);
  // With fewer than six active pieces nothing is in force, so both tiers of level 1 are shown as a
  // preview.
  if (owned.length < 6) {
    const tiers = [tierText(tierAt(1, Kind.SIX)), tierText(tierAt(1, Kind.TEN))];
    return { now: '', next: [names(1), ...tiers].filter(Boolean).join('\n') };
  }
  const [six, ten] = [gd.fuxiData.getMinLv(6), gd.fuxiData.getMinLv(10)];
  // A level with one kind of tier has no six-piece tier of its own to rely on: the one at level 5
  // is used, and no next six-piece tier is told.
  const hasBoth = Object.keys(cm.fuxitaozhuang[six] ?? {}).length > 1;
  const nowSix = tierAt(hasBoth ? six : STAND_IN, Kind.SIX);
  const nowTen = tierAt(ten, Kind.TEN);
  // Without a ten-piece tier its text is empty and gets filtered out, and the second row of names
  // is judged by level 1.
  const now = [names(six), tierText(nowSix, six), names(nowTen?.level ?? 1), tierText(nowTen, ten)];
  const next = [hasBoth ? tierText(tierBy(nowSix?.nextId)) : '', tierText(tierBy(nowTen?.nextId))];
  return { now: now.filter(Boolean).join('\n'), next: next.filter(Boolean).join('\n') };
}

/** The window of the Fuxi suit. */
export class FuxiTaoZhuangSuit extends skinned(PopUpBase, 'FuXiSuitSkin') {
  protected override subjects = () => [gd.fuxiData];

  protected override createBlackRect(): void {
    this.addBackdrop(0.35);
  }

  protected override draw(): void {
    const { now, next } = fuxiSuit();
    this.grp_now.visible = now !== '';
    this.grp_next.visible = next !== '';
    this.txt_now.textFlow = Html.toEle(now);
    this.txt_next.textFlow = Html.toEle(next);
  }
}
