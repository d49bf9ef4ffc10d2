import { Group } from '#platform/ui/Group';
import { NameMovieClip, NameMovieClipResManager } from '#ui/framework/clips/NameMovieClip';

const FOLDER = 'resource/assets/eff/';

/** A light that plays on and on in the middle of its box, by the name of its clip: "baoshi". An empty name shows none. */
export class ClipView extends Group {
  private player: NameMovieClip | undefined;
  private shown = '';

  get light(): string {
    return this.shown;
  }

  set light(clip: string) {
    if (clip === this.shown) return;
    this.shown = clip;
    this.player?.dispose();
    this.player = undefined;
    if (!clip) return;
    this.player = this.addChild(new NameMovieClip());
    this.player.horizontalCenter = this.player.verticalCenter = 0;
    this.player.additive = true;
    NameMovieClipResManager.Instance.getMcByRes(FOLDER + clip, this.player);
    this.player.play(-1);
  }
}
