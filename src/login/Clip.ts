/*
 * Plays a frame animation on a canvas that exists at once, while its sheet and picture load
 * afterwards. The constructor starts the load, which hands both to the drawing loop. Disposal can
 * happen at any moment, so the flag is read again after each wait and in each draw.
 */
import type { AnimationSheet } from '#platform/AnimationSheet';
import { clock } from '#platform/services/Clock';
import { http } from '#platform/services/http';
import { el } from './dom';
import { getVirtualUrl } from './pageAddress';

export interface ClipOptions {
  /** How often it plays; 0 for ever. */
  times?: number;
  additive?: boolean;
}

/** A frame animation on a small canvas of its own. It plays as soon as sheet and picture are there. */
export class Clip {
  readonly view: HTMLCanvasElement;
  private disposed = false;

  constructor(name: string, { times = 0, additive = false }: ClipOptions = {}) {
    this.view = el('canvas', { class: additive ? 'clip additive' : 'clip' });
    void this.load(name, times);
  }

  dispose(): void {
    this.disposed = true;
    this.view.remove();
  }

  private async load(name: string, times: number): Promise<void> {
    const path = `qufu_resource1/assets/${name}`;
    const sheet = await http.json<AnimationSheet>(getVirtualUrl(`${path}.json`));
    if (!sheet.ok || this.disposed) return;
    const picture = new Image();
    // Only the last part of the path is replaced, so the picture is looked up beside the sheet's
    // JSON.
    picture.src = getVirtualUrl(path.replace(/[^/]*$/, sheet.value.image));
    try {
      await picture.decode();
    } catch {
      console.warn(`picture of ${name} is missing`);
      return;
    }
    if (!this.disposed) this.play(sheet.value, picture, times);
  }

  private play(sheet: AnimationSheet, picture: HTMLImageElement, times: number): void {
    const action = Object.values(sheet.actions)[0];
    const frames = Object.values(action?.directions ?? {})[0] ?? [];
    const places = frames.map((index) => sheet.frames[index]).filter((place) => place !== undefined);
    if (places.length === 0) return;
    // The canvas is the box around all frames: offsets -20 and -10 with widths 50 and 60 give left
    // -20, right edge 50 and width 70.
    const left = Math.min(...places.map(([, , , , x]) => x));
    const top = Math.min(...places.map(([, , , , , y]) => y));
    this.view.width = Math.max(...places.map(([, , width, , x]) => x + width)) - left;
    this.view.height = Math.max(...places.map(([, , , height, , y]) => y + height)) - top;
    // The feet stand on the place that the style gives.
    this.view.style.marginLeft = `${left}px`;
    this.view.style.marginTop = `${top}px`;
    const pen = this.view.getContext('2d');
    let at = 0;
    const draw = (): void => {
      const [x, y, width, height, offsetX, offsetY] = places[at % places.length]!;
      pen?.clearRect(0, 0, this.view.width, this.view.height);
      pen?.drawImage(picture, x, y, width, height, offsetX - left, offsetY - top, width, height);
      at += 1;
      // With 3 frames and 2 rounds the seventh draw ends the clip, which leaves the sixth its full
      // time. After an outside dispose, the next tick stops the timer here.
      if (this.disposed || (times > 0 && at > places.length * times)) {
        stop();
        if (!this.disposed) this.dispose();
      }
    };
    const stop = clock.every(1000 / (action?.rate ?? sheet.rate), draw);
    draw();
  }
}
