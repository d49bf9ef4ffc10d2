import { GridFactory } from '#logic/items/GridFactory';
import { Ease } from '#platform/services/ease';
import { Tween } from '#platform/services/Tween';
import { skinned } from '#platform/ui/skin/skinned';
import { onTap } from '#platform/ui/touch';
import { TipsManager } from '#registry';
import { DirectionType } from '#scene/DirectionType';
import { openCellTip } from '#ui/framework/cells/cellTip';
import { tipOn } from '#ui/framework/tipOn';
import { celebrate } from '../common/celebrate';
import { rules } from '../common/rules';
import { GrowthPage } from './GrowthPage';

/** How the chosen thing stands in its scene. */
export interface Figure {
  name: string;
  /** Below its name: "三阶". */
  stage?: string | undefined;
  stars?: number | undefined;
  /** How many stars there are: 5 unless told. */
  starsOf?: number | undefined;
  /** The name of a picture, 170 pixels wide. */
  picture?: string | undefined;
  /** A row of `effect`. */
  effect?: number | undefined;
  /** What moves in place of a picture. */
  model?: number | undefined;
  /** What is told of it, as plain text. */
  text?: string | undefined;
  /** It isn't the hero's yet. */
  faint?: boolean | undefined;
  /** The item that a tap explains, and where it counts as lying. */
  item?: { id: number; from?: number } | undefined;
}

const FLOATS = 12;

/**
 * A `GrowthPage` that shows what is chosen large in the scene of its family: `figureOf` says how. Its skin has the base
 * "FigurePageSkin" and names the scene. Rules and a suit get their buttons when the page has them.
 */
export class FigurePage extends skinned(GrowthPage, 'FigurePageSkin') {
  /** The text of the rules. */
  protected rules = 0;
  /** What several of them give together: a text for a tooltip, or a window that opens. */
  protected suit: { text(): string } | { open(): void } | undefined;

  protected figureOf(_key: number): Figure {
    return { name: '' };
  }

  protected override myCreated(): void {
    super.myCreated();
    const { suit } = this;
    this.btn_help.visible = this.rules > 0;
    rules(this.btn_help, () => this.rules);
    this.btn_suit.visible = !!suit;
    if (suit && 'open' in suit) onTap(this.btn_suit, () => suit.open());
    else if (suit) {
      tipOn(this.btn_suit, ({ xx, yy, x }) => {
        const text = suit.text();
        if (text) TipsManager.Instance.showTips(0, { text, xx, yy }, 3, x);
      });
    }
    tipOn(this.grp_figure, (place) => {
      const item = this.chosen === undefined ? undefined : this.figureOf(this.chosen).item;
      if (!item) return;
      const shown = GridFactory.createItemGridVo(item.id, null, 1);
      openCellTip(Object.assign(shown, item.from ? { from: item.from } : {}), place);
    });
    const { y } = this.img_figure;
    Tween.get(this.img_figure, { loop: true, yoyo: true }).to({ y: y - FLOATS }, 1700, Ease.sineInOut);
  }

  protected override grown(_key: number): void {
    celebrate(this.grp_scene, 'succeed/shengji');
  }

  protected override drawKey(key: number): void {
    const { name, stage, stars, starsOf, picture, effect = 0, model, text, faint } = this.figureOf(key);
    this.txt_name.text = name;
    this.txt_stage.text = stage ?? '';
    this.txt_stage.visible = !!stage;
    this.stars.visible = stars !== undefined;
    this.stars.show(stars ?? 0, starsOf);
    this.img_figure.source = picture ?? '';
    // From the side a beast is told from others.
    this.effect.facing = DirectionType.DOWN_RIGHT;
    if (model) this.effect.model = model;
    else this.effect.effect = effect;
    this.img_figure.alpha = this.effect.alpha = faint ? 0.65 : 1;
    this.light.visible = !faint;
    this.txt_text.text = text ?? '';
    this.grp_text.visible = !!text;
  }
}
