import { isOn, Setting } from '#logic/settings';
import type { PointData } from 'pixi.js';
import { ResUrl } from '#config/ResUrl';
import { Capability } from '#logic/Capability';
import { bagPlace } from '#ui/units/common/flyToBag';
import { Tween } from '#platform/services/Tween';
import { Picture } from '#platform/ui/Picture';
import { launchSettings } from '#platform/Vars';
import { effects, uim } from '#registry';
import { UISceneEffectAnimation } from '#ui/framework/previews/UISceneEffectAnimation';

const ITEM_ICON = 9;
const POP_UPS = 541;
const STORIES = 818;
const FLIGHT = 1200;
const PLAIN = 'bg_jingyan_1';

/** What flies: the icon of an item, or an effect in its place, from a point of the stage. */
export interface Flight {
  icon?: string | number;
  iconEff?: string | number;
  x: number;
  y: number;
}

/** Lets what was gained fly into the bag. */
export class ItemEffects {
  static readonly Instance = new ItemEffects();
  /** Flights that wait for their frame, oldest first. */
  private readonly effQueue: Flight[] = [];
  /** Plain pictures of the low quality, used again. */
  private readonly imgCache: Picture[] = [];

  add3(flight: Flight): void {
    if (isOn(Setting.FLIGHTS)) this.effQueue.push(flight);
  }

  /** Every frame: one flight starts at a time. */
  update(_time?: object): void {
    const flight = this.effQueue.shift();
    if (flight) this.dropEffToBag(flight);
  }

  /** From the ground: windows lie over it. */
  dropEffToBag(flight: Flight): void {
    const { at: bag } = bagPlace;
    if (!bag) return;
    const target = Capability.mobileUI ? { x: bag.x + 20, y: bag.y + 20 } : { x: bag.x + 2, y: bag.y - 39 };
    if (launchSettings().lowQuality) return this.flyPlain(flight, target);
    if (flight.iconEff) return this.flyEffect(flight, { x: bag.x + 20, y: bag.y - 23 });
    this.fly(flight, target);
  }

  private fly({ icon, x, y }: Flight, target: PointData): void {
    const picture = uim.layers.hudLayer.addChild(new Picture(icon ? ResUrl.url(icon, ITEM_ICON) : PLAIN));
    picture.eventMode = 'none';
    picture.position.set(x, y);
    Tween.get(picture)
      .to({ x: target.x, y: target.y }, FLIGHT)
      .call(() => {
        picture.dispose();
        this.lightUp();
      });
  }

  private flyEffect({ iconEff, x, y }: Flight, target: PointData): void {
    const effect = new UISceneEffectAnimation();
    effect.x = x;
    effect.y = y;
    effect.init(uim.layers.hudLayer, Number(iconEff));
    Tween.get(effect)
      .to({ x: target.x, y: target.y }, FLIGHT)
      .call(() => {
        effect.dispose();
        this.lightUp();
      });
  }

  private flyPlain({ x, y }: Flight, target: PointData): void {
    const picture = this.imgCache.pop() ?? uim.layers.hudLayer.addChild(new Picture(PLAIN));
    picture.eventMode = 'none';
    picture.scale.set(2);
    picture.visible = true;
    picture.position.set(x, y);
    Tween.get(picture)
      .to({ x: target.x, y: target.y }, FLIGHT)
      .call(() => {
        picture.visible = false;
        this.imgCache.push(picture);
      });
  }

  /** The bag lights up, unless a window covers the place. */
  private lightUp(): void {
    const { at: bag } = bagPlace;
    if (!bag || uim.layer(POP_UPS).children.length > 0 || uim.layer(STORIES).children.length > 0) return;
    const place = { x: bag.x - 44, y: bag.y - 44 };
    effects.playOnce('resource/assets/eff/gameui/h5ShortCut_eff2', uim.layers.tipLayer, place);
  }
}
