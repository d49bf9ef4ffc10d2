/*
 * Paints a soft oval at the first call of makeShadow and gives the same texture to each sprite, so
 * destroying it along with one sprite would take it from the others.
 */
import { DOMAdapter, type ICanvasRenderingContext2D, Sprite, Texture } from 'pixi.js';

const WIDTH = 64;
const HEIGHT = 30;

let texture: Texture | undefined;

/** The soft shadow at a figure's feet; all share one picture. */
export function makeShadow(): Sprite {
  texture ??= drawShadow();
  return new Sprite({ texture, anchor: 0.5, alpha: 0.8 });
}

function drawShadow(): Texture {
  const canvas = DOMAdapter.get().createCanvas(WIDTH, HEIGHT);
  const context = canvas.getContext('2d') as ICanvasRenderingContext2D;
  // Squashes the circle of radius 32 by 30 / 64, so that the 64 units filled below fit the 30
  // pixels of height.
  context.scale(1, HEIGHT / WIDTH);
  const fade = context.createRadialGradient(WIDTH / 2, WIDTH / 2, 2, WIDTH / 2, WIDTH / 2, WIDTH / 2);
  fade.addColorStop(0, 'rgba(6, 8, 12, 1)');
  fade.addColorStop(0.55, 'rgba(6, 8, 12, 0.55)');
  fade.addColorStop(1, 'rgba(6, 8, 12, 0)');
  context.fillStyle = fade;
  context.fillRect(0, 0, WIDTH, WIDTH);
  return Texture.from(canvas);
}
