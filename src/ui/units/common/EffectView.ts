import { Group } from '#platform/ui/Group';
import { cm } from '#registry';
import { DirectionType } from '#scene/DirectionType';
import { Action } from '#scene/animation/Action';
import { UISceneEffectAnimation } from '#ui/framework/previews/UISceneEffectAnimation';

/** An effect about the middle of its box: a row of `effect`, or a model. 0 shows none, and the same one plays on. */
export class EffectView extends Group {
  /** Where a model looks. */
  facing: number = DirectionType.DOWN;
  private readonly player = new UISceneEffectAnimation();
  private row = 0;
  private shape = 0;

  get effect(): number {
    return this.row;
  }

  set effect(effect: number) {
    if (effect === this.row) return;
    this.row = effect;
    this.shape = 0;
    if (cm.effect[effect]) this.player.init(this, effect);
    else this.player.dispose();
    this.place();
  }

  get model(): number {
    return this.shape;
  }

  set model(model: number) {
    if (model === this.shape) return;
    this.shape = model;
    this.row = 0;
    if (model) this.player.init1(this, model, Action.WINDOW, this.facing);
    else this.player.dispose();
    this.place();
  }

  protected override arrange(width: number, height: number): void {
    super.arrange(width, height);
    this.place(width, height);
  }

  private place(width = this.width, height = this.height): void {
    this.player.x = width / 2;
    this.player.y = height / 2;
  }
}
