import { MovieClip } from '#platform/controls/MovieClip';

/** A frame animation from the pictures of an atlas whose names begin alike. */
export class QsMovieClip extends MovieClip {
  init(prefix: string, frameRate: number, _delay: number, sheet: string): void {
    this.frameRate = frameRate;
    this.load(sheet, prefix);
  }
}
