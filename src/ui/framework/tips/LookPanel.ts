import { ItemColumn } from '#config/rows/item';
import type { RowOf } from '#config/tables';
import type { ItemRow } from '#logic/items/GridData';
import { numbers } from '#logic/text/joined';
import { Component } from '#platform/ui/Component';
import type { Group } from '#platform/ui/Group';
import { Label } from '#platform/ui/Label';
import { skinned } from '#platform/ui/skin/skinned';
import { onTap } from '#platform/ui/touch';
import { cm, gd } from '#registry';
import { Action } from '#scene/animation/Action';
import { UIPlayerAnimation } from '../previews/UIPlayerAnimation';
import { UISceneEffectAnimation } from '../previews/UISceneEffectAnimation';

/** The scroll place at which the figure stands in the middle. */
const START = { h: 72, v: 82 };
const WIDTH = 180;
const HEIGHT = 240;
/** Where a figure stands. */
const FEET = 190;
const WEAPON = 1;
const CLOTHES = 5;

/** Looks that a figure wears, as `title` numbers their kinds. */
const Look = { weapon: 0, clothes: 1, title: 2, headgear: 7 } as const;
/** How far above the feet a title stands. */
const WREATH = 138;
/**
 * Looks that are effects, with the height of their panel and the ground that they stand on: titles, which float above the
 * head, formations, mounts, pets, footprints, demon pets and sprites.
 */
const effectLooks: Readonly<Record<number, { height: number; ground: number }>> = {
  2: { height: 80, ground: 170 },
  4: { height: 180, ground: 90 },
  5: { height: 200, ground: 160 },
  6: { height: HEIGHT, ground: FEET },
  8: { height: 160, ground: 80 },
  9: { height: 180, ground: 150 },
  10: { height: 180, ground: 150 },
};

/** How an item looks on its bearer, beside its tooltip. */
export class LookPanel extends skinned(Component, 'LookPanelSkin') {
  private readonly figure = new UIPlayerAnimation(this.stand);
  private readonly effect = new UISceneEffectAnimation();
  private readonly light = new UISceneEffectAnimation();
  /** The words of a title, in its wreath. */
  private readonly words = this.stand.addChild(new Label());

  constructor() {
    super();
    Object.assign(this.words, { textStyle: 'title', size: 18, textAlign: 'center', width: WIDTH, zIndex: 1 });
    this.checkBox_eff.onChange(() => this.letDrag(this.checkBox_eff.selected));
    // Other taps close the tooltip.
    onTap(this.grp_drag, (event) => event.stopPropagation());
  }

  /** One without a ground, in the middle of a group. */
  static within(group: Group): LookPanel {
    const panel = group.addChild(new LookPanel());
    panel.img_ground.visible = false;
    panel.verticalCenter = 0;
    return panel;
  }

  /** The look that the item gives, with the effect that its row names. Says whether there is anything to see. */
  draw(row: ItemRow, { ofTitle = false, canDrag = false } = {}): boolean {
    this.clear();
    this.height = HEIGHT;
    this.grp_drag.visible = canDrag;
    this.checkBox_eff.selected = false;
    this.letDrag(false);
    const title =
      ofTitle && row[ItemColumn.model] ? cm.title[numbers(row[ItemColumn.useParam])[0] ?? 0] : undefined;
    if (title) this.drawTitle(title);
    this.visible = this.drawEffect(row, !title) || !!title;
    return this.visible;
  }

  private letDrag(on: boolean): void {
    this.view.eventMode = on ? 'static' : 'none';
    this.view.scrollTo(START);
  }

  private drawTitle({ id, type, name, model, zoom, specially, position }: RowOf<'title'>): void {
    const { sex } = gd.player;
    if (type === Look.weapon) this.figure.wear({ sex, weaponId: id });
    if (type === Look.clothes) this.figure.wear({ sex, fashionId: id }, (zoom || 100) / 100);
    const { height = HEIGHT, ground = FEET } = effectLooks[type] ?? {};
    if (type === Look.headgear) this.figure.wear({ sex, douliId: id });
    const sheet = effectLooks[type] && (cm.effect[specially]?.model ?? numbers(model)[0]);
    if (sheet) this.effect.init1(this.stand, sheet, Action.WINDOW);
    this.height = height;
    const [x = 0, y = 0] = numbers(position);
    for (const view of [this.figure, this.effect]) Object.assign(view, { x: WIDTH / 2 + x, y: ground + y });
    this.words.text = type === Look.title ? name : '';
    this.words.position.set(x, ground + y - WREATH);
  }

  private drawEffect(row: ItemRow, withFigure: boolean): boolean {
    const [effect = 0, x = 0, y = 0, percent = 100] = numbers(row[ItemColumn.preview]);
    if (!effect) return false;
    const worn = withFigure && [WEAPON, CLOTHES].includes(row[ItemColumn.slot]);
    if (worn) {
      this.figure.wear({ sex: row[ItemColumn.sex] || gd.player.sex });
      Object.assign(this.figure, { x: WIDTH / 2, y: FEET });
    }
    this.light.init(this.stand, effect, worn ? percent * 0.7 : percent);
    Object.assign(this.light, { x: WIDTH / 2 + x, y: (worn ? FEET : HEIGHT / 2) + y });
    return true;
  }

  clear(): void {
    this.figure.dispose();
    this.effect.dispose();
    this.light.dispose();
    this.words.text = '';
  }
}
