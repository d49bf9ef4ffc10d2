/** A headless browser with software graphics: the one on PATH or named by CHROMIUM, else the one from the package. */
import { accessSync, constants } from 'node:fs';
import { delimiter, join } from 'node:path';
import packaged from '@sparticuz/chromium';
import { type Browser, chromium } from 'playwright-core';

const names = ['chromium', 'chromium-browser', 'google-chrome', 'google-chrome-stable'];

function installed(): string | undefined {
  if (process.env.CHROMIUM) return process.env.CHROMIUM;
  for (const folder of (process.env.PATH ?? '').split(delimiter)) {
    for (const name of names) {
      const file = join(folder, name);
      try {
        accessSync(file, constants.X_OK);
        return file;
      } catch {}
    }
  }
  return undefined;
}

/**
 * Software graphics take a whole processor for every picture: ten a second are enough to play by. Each waits for the last
 * one, since they would pile up on a busy machine.
 */
const fewFrames = (): void => {
  const nextFrame = window.requestAnimationFrame.bind(window);
  window.requestAnimationFrame = (draw) => window.setTimeout(() => nextFrame(draw), 80);
  window.cancelAnimationFrame = (id) => window.clearTimeout(id);
};

export async function openBrowser(): Promise<Browser> {
  const browser = await chromium.launch({
    executablePath: installed() ?? (await packaged.executablePath()),
    args: ['--use-gl=angle', '--use-angle=swiftshader', '--enable-unsafe-swiftshader', '--mute-audio'],
  });
  const newContext = browser.newContext.bind(browser);
  browser.newContext = async (options) => {
    const context = await newContext(options);
    await context.addInitScript(fewFrames);
    return context;
  };
  return browser;
}
