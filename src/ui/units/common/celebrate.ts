import { AudioManager } from '#platform/services/AudioManager';
import { Group } from '#platform/ui/Group';
import type { View } from '#platform/ui/View';
import { NameMovieClip, NameMovieClipResManager } from '#ui/framework/clips/NameMovieClip';

const FOLDER = 'resource/assets/eff/';
/** Clips that tell of a success: it has a sound. */
const SUCCESS = /succ|_tupo$|^longzhuang/;
const DONE = 2000;
const running = new WeakMap<View, Group>();

/**
 * Plays a success over the middle of a view, or of a part of its width: "succeed/shengji". It never takes a tap, and the
 * next success takes its place.
 */
export function celebrate(view: View, clip: string, { x = 0, width = view.width } = {}): void {
  running.get(view)?.dispose();
  if (SUCCESS.test(clip)) AudioManager.Instance.playSound(DONE, 1, true);
  const stand = new Group();
  running.set(view, stand);
  stand.includeInLayout = false;
  stand.eventMode = 'none';
  stand.x = x;
  stand.setSize(width, view.height);
  const word = stand.addChild(new NameMovieClip());
  word.horizontalCenter = word.verticalCenter = 0;
  word.onComplete(() => stand.dispose());
  NameMovieClipResManager.Instance.getMcByRes(FOLDER + clip, word);
  word.play(1);
  // Views with a layout of their own take it as it is.
  view.addChild(stand);
}
