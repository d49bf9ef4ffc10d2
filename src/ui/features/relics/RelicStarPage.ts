/*
 * Fills the growth page for activating relics and raising their stars. One request serves both:
 * the caption alone tells a first activation from a further star, by whether the star track is
 * active. Lines carry a star count for RelicRow, which is set as the list's renderer once the page
 * is created. A further button leads to the trial page of the relic window.
 */
import { ItemColumn } from '#config/rows/item';
import { RelicTrack } from '#config/rows/shengqi';
import { type ArtifactRow } from '#data/relics/ShengQiBase';
import { canStep } from '#data/shapes/steps';
import { follow } from '#logic/links';
import { HallowsModel } from '#net/models/HallowsModel';
import { onTap } from '#platform/ui/touch';
import { cm, gd, uim } from '#registry';
import { PopCommon } from '#ui/framework/PopCommon';
import type { Figure } from '#ui/units/growth/FigurePage';
import type { Gains, Step } from '#ui/units/growth/Gains';
import { RelicPage } from './RelicPage';
import { type RelicLine, RelicRow } from './RelicRow';
import { relicSuit } from './relicSuit';

const STARS = RelicTrack.STARS;
/**
 * Numbers of windows in uim: the one that holds the trial page, and the one for the suit.
 */
const [RELICS, SUIT] = [245, 355];
/** The page where relics are won. */
const TRIAL = 1;

const gainsOf = (row: ArtifactRow | undefined): Gains | undefined =>
  row && { title: `${row.level}星`, attribute: row.upShow, extra: row.upExtShow };

/** Relics are activated and raised star by star. */
export class RelicStarPage extends RelicPage {
  protected override suit = { open: () => void uim.show(SUIT) };

  protected override myCreated(): void {
    super.myCreated();
    this.list.itemRenderer = RelicRow;
    // The link joins window and page, here 245#1.
    onTap(this.btn_trial, () => follow(`${RELICS}#${TRIAL}`));
  }

  protected override lineOf(group: number): RelicLine {
    // The dot depends on the cost of the next star; with no next star there is no cost to hand
    // over.
    const dot = canStep(gd.shengqi.nextStar(group)?.costShow);
    return { ...super.lineOf(group), dot, stars: this.starsOf(group) };
  }

  /**
   * Before activation `now` is left undefined, since the row found then is not yet owned. The note
   * with the suit's bonus is the same for whichever relic is chosen.
   */
  protected override stepOf(group: number): Step {
    const active = gd.shengqi.checkIsActivate(STARS, group);
    const next = gd.shengqi.nextStar(group);
    return {
      now: active ? gainsOf(gd.shengqi.rowOf(STARS, group)) : undefined,
      next: gainsOf(next),
      note: relicSuit()?.bonus,
      deal: {
        caption: active ? '升 星' : '激 活',
        price: next?.costShow,
        lack: '道具不足！',
        run: () => HallowsModel.ins().send3(STARS, group),
      },
    };
  }

  protected override figureOf(group: number): Figure {
    // Without a row the item falls back to 0, so the description is looked up without failing.
    const { items = 0 } = gd.shengqi.rowOf(STARS, group) ?? {};
    const text = cm.item[items]?.[ItemColumn.description];
    return { ...super.figureOf(group), stars: this.starsOf(group), text };
  }

  protected override drawKey(group: number): void {
    super.drawKey(group);
    const window = uim.getUI(RELICS);
    // The button shows while the window is open and has an entry under the trial's page number.
    // The instance check comes first because getUI may give nothing or another kind of window.
    this.btn_trial.visible = window instanceof PopCommon && TRIAL in window.pages;
  }

  private starsOf(group: number): number {
    // The star track gives a row for a relic that isn't activated too, so its rank may be read
    // only after the check; otherwise such a relic would show stars it doesn't have.
    return gd.shengqi.checkIsActivate(STARS, group) ? (gd.shengqi.rowOf(STARS, group)?.rank ?? 0) : 0;
  }
}
