import { defaultFont } from './fonts';

/** Whether the machine draws Chinese letters: without a font for them all look the same. */
function hasChineseFont(): boolean {
  const context = document.createElement('canvas').getContext('2d', { willReadFrequently: true });
  if (!context) return true;
  context.canvas.width = context.canvas.height = 24;
  const drawing = (letter: string): string => {
    context.clearRect(0, 0, 24, 24);
    context.font = `20px ${defaultFont}`;
    context.textBaseline = 'top';
    context.fillText(letter, 1, 1);
    return context.getImageData(0, 0, 24, 24).data.join();
  };
  return drawing('宠') !== drawing('级');
}

/** Loads a Chinese font where the machine has none. Call it before the first text: what is drawn stays as it is. */
export async function ensureChineseFont(): Promise<void> {
  if (hasChineseFont()) return;
  try {
    await import('@fontsource-variable/noto-sans-sc');
  } catch (error) {
    return console.warn('the Chinese font is missing:', error);
  }
  // A part that can't be had takes its letters along, not the game.
  await Promise.allSettled([...document.fonts].map((face) => face.load()));
}
