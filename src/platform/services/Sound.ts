import type { Sound as Playable } from '@pixi/sound';
import { clock } from './Clock';
import { resources } from './resources/ResourceManager';

/** Music that could not be loaded is tried again after so long, and so often. */
const [AGAIN_AFTER, TRIES] = [20_000, 5];

/** One sound by its resource name. It loads when it is first played; where there is no audio it stays silent. */
export class Sound {
  private loading?: Promise<Playable | null>;
  private playable: Playable | null = null;
  /** Counts the orders, so that a sound stopped while it loads does not start after all. */
  private order = 0;
  private failures = 0;
  private loudness = 1;

  constructor(readonly name: string) {}

  get volume(): number {
    return this.loudness;
  }

  set volume(volume: number) {
    this.loudness = volume;
    if (this.playable) this.playable.volume = volume;
  }

  /** -1 repeats for ever. Playing again sounds beside what still plays. */
  play(times = 1): void {
    const order = this.order;
    const again = (left: number): void => {
      if (order !== this.order || left === 0) return;
      void this.playable?.play({ loop: left < 0, complete: () => again(left - 1) });
    };
    if (this.playable) return again(times);
    this.loading ??= load(this.name);
    void this.loading.then((playable) => {
      if (!playable) return this.failed(order, times);
      this.playable = playable;
      playable.volume = this.loudness;
      again(times);
    });
  }

  /** The next order loads it anew, and music that is still wanted comes later. */
  private failed(order: number, times: number): void {
    this.loading = undefined;
    this.failures += 1;
    if (times >= 0 || this.failures >= TRIES) return;
    clock.after(AGAIN_AFTER, () => order === this.order && this.play(times), this);
  }

  stop(): void {
    this.order++;
    this.playable?.stop();
  }

  release(): void {
    this.stop();
    void this.loading?.then((playable) => playable?.destroy());
    this.loading = undefined;
    this.playable = null;
  }
}

/** The library waits for the first gesture by itself, and is quiet while another window has the focus. */
async function load(name: string): Promise<Playable | null> {
  if (typeof AudioContext === 'undefined') return null;
  const path = resources.pathOf(name);
  if (path === undefined) return null;
  const [library, bytes] = await Promise.all([import('@pixi/sound'), resources.read('sound', path)]);
  if (!bytes) return null;
  return new Promise((done) => {
    library.Sound.from({
      source: bytes.slice().buffer,
      preload: true,
      loaded: (error, sound) => {
        if (error) console.warn(`"${name}" is missing: not a sound`);
        done(error ? null : (sound ?? null));
      },
    });
  });
}
