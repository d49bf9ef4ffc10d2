import { Notif } from '#data/Notif';
import { skinned } from '#platform/ui/skin/skinned';
import { gd, uim } from '#registry';
import { PopUpBase } from '#ui/framework/PopUpBase';
import type { Rank } from './Rank';

const HIGHEST = 500;
/** The window without its rows, and one of them. */
const HEAD = 152;
const TABS = 42;
const ROW = 74;
const FOOT = 22;

/** What can be won for one thing: a tab of the window. */
export interface PrizeSheet {
  name: string;
  title: string;
  /** What the columns of names and scores tell. */
  columns?: readonly [name: string, score: string];
  rows: readonly Rank[];
  /** How the player stands, below the list. */
  own?: Rank;
}

/**
 * What places and scores bring, sheet by sheet: `class SiegePrizes extends PrizesPop`. A single sheet has no tab. It opens on the
 * first one.
 */
export abstract class PrizesPop<D = unknown> extends skinned(PopUpBase, 'PrizesPopSkin') {
  /** It tells of the map on which the hero is, and closes when he comes to another one. */
  protected readonly isOfMap: boolean = true;
  protected abstract sheets(given: D): readonly PrizeSheet[];

  protected override myCreated(): void {
    this.own(
      this.tabs.onChoose(() => {
        this.scroller.scrollTo({ v: 0 });
        this.draw();
      }),
    );
  }

  override refr(): void {
    this.tabs.chosen = 0;
    this.bindSubject(gd.map);
  }

  override update(id: number): void {
    if (id === Notif.MAP && this.isOfMap) this.closeUI();
  }

  protected override draw(): void {
    const sheets = this.sheets(this.opd.data as D);
    this.tabs.show(sheets.map(({ name }, key) => ({ key, name })));
    const isSingle = sheets.length <= 1;
    this.tabs.visible = !isSingle;
    this.currentState = isSingle ? 'single' : 'several';
    const { title = '', columns = [], rows = [], own = null } = sheets[this.tabs.chosen ?? 0] ?? {};
    this.txt_title.text = title;
    this.txt_name.text = columns[0] ?? '';
    this.txt_score.text = columns[1] ?? '';
    this.txt_prize.visible = rows.some(({ reward }) => !!reward);
    this.txt_tip.visible = rows.length === 0;
    this.list.show(rows);
    this.own_rank.visible = !!own;
    this.own_rank.data = own;
    this.scroller.bottom = own ? FOOT + ROW : FOOT;
    const most = Math.max(...sheets.map((sheet) => sheet.rows.length + (sheet.own ? 1 : 0)));
    this.shrink(HEAD - (isSingle ? TABS : 0) + Math.max(2, most) * ROW);
  }

  /** As high as its longest sheet needs. */
  private shrink(needed: number): void {
    const height = Math.min(HIGHEST, needed);
    if (height === this.height) return;
    this.height = height;
    this.onResize(uim.stageWidth, uim.stageHeight);
  }
}

/** The rows of a reward table, by the place or the words of each. */
export const prizes = <R extends { reward: string }>(
  rows: readonly R[] | Readonly<Record<number, R>> | undefined,
  place: (row: R) => Pick<Rank, 'rank'> | string,
): Rank[] =>
  Object.values(rows ?? {}).map((row) => {
    const at = place(row);
    return typeof at === 'string'
      ? { name: at, reward: row.reward }
      : { name: at.rank ? `第${at.rank}名` : '', reward: row.reward, ...at };
  });
