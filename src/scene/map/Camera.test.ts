import { Container } from 'pixi.js';
import { expect, test } from 'vitest';
import { Camera } from './Camera';

/** From the feet to the end of the names: on foot, and as a rider with a guild and titles. */
const HEROES = [145, 165, 185, 205];

test('on low screens the names of the hero end below the buttons and news at the top, and he stays near the middle', () => {
  const camera = new Camera(new Container());
  camera.scale = 1.05;
  camera.enter(9000, 9000);
  camera.resize(996, 560);
  const hero = { x: 4000, y: 4000 };
  for (const names of HEROES) {
    camera.jump(...camera.over(hero, names));
    const onScreen = (y: number) => (y - camera.view.y) * camera.scale;
    expect(onScreen(hero.y - names)).toBeGreaterThan(163);
    expect(onScreen(hero.y)).toBeLessThan(380);
  }
});
