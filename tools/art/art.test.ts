/*
 * Runs the painters and list builders for real and checks what can be measured in their results:
 * file names, frame boxes, poses and error messages, not how a drawing looks. Sheets are read back
 * from the JSON bytes of a drawing, whose entries are taken by position, so the order of the files
 * matters. The tests share no state. The one on faulty sources writes its own folder, while the
 * last one reads the lists with their default sources.
 */
import { mkdtempSync, rmSync, writeFileSync } from 'node:fs';
import { tmpdir } from 'node:os';
import { join } from 'node:path';
import { expect, it } from 'vitest';
import type { AnimationSheet } from '../../src/platform/AnimationSheet';
import { drawCreature } from './creatures/draw';
import { creatureJobs } from './creatures/list';
import { drawEffect } from './effects/draw';
import { effectJobs } from './effects/list';
import { figureJobs } from './figures/list';
import { PEOPLE_MOTIONS } from './figures/motions';
import { BONE_NAMES, poseOf } from './figures/people';
import { iconJobs } from './icons/list';
import type { Drawing } from './jobs';
import { crop, pack } from './paint/crop';
import { drawPictures, type PicturesInput } from './pictures/draw';
import { pictureJobs } from './pictures/list';
import { portraitJobs } from './portraits/list';
import { mustBe } from './source';

it('draws a monster with every action from five sides, and a large one for windows that stands alike', async () => {
  const files = await drawCreature({
    id: 1,
    kind: 'chicken',
    colors: { main: '#8a3a1c', back: '#3f2418' },
  });
  expect(files.map(([path]) => path)).toEqual([
    'resource/assets/model/1.json',
    'resource/assets/model/1.webp',
    'resource/assets/model/1_large.json',
    'resource/assets/model/1_large.webp',
  ]);
  const sheet = JSON.parse(Buffer.from(files[0]![1]).toString()) as AnimationSheet;
  expect(Object.keys(sheet.actions)).toEqual(['1', '2', '3', '4', '5', '6', '7']);
  for (const { directions } of Object.values(sheet.actions)) {
    expect(Object.keys(directions)).toEqual(['0', '1', '2', '3', '4']);
    // Directions hold keys into the sheet's frames; a key without a frame would leave a gap in the
    // motion.
    for (const frame of Object.values(directions).flat()) expect(sheet.frames[frame]).toBeDefined();
  }
  // Standing, it has its feet on the origin: some of it lies on either side.
  for (const frame of Object.values(sheet.actions[1]!.directions).flat()) {
    // The last four entries are the size and the offset from the origin. With y -60 and height 50
    // the lower edge is at -10, which still passes; at -12 the figure would float too high.
    const [, , width, height, x, y] = sheet.frames[frame]!;
    expect(x).toBeLessThan(0);
    expect(x + width).toBeGreaterThan(0);
    expect(y + height).toBeGreaterThan(-12);
  }
  expectAlike(files);
});

/** The large sheet of a drawing stands where the small one does. */
function expectAlike(files: Drawing): void {
  // Entries 0 and 2 are the small and the large JSON; the pictures lie between them.
  const [sheet, large] = [files[0]!, files[2]!].map(
    ([, file]) => JSON.parse(Buffer.from(file).toString()) as AnimationSheet,
  );
  const [small, fine] = [sheet!, large!].map(
    ({ actions, frames }) => frames[actions[1]!.directions[4]![0]!]!,
  );
  // Width, height and offset of the large frame are divided by its `fine` before comparing. With a
  // fine of 2, a width of 121 becomes 60.5 and agrees with 60; rounding and cropping may cost just
  // under 2.
  fine!.slice(2).forEach((size, i) => expect(Math.abs(size / large!.fine! - small![i + 2]!)).toBeLessThan(2));
}

it('draws the light of a title large for windows, too, and a blow for the world alone', async () => {
  const colors = { main: '#ffa02e', second: '#ffe49a' };
  expectAlike(await drawEffect({ id: '1', kind: 'laurel', colors }));
  // Two files instead of four: there is no large pair.
  expect(await drawEffect({ id: '2', kind: 'hit', colors })).toHaveLength(2);
});

it('keeps a walking foot on its place while the body moves on', () => {
  const { stances, rate } = PEOPLE_MOTIONS[2]!;
  const foot = BONE_NAMES.indexOf('footL');
  // Two neighbouring stances in which the foot is on the ground. Places are relative to the body,
  // so a foot that stays put has to slide back along z.
  const [first, second] = [1, 2].map((i) => poseOf(stances[i]!).places[foot]!);
  // A cell of 48 pixels is 72 centimetres, and takes 0.4 seconds.
  const speed = 72 / 0.4;
  // The speed is 180 a second, so at a rate of 10 the foot would slide back 18 between frames.
  // Precision -1 allows a difference below 5; the 0 for the height below allows less than 0.5.
  expect(first![2] - second![2]).toBeCloseTo(speed / rate, -1);
  expect(second![1]).toBeCloseTo(first![1], 0);
});

it('packs pictures without overlap', () => {
  // Sizes are mixed but the same on every run: widths from 3 to 25, heights from 2 to 32. Box 4,
  // for instance, is 8 by 22.
  const boxes = Array.from({ length: 60 }, (_, i) => ({
    width: 3 + ((i * 7) % 23),
    height: 2 + ((i * 5) % 31),
  }));
  const { width, height, at } = pack(boxes);
  // Counts how many boxes cover each pixel; a 2 anywhere means an overlap.
  const taken = new Uint8Array(width * height);
  boxes.forEach((box, i) => {
    const [x, y] = at[i]!;
    for (let dy = 0; dy < box.height; dy++)
      for (let dx = 0; dx < box.width; dx++) taken[x + dx + (y + dy) * width]!++;
  });
  expect(Math.max(...taken)).toBe(1);
});

it('cuts a picture to what shows of it and remembers where that was', () => {
  // All transparent except two opaque pixels, set through their alpha bytes: (2, 1) is byte 43,
  // (5, 4) is byte 151. The box around them runs from 2 to 5 and 1 to 4, both ends included, hence
  // 4 by 4, and its corner is added to the old one: 10 + 2 and 20 + 1.
  const data = new Uint8ClampedArray(8 * 6 * 4);
  for (const [x, y] of [
    [2, 1],
    [5, 4],
  ] as const)
    data[(x + y * 8) * 4 + 3] = 255;
  expect(crop({ width: 8, height: 6, data, left: 10, top: 20 })).toMatchObject({
    left: 12,
    top: 21,
    width: 4,
    height: 4,
  });
});

it('tells file and place of a picture that it can not draw', async () => {
  const folder = mkdtempSync(join(tmpdir(), 'pictures-'));
  // Each reason is matched as part of the message, so 'taken: ' leaves the wording after it open.
  const faults: [lines: object, reason: string][] = [
    [{ title: { kind: 'word', text: '安\u{2a6a5}', size: 20 } }, 'title: the font has no "\u{2a6a5}"'],
    [{ mark: { kind: 'sign', sign: 'wulf-head', size: 20 } }, 'mark: the icon set has no "wulf-head"'],
    [{ other: { like: 'nothing' } }, 'other: nothing draws "nothing"'],
    [{ taken: { like: 'btn_plus' } }, 'taken: '],
  ];
  // Stays valid beside every faulty b.json. It claims `taken` first, so the last fault is a name
  // used twice across files and is reported for b.json.
  writeFileSync(join(folder, 'a.json'), JSON.stringify({ taken: { like: 'btn_plus' } }));
  for (const [lines, reason] of faults) {
    writeFileSync(join(folder, 'b.json'), JSON.stringify(lines));
    expect(() => pictureJobs(folder)).toThrow(`${folder}/b.json: ${reason}`);
  }
  // This size passes the list and fails only when drawn, so the error must come from drawPictures.
  const large = { kind: 'sign', sign: 'wolf-head', size: 2100 };
  writeFileSync(join(folder, 'b.json'), JSON.stringify({ large }));
  // Job 0 belongs to a.json.
  const job = pictureJobs(folder)[1]!;
  await expect(drawPictures(job.input as PicturesInput)).rejects.toThrow('b.json: 1 pictures fill');
  rmSync(folder, { recursive: true });
});

it('finds a drawing for every line of the sources and every icon of the tables', () => {
  // Building the lists is itself a check, since a list that throws fails the test.
  const jobs = [creatureJobs, effectJobs, figureJobs, iconJobs, pictureJobs, portraitJobs].flatMap((list) =>
    list(),
  );
  expect(jobs.length).toBeGreaterThan(100);
  // Calls the lookup directly to pin the message: file, place, the unknown name and the names
  // there are.
  expect(() => mustBe({ wolf: 1 }, 'wulf', 'content/art/creatures.json', '6005')).toThrow(
    'content/art/creatures.json: 6005: nothing draws "wulf"; there are wolf',
  );
});
