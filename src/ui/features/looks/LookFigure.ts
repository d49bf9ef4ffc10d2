import { title_type as Kind } from '#logic/states';
import { numbers } from '#logic/text/joined';
import type { Group } from '#platform/ui/Group';
import { cm, gd } from '#registry';
import { Action } from '#scene/animation/Action';
import { DirectionType } from '#scene/DirectionType';
import { UIPlayerAnimation } from '#ui/framework/previews/UIPlayerAnimation';
import { UISceneEffectAnimation } from '#ui/framework/previews/UISceneEffectAnimation';
import { type Look, wornLook } from './kinds';

/** A pet without a look is as large as one with it, in percent. */
const BARE_PET = 200;

/** Kinds whose preview is the thing in use, not the hero. */
const THINGS: readonly number[] = [Kind.zuoqi, Kind.zuji, Kind.pet, Kind.mochong];

/**
 * The figure beside the looks: the hero in what he wears, with the light of a title or formation about him, or the mount,
 * pet or other thing that he uses.
 */
export class LookFigure {
  private readonly hero: UIPlayerAnimation;
  private readonly light = new UISceneEffectAnimation();
  private shown = '';

  constructor(private readonly stand: Group) {
    this.hero = new UIPlayerAnimation(stand);
    stand.own(() => this.clear());
  }

  show(kind: number, look: Look | undefined): void {
    const { fashionId, weaponId, douliId } = gd.player;
    const { equipInfo } = gd.worn;
    const worn = [fashionId, weaponId, douliId, equipInfo[1]?.itemId, equipInfo[5]?.itemId];
    const shown = [kind, look?.id, wornLook(kind), ...worn].join();
    if (shown === this.shown) return;
    this.clear();
    this.shown = shown;
    if (THINGS.includes(kind)) this.showThing(kind, look);
    else this.showHero(look);
  }

  /** While none is in use, the chosen one shows what it would be like. */
  private showThing(kind: number, look: Look | undefined): void {
    const pet = kind === Kind.pet ? cm.chongWu[gd.chongWu.cfgId]?.model : undefined;
    const used = cm.title[wornLook(kind)] ?? (pet ? undefined : look);
    const model = kind === Kind.mochong ? cm.effect[used?.specially ?? 0]?.model : numbers(used?.model)[0];
    const [scale = 100, x = 0, y = 0] = numbers(used?.Coordinates1);
    // From ahead a beast is a heap of fur.
    const facing = DirectionType.DOWN_RIGHT;
    if (model) this.light.init1(this.stand, model, Action.WINDOW, facing, scale || 100);
    else if (pet) this.light.init1(this.stand, pet, Action.STAND, facing, BARE_PET);
    Object.assign(this.light, { x, y });
  }

  private showHero(look: Look | undefined): void {
    this.hero.init(gd.player, 1.44);
    const isLight = look?.type === Kind.title || look?.type === Kind.fazhen;
    if (!look || !isLight) return;
    const effect = cm.effect[look.specially];
    const model = look.type === Kind.title ? effect?.model : numbers(look.model)[0];
    const [scale = 100, x = 0, y = 0] = numbers(look.Coordinates1);
    if (!model) return;
    this.light.init1(this.stand, model, effect?.action || Action.WINDOW, undefined, scale || 100);
    Object.assign(this.light, { x, y });
    if (this.light.animal) this.light.animal.zIndex = look.type === Kind.title || look.frontsfx ? 2 : -1;
  }

  private clear(): void {
    this.hero.dispose();
    this.light.dispose();
    this.shown = '';
  }
}
