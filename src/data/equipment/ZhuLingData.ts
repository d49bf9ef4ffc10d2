/*
 * Keeps the infusion level of each equipment position and turns it into config rows, hints and
 * coloured attribute text. The server's reply replaces the list of levels, and `levelOf` and
 * `rowOf` derive everything else from it on demand. The row of the current level carries the price
 * and condition of the next step, so `hint`, `isMax` and `getUpCfg` read the same row. The text
 * methods share `linesOf`, whose first line is a title, so line counts include it.
 */
import { Html } from '#logic/Html';
import { present } from '#logic/lists';
import { withLevel } from '#logic/rows';
import { getAttrByDisplay3 } from '#logic/text/attributeText';
import { careerPart } from '#logic/text/career';
import { getCol } from '#logic/text/colour';
import { entries, fields } from '#logic/text/joined';
import type { Reply } from '#net/defineModel';
import { ZhulingModel } from '#net/models/ZhulingModel';
import { cm, gd, ncm } from '#registry';
import { LevelData } from '../shapes/LevelData';
import { canStep } from '../shapes/steps';

type Levels = Reply<typeof ZhulingModel, 2>;
type Row = (typeof cm.zhulingCfgs)[number][number];

/** Spirit infusion: levels by equipment position. */
export class ZhuLingData extends LevelData<Row> {
  /** The positions in the order in which they are asked. */
  readonly POS_LIST = [8, 1, 5, 4, 7, 6, 3, 10, 2, 9];
  private levels: Levels = [];

  protected keys = () => this.POS_LIST;

  override sendLoginReq(): void {
    ZhulingModel.ins().send1();
  }

  resovleData(levels: Levels): void {
    this.levels = levels;
    this.sendNotif(622);
  }

  /**
   * The levels stay as they were; the same notification as after a success lets the windows
   * redraw.
   */
  resoveFail(): void {
    ncm.err('注灵失败！');
    this.sendNotif(622);
  }

  levelOf(position: number): number {
    return levelIn(this.levels, position);
  }

  rowOf(position: number): Row | undefined {
    return withLevel(cm.zhulingCfgs[position], this.levelOf(position));
  }

  hint(position: number): boolean {
    const row = this.rowOf(position);
    return canStep(row?.itemsId, row?.mapCondition, false);
  }

  getlvByPos(position: number): number {
    return this.levelOf(position);
  }

  getcfgsByPos(position: number) {
    return cm.zhulingCfgs[position];
  }

  getcfgLvByPos(position: number): Row | null {
    return this.rowOf(position) ?? null;
  }

  /**
   * A position without a row for its level counts as finished too, so `getUpCfg` gives null for
   * it.
   */
  isMax(position: number): boolean {
    return !this.rowOf(position)?.itemsId;
  }

  /** The row that pays for the next level. */
  getUpCfg(position: number): Row | null {
    return this.isMax(position) ? null : this.getcfgLvByPos(position);
  }

  canUPone(position: number): boolean {
    return this.hint(position);
  }

  checkHint(): boolean {
    return this.anyHint();
  }

  /**
   * The setting is a list such as `8#头盔&1#武器`: position 8 gives 头盔.
   */
  getPosName(position: number): string {
    const named = entries(cm.global[42992]?.value).find((entry) => Number(fields(entry)[0]) === position);
    return fields(named)[1] ?? '';
  }

  /** The lines of a position in two blocks. Those that don't work yet say at which level they will. */
  getColAttrByPos(position: number): [string, string] {
    const row = this.rowOf(position);
    if (!row) return ['', ''];
    const works = this.linesOf(position, row, getCol(4013));
    const waits = this.linesOf(position, row, getCol(4012));
    const lines = works.map((line, i) => {
      if (i < Math.max(1, row.count)) return line;
      const level = cm.zhulingCfgs[position]?.find(({ count }) => count > i)?.level ?? 0;
      return waits[i] + Html.str(`(+${level}激活)`, getCol(4012));
    });
    // The first block takes the title and up to four attributes, the second whatever is left.
    return [lines.slice(0, 5).join('\n'), lines.slice(5).join('\n')];
  }

  /** For tooltips: the working lines and the level; `source` 2 is the player, 4 the player looked at. */
  getChosePosLvCfg(position: number, source: number): [string, number] | null {
    // A source other than 2 or 4 leaves no levels, so the result is null. Level 0 gives null as
    // well, even where the table has a row for it.
    const levels = source === 2 ? this.levels : source === 4 ? gd.viewed.otherPlayer?.ZhuLinglevel : null;
    const level = levelIn(levels, position);
    const row = withLevel(cm.zhulingCfgs[position], level);
    if (!level || !row) return null;
    return [this.linesOf(position, row, 0xff7200).slice(0, row.count).join('\n'), level];
  }

  /** The title line, then the attributes of the player's career. */
  private linesOf(position: number, row: Row, colour: number): string[] {
    const attributes = getAttrByDisplay3(careerPart(row.show), { colour });
    return [Html.str(this.getPosName(position) + row.tips, colour), ...entries(attributes, '\n')];
  }
}

/**
 * Takes the list as an argument so that one search serves both the player and the player looked
 * at. A position that isn't listed is at level 0.
 */
function levelIn(levels: Levels | null | undefined, position: number): number {
  return present(levels).find(({ type }) => type === position)?.level ?? 0;
}
