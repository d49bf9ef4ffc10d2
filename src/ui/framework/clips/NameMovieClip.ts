import { MovieClip } from '#platform/controls/MovieClip';
import { clock } from '#platform/services/Clock';

/** A frame animation by the path of its sheet; `NameMovieClipResManager` fills it. */
export class NameMovieClip extends MovieClip {
  /** For its owner. */
  data: unknown = null;

  /** Sets the frames a second. */
  setFrame(rate: number): void {
    this.frameRate = rate;
  }

  /** Leaves its parent, and ends unless it has another one by the next frame. */
  removeSelf(): void {
    this.stop();
    this.removeFromParent();
    clock.after(0, () => {
      if (!this.parent) this.dispose();
    });
  }
}

/** Fills clips with the frame animations of resource paths. */
export class NameMovieClipResManager {
  static readonly Instance = new NameMovieClipResManager();

  /** `play` may be called before the frames are there. */
  getMcByRes(path: string, clip: NameMovieClip): void {
    clip.load(/\.\w+$/.test(path) ? path : `${path}.json`);
  }
}
