import { clock } from './Clock';
import { Sound } from './Sound';

/** Effects at once in memory: a decoded sound takes ten times the room of its file. */
const KEPT_EFFECTS = 40;
/** The same effect twice within this time is only louder. */
const LEAST_GAP = 50;
/** Milliseconds for which music leaves the line to the pictures of its map. */
const PICTURES_FIRST = 3000;
/** Every so many checks the music of other maps is released. */
const CHECKS_UNTIL_CLEARED = 11;

interface Effect {
  sound: Sound;
  played: number;
}

/** The game's sounds: effects by id, and one piece of background music by map. */
export class AudioManager {
  static readonly Instance = new AudioManager();

  /** The resource name of an effect, and of a map's music, which the game sets. */
  effectName = (id: number): string => `sound_${id}`;
  musicName = (_kind: number, _mapId: number): string | undefined => undefined;

  /** Music by map id. */
  readonly bgmMapDict = new Map<number, Sound>();
  private readonly effects = new Map<number, Effect>();
  private music?: { kind: number; mapId: number };
  private playing?: Sound;
  private cancelStart = (): void => {};
  private muted = false;
  private effectVolume = 1;
  private musicVolume = 1;
  private checks = 0;

  constructor(private readonly makeSound = (name: string): Sound => new Sound(name)) {}

  /** Plays an effect `count` times; `interrupt` ends what still sounds of it. */
  playSound(id: number, count = 1, interrupt = false): void {
    if (this.muted || !id || this.effectVolume === 0) return;
    // What is asked for before the first touch would all sound at once with it.
    if (typeof navigator !== 'undefined' && navigator.userActivation?.hasBeenActive === false) return;
    const effect = this.effects.get(id) ?? { sound: this.makeSound(this.effectName(id)), played: -Infinity };
    if (clock.now - effect.played < LEAST_GAP) return;
    effect.played = clock.now;
    this.effects.delete(id);
    this.effects.set(id, effect);
    if (interrupt) effect.sound.stop();
    effect.sound.volume = this.effectVolume;
    effect.sound.play(count);
    const [oldest] = this.effects;
    if (oldest && this.effects.size > KEPT_EFFECTS) {
      oldest[1].sound.release();
      this.effects.delete(oldest[0]);
    }
  }

  /** Starts a map's music in place of what plays. Maps with the same music share it, so it goes on between them. */
  playNormal(kind: number, mapId: number): void {
    this.music = { kind, mapId };
    const name = this.musicName(kind, mapId);
    if (this.muted) return;
    const next = name ? this.musicOf(mapId, name) : undefined;
    if (next === this.playing) return;
    this.endMusic();
    if (!next) return;
    this.playing = next;
    next.volume = this.musicVolume;
    this.cancelStart = clock.after(PICTURES_FIRST, () => next.play(-1));
  }

  private musicOf(mapId: number, name: string): Sound {
    const all = this.bgmMapDict;
    const sound =
      all.get(mapId) ?? [...all.values()].find((kept) => kept.name === name) ?? this.makeSound(name);
    all.set(mapId, sound);
    return sound;
  }

  stopAllSound(): void {
    for (const { sound } of this.effects.values()) sound.stop();
    this.endMusic();
  }

  private endMusic(): void {
    this.cancelStart();
    this.playing?.stop();
    this.playing = undefined;
  }

  get isSoundMute(): boolean {
    return this.muted;
  }

  /** Muting ends all that sounds; the map's music comes back with the sound. */
  set isSoundMute(mute: boolean) {
    if (mute === this.muted) return;
    this.muted = mute;
    if (mute) this.stopAllSound();
    else if (this.music) this.playNormal(this.music.kind, this.music.mapId);
  }

  /** Volume of the effects, 0 to 1. */
  setSoundVolumn(volume: number): void {
    this.effectVolume = volume;
  }

  /** Volume of the music, 0 to 1. */
  changeCityAudioVol(volume: number): void {
    this.musicVolume = volume;
    if (this.playing) this.playing.volume = volume;
  }

  /** Called at map changes: every eleventh time it releases the music of all maps but the current one. */
  checkClearOldBgm(): void {
    if (++this.checks < CHECKS_UNTIL_CLEARED) return;
    this.checks = 0;
    for (const [mapId, sound] of this.bgmMapDict) {
      if (mapId === this.music?.mapId) continue;
      if (sound !== this.playing) sound.release();
      this.bgmMapDict.delete(mapId);
    }
  }
}
