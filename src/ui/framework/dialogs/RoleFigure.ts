/*
 * Loads and plays a standing animation chosen by career and sex. `show` lets go of the earlier
 * figure, then holds the sheet and, once that has come, the picture it names. Both callbacks
 * compare their own name with `shown`, so a late answer for an earlier figure changes nothing.
 */
import { Rectangle } from 'pixi.js';
import type { AnimationSheet } from '#platform/AnimationSheet';
import { MovieClip } from '#platform/controls/MovieClip';
import { resources } from '#platform/services/resources/ResourceManager';
import { Action } from '#scene/animation/Action';
import { Sheet } from '#scene/animation/Sheet';
import { DirectionType } from '#scene/DirectionType';

const FOLDER = 'qufu_resource1/assets/';
const MIDDLE = 132;
const FEET = 312;

/** A career at full height, as the login page shows it. */
export class RoleFigure extends MovieClip {
  private shown = '';
  private release = (): void => {};

  constructor() {
    super();
    this.position.set(MIDDLE, FEET);
    // The frames stand about the feet; a filter would see only what lies below.
    this.filterArea = new Rectangle(-MIDDLE, -FEET, 2 * MIDDLE, FEET + 8);
    // The arrow looks up `release` when it runs, so it lets go of the latest figure rather than
    // calling the empty first function.
    this.own(() => this.release());
  }

  /** Career 0 shows nobody. */
  show(career: number, sex: number): void {
    const name = career ? `carrer${career}_${sex}` : '';
    if (name === this.shown) return;
    this.shown = name;
    this.release();
    // Reset at once, because an empty name returns below and the old holds would otherwise be
    // released a second time.
    this.release = () => {};
    this.visible = false;
    if (!name) return;
    const releases: (() => void)[] = [];
    this.release = () => {
      for (const release of releases) release();
    };
    releases.push(
      resources.hold('json', `${FOLDER}${name}.json`, (data) => {
        const sheet = data as AnimationSheet | null;
        if (!sheet || this.shown !== name) return;
        // Goes into the same list as the sheet, so a single `release` covers both.
        releases.push(
          resources.hold('image', FOLDER + sheet.image, (picture) => {
            if (!picture || this.shown !== name) return;
            this.frames = new Sheet(sheet, picture).clip(Action.STAND, DirectionType.DOWN).frames;
            this.frameRate = sheet.rate ?? 8;
            this.visible = true;
            this.play();
          }),
        );
      }),
    );
  }
}
