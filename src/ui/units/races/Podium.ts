import { Html } from '#logic/Html';
import { Component } from '#platform/ui/Component';
import { skinned } from '#platform/ui/skin/skinned';
import { cm } from '#registry';
import { UIPlayerAnimation } from '#ui/framework/previews/UIPlayerAnimation';
import { UISceneEffectAnimation } from '#ui/framework/previews/UISceneEffectAnimation';

const MEDALS = 3;
const SCALE = 1.44;

/** How somebody is dressed, as the server tells it of the best. */
export interface Dress {
  sex: number;
  weapon: number;
  cloth: number;
  fashionCloth: number;
  fashionWeapon: number;
  douLiFashionId: number;
  /** Items, where they are known: shield, headgear, wing and relic. */
  more?: readonly [number, number, number, number];
}

export interface Hero {
  rank?: number;
  name?: string | undefined;
  /** Marked-up text below the name; without a name in its place. */
  note?: string | undefined;
  dress?: Dress | null | undefined;
  /** A row of `effect` that plays about him. */
  effect?: number;
}

/** One of the best as he stands there, or a shadow while the place is free: `<Podium name="first"/>`. */
export class Podium extends skinned(Component, 'PodiumSkin') {
  private readonly figure = new UIPlayerAnimation(this.stand);
  private readonly light = new UISceneEffectAnimation();
  private shown = '';

  show({ rank = 0, name = '', note = '', dress, effect = 0 }: Hero): void {
    this.img_rank.source = rank > 0 && rank <= MEDALS ? `medal_${rank}` : '';
    this.txt_name.text = name || (note ? '' : '虚位以待');
    this.txt_note.textFlow = Html.toEle(note);
    this.img_nobody.visible = !dress;
    const shown = dress ? [...Object.values(dress), effect].join() : '';
    if (shown === this.shown) return;
    this.shown = shown;
    this.figure.dispose();
    this.light.dispose();
    if (!dress) return;
    const { sex, weapon, cloth, fashionCloth, fashionWeapon, douLiFashionId } = dress;
    const [shield = 0, headgear = 0, wing = 0, relic = 0] = dress.more ?? [];
    const items = { weapon, clothes: cloth, shield, headgear, wing, relic };
    const looks = { fashionId: fashionCloth, weaponId: fashionWeapon, douliId: douLiFashionId };
    this.figure.wear({ sex, ...items, ...looks }, SCALE);
    if (cm.effect[effect]) this.light.init(this.stand, effect);
  }
}
