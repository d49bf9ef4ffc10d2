/*
 * Plays an effect once at a place in a layer or container, then removes it. A number is a row of
 * the effect table and goes to UISceneEffectAnimation, which disposes itself at its end; a string
 * names a movie clip, which is disposed on completion or, still without frames, after PATIENCE.
 */
import { clock } from '#platform/services/Clock';
import { type ScreenEffects, uim } from '#registry';
import { NameMovieClip, NameMovieClipResManager } from '../clips/NameMovieClip';
import { UISceneEffectAnimation } from './UISceneEffectAnimation';

const PATIENCE = 10_000;

/** Effects that play once over windows and world, and then are gone. */
export const screenEffects: ScreenEffects = {
  playOnce(effect, where, { x, y, centred = false, scale = 1 }) {
    const parent = typeof where === 'number' ? uim.layer(where) : where;
    const [left, top] = centred ? [uim.stageWidth / 2 + x, uim.stageHeight / 2 + y] : [x, y];
    if (typeof effect === 'number') {
      const animation = new UISceneEffectAnimation();
      animation.x = left;
      animation.y = top;
      // The default scale passes 100 percent, so the row's own `show` doesn't count here.
      animation.init(parent, effect, scale * 100, undefined, 1);
      return;
    }
    const clip = parent.addChild(new NameMovieClip());
    clip.eventMode = 'none';
    clip.position.set(left, top);
    clip.scale.set(scale);
    clip.onComplete(() => clip.dispose());
    NameMovieClipResManager.Instance.getMcByRes(effect, clip);
    clip.play(1);
    // One that can't be loaded has no end.
    clock.after(PATIENCE, () => clip.totalFrames === 0 && clip.dispose(), clip);
  },
};
