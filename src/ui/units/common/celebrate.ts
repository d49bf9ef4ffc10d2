import type { View } from '#platform/ui/View';
import { NameMovieClip, NameMovieClipResManager } from '#ui/framework/clips/NameMovieClip';

const FOLDER = 'resource/assets/eff/';
const running = new WeakMap<View, NameMovieClip>();

/**
 * Plays a success over the middle of a view: "succeed/shengji". It never takes a tap, and the next success takes its
 * place.
 */
export function celebrate(view: View, clip: string): void {
  running.get(view)?.dispose();
  const word = new NameMovieClip();
  running.set(view, word);
  word.includeInLayout = false;
  word.eventMode = 'none';
  word.position.set(view.width / 2, view.height / 2);
  word.onComplete(() => word.dispose());
  NameMovieClipResManager.Instance.getMcByRes(FOLDER + clip, word);
  word.play(1);
  view.addChild(word);
}
