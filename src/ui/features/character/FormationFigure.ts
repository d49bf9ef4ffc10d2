import { numbers } from '#logic/text/joined';
import type { Group } from '#platform/ui/Group';
import { cm } from '#registry';
import { Action } from '#scene/animation/Action';
import { DirectionType } from '#scene/DirectionType';
import { UISceneEffectAnimation } from '#ui/framework/previews/UISceneEffectAnimation';

const PLACE = { x: 35, y: 80 };

/** The light of a formation round a character's figure. */
export class FormationFigure {
  private readonly light = new UISceneEffectAnimation();

  constructor(
    private readonly behind: Group,
    private readonly before: Group,
  ) {}

  /** By a row of `title`; without one there is no light. */
  show(titleId: number): void {
    const row = cm.title[titleId];
    if (!row) return this.light.dispose();
    const [scale, dx = 0, dy = 0] = numbers(row.Coordinates3);
    const group = row.frontsfx ? this.before : this.behind;
    group.scale.set((scale || 100) / 100);
    this.light.x = PLACE.x + dx;
    this.light.y = PLACE.y + dy;
    this.light.init1(group, Number(row.model), Action.WINDOW, DirectionType.DOWN);
  }
}
