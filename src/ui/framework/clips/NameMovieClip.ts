import { MovieClip } from '#platform/controls/MovieClip';

/** A frame animation by the path of its sheet; `NameMovieClipResManager` fills it. */
export class NameMovieClip extends MovieClip {
  /** For its owner. */
  data: unknown = null;

  /** Sets the frames a second. */
  setFrame(rate: number): void {
    this.frameRate = rate;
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
