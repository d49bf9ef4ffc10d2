/*
 * Tests AudioManager with sounds that write their plays, stops and releases to a shared log, so
 * that order can be compared. Time comes from the shared clock, which the tests move by hand and
 * clear afterwards.
 */
import { afterEach, expect, it } from 'vitest';
import { AudioManager } from './AudioManager';
import { clock } from './Clock';
import { Sound } from './Sound';

let log: string[] = [];
class Recorded extends Sound {
  override play(times = 1): void {
    log.push(`${this.name} x${times}`);
  }
  override stop(): void {
    log.push(`${this.name} stops`);
  }
  override release(): void {
    log.push(`${this.name} released`);
  }
}

function audio(): AudioManager {
  log = [];
  const manager = new AudioManager((name) => new Recorded(name));
  manager.effectName = (id) => `${id}`;
  // Maps 1 and 2 share a piece; map 4 has none, which ends the music.
  manager.musicName = (_, mapId) => ({ 1: 'town', 2: 'town', 3: 'cave' })[mapId];
  return manager;
}

afterEach(() => clock.clear());

it('plays a map its music, which goes on between maps that share it, and follows the mute setting', () => {
  const manager = audio();
  for (const map of [1, 2, 3, 4]) {
    manager.playNormal(3, map);
    // Music starts 3000 ms after it is asked for, so this gets just past its start.
    clock.advance(3001);
  }
  expect(log).toEqual(['town x-1', 'town stops', 'cave x-1', 'cave stops']);
  manager.isSoundMute = true;
  log = [];
  manager.playNormal(3, 1);
  manager.playSound(100);
  expect(log).toEqual([]);
  // The map asked for while muted was remembered, and its music now starts after the usual delay.
  manager.isSoundMute = false;
  clock.advance(3001);
  expect(log).toEqual(['town x-1']);
});

it('releases the music of other maps at the eleventh check', () => {
  const manager = audio();
  // Map 1 takes over the sound made for map 2, so at clearing map 2's entry goes without a
  // release: that sound is still the current one.
  for (const map of [2, 3, 1]) manager.playNormal(3, map);
  log = [];
  for (let check = 0; check < 10; check++) manager.checkClearOldBgm();
  expect(log).toEqual([]);
  manager.checkClearOldBgm();
  expect([log, [...manager.bgmMapDict.keys()]]).toEqual([['cave released'], [1]]);
});

it('plays an effect as often as asked, not twice at once, and keeps only the last ones in memory', () => {
  const manager = audio();
  manager.playSound(2000, 2);
  manager.playSound(2000);
  // Gets past the 50 ms within which the same effect is dropped, as the second call was.
  clock.frame(60);
  manager.playSound(2000, 1, true);
  expect(log).toEqual(['2000 x2', '2000 stops', '2000 x1']);
  // With 2000 these make 41 effects, one more than are kept, so the longest unused is released.
  for (let id = 1; id <= 40; id++) manager.playSound(id);
  expect(log.at(-1)).toBe('2000 released');
});
