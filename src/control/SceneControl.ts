import { GameSceneManager } from '#scene/GameSceneManager';
import type { ARPGInstanceBase } from '#scene/instance/ARPGInstanceBase';
import { type AnyModel, Control, type Handlers } from './Control';

/** A control of messages about the map on the screen: while there is none, those are dropped. */
export abstract class SceneControl extends Control {
  /** The controller of the current map; none before the first. */
  get curInstance(): ARPGInstanceBase | null {
    return GameSceneManager.Instance.curInstance;
  }

  /** The same, for the handlers of `onScene`, which run only while it is there. */
  protected get scene(): ARPGInstanceBase {
    return this.curInstance!;
  }

  protected onScene<M extends AnyModel>(model: M, handlers: Handlers<M>): void {
    const guarded = Object.entries(handlers).map(([n, handler]) => [
      n,
      (payload: never) => {
        if (this.curInstance) (handler as (payload: never) => void)(payload);
      },
    ]);
    this.on(model, Object.fromEntries(guarded) as Handlers<M>);
  }
}
