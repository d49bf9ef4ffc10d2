import { el } from './dom';

/** The role screen's music; browsers that want a touch first start it at the next one. It rests while the page is hidden. */
export class PageMusic {
  private audio?: HTMLAudioElement;
  private readonly listening = new AbortController();

  /** Plays the first of the files that is there. */
  play(addresses: string[]): void {
    const audio = el('audio', {}, ...addresses.map((src) => el('source', { src } as object)));
    audio.loop = true;
    audio.volume = 0.5;
    this.audio = audio;
    const { signal } = this.listening;
    const sound = (): void => {
      if (document.hidden) audio.pause();
      else void audio.play().catch(() => {});
    };
    document.addEventListener('visibilitychange', sound, { signal });
    audio.play().catch(() => document.addEventListener('pointerdown', sound, { once: true, signal }));
  }

  stop(): void {
    this.listening.abort();
    this.audio?.pause();
    this.audio = undefined;
  }
}
