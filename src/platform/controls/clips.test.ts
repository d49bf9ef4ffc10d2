/*
 * Turns a clock by hand to check animated and picture-made controls at exact moments. Around each
 * test a table of blank textures takes the place of the picture source, and the old source is put
 * back afterwards. A blank Pixi texture measures 1 by 1, and the expected widths and bounds rest
 * on that.
 */
import '../../../tests/harness/pixiNode';
import { Container, Texture } from 'pixi.js';
import { afterEach, beforeEach, expect, it, vi } from 'vitest';
import { clock } from '#platform/services/Clock';
import { FrameQueue } from '#platform/ui/FrameQueue';
import { pictures } from '#platform/ui/Picture';
import { BitmapLabel } from './BitmapLabel';
import { flyPicture } from './fly';
import { MovieClip } from './MovieClip';
import { SweepClip } from './SweepClip';

const sheet = Object.fromEntries(Array.from('0123456789b', (sign) => [`exp_${sign}`, new Texture()]));
const original = pictures.source;
beforeEach(() => {
  pictures.source = {
    has: (name) => name in sheet,
    textureOf: (name) => sheet[name] ?? null,
    // Hands the texture over within the call, so no test has to wait for a picture.
    use: (name, changed) => {
      changed(sheet[name] ?? null);
      return () => {};
    },
  };
});
afterEach(() => {
  pictures.source = original;
  clock.clear();
});

it('plays frames a number of times, tells its end and stays on the last one', () => {
  const clip = new MovieClip();
  const ended = vi.fn();
  clip.onComplete(ended);
  clip.duration = 400;
  clip.play(2);
  clock.advance(1000);
  clip.frames = Array.from({ length: 4 }, () => new Texture());
  // The 1000 ms before the frames came do not count. Four frames in 400 ms take 100 ms each, so
  // 250 ms reach frame 2.
  clock.frame(250);
  expect(clip.currentFrame).toBe(2);
  clock.frame(200);
  expect([clip.currentFrame, clip.playing]).toEqual([0, true]);
  clock.frame(400);
  // 250 + 200 + 400 = 850 ms, past the two rounds of 400.
  expect([clip.currentFrame, clip.playing, ended.mock.calls.length]).toEqual([3, false, 1]);
  clip.gotoAndPlay(1);
  clock.frame(3000);
  // Frame 1 starts at 100 ms; 3100 % 400 = 300 is frame 3, and no number of rounds ends this play.
  expect([clip.currentFrame, clip.playing]).toEqual([3, true]);
  clip.dispose();
  clock.frame(100);
  expect(clip.currentFrame).toBe(3);
});

it('sweeps over a cooldown in 36 frames', () => {
  const sweep = new SweepClip(60);
  sweep.duration = 7200;
  sweep.play(1);
  // 7200 ms / 36 frames = 200 ms a frame, so 5 a second and frame 18 after 3600 ms.
  expect(sweep.frameRate).toBe(5);
  clock.advance(3600);
  expect(sweep.currentFrame).toBe(18);
});

it('sets numbers from pictures, and from letters when a sign has none', () => {
  const label = new BitmapLabel('exp_', '12b');
  label.letterSpacing = -1;
  FrameQueue.instance.flush();
  const shown = (): unknown[] => label.children.filter((child) => child.visible && child.width > 0);
  // Three signs 1 wide with two gaps of -1 make 3 - 2 = 1.
  expect([shown().length, label.width]).toEqual([3, 1]);
  label.text = '7';
  expect(shown()).toHaveLength(1);
  label.text = '7%';
  // One sign without a picture turns the whole text into a single child with letters, the 7
  // included.
  expect(shown()).toEqual([expect.objectContaining({ text: '7%' })]);
});

it('lets a picture fly between layers, and ends it there', () => {
  const layer = new Container({ x: 10, y: 10 });
  const landed = vi.fn();
  const picture = flyPicture('exp_1', {
    layer,
    from: { x: 30, y: 10 },
    to: { x: 130, y: 110 },
    time: 100,
    done: landed,
  });
  // The picture is centred on its point: 30 - 0.5 and 10 - 0.5, whatever the offset of the layer.
  expect(picture.getBounds()).toMatchObject({ x: 29.5, y: 9.5 });
  clock.frame(50);
  expect(picture.getBounds()).toMatchObject({ x: 79.5, y: 59.5 });
  clock.frame(50);
  expect([layer.children.length, landed.mock.calls.length]).toEqual([0, 1]);
});
