import { currentStage } from '#data/activity/stages';
import { Tween } from '#platform/services/Tween';
import { skinned } from '#platform/ui/skin/skinned';
import { ActivityPage } from '#ui/activity/ActivityPage';

/** Milliseconds in which a row of a new stage appears. */
const FADE = 500;

/** Goals that come stage by stage, with a praised one above them. */
export class StagedGoalsPage extends skinned(ActivityPage, 'StagedGoalsPageSkin') {
  static readonly showTypes = [40_301];
  protected override readonly rulesId = 3814;
  private shown: number | undefined;

  protected override draw(): void {
    const { key, claims, special } = currentStage(this.row.id);
    this.special.visible = !!special;
    this.special.data = special ?? null;
    this.list.show(claims);
    const isNew = this.shown !== undefined && this.shown !== key;
    this.shown = key;
    if (isNew) this.appear(claims.length);
  }

  private appear(rows: number): void {
    for (let place = 0; place < rows; place++) {
      const row = this.list.rowOf(place);
      if (!row) continue;
      row.alpha = 0;
      Tween.get(row, { replace: true })
        .wait(FADE * place)
        .to({ alpha: 1 }, FADE);
    }
  }
}
