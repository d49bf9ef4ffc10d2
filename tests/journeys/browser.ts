/**
 * A headless browser with software graphics: the one on PATH or named by CHROMIUM, else the one from the package, which is
 * for Linux on usual processors, else the system's Chrome.
 */
import { execFileSync } from 'node:child_process';
import { accessSync, constants, writeFileSync } from 'node:fs';
import { delimiter, join, resolve } from 'node:path';
import { type Browser, chromium, type LaunchOptions } from 'playwright-core';
import { makeFolder } from '../harness/makeFolder';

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

const hasPackaged = process.platform === 'linux' && process.arch === 'x64';
/** Within the package, so that a new version brings a new browser. */
const unpacked = resolve('node_modules/@sparticuz/chromium/unpacked');
const unpack = "import('@sparticuz/chromium').then(({ default: packaged }) => packaged.executablePath())";
/** A browser without any font crashes at the first field. */
const fonts = `<fontconfig>
  <include ignore_missing="yes">/etc/fonts/fonts.conf</include>
  <dir prefix="relative">fonts</dir>
</fontconfig>`;

/** Unpacks the packaged browser, if it is needed, with the libraries that a bare system lacks. */
export async function unpackBrowser(): Promise<void> {
  if (installed() || !hasPackaged) return;
  await makeFolder(unpacked, (draft) => {
    // The package unpacks where temporary files go, and its libraries only on the systems that it was made for.
    const env = { ...process.env, TMPDIR: draft, AWS_LAMBDA_JS_RUNTIME: '20.x' };
    execFileSync(process.execPath, ['-e', unpack], { env, stdio: 'inherit' });
    writeFileSync(`${draft}/fonts/here.conf`, fonts);
  });
}

function program(): LaunchOptions {
  const own = installed();
  if (own) return { executablePath: own };
  // It is found at its usual place, or the message says how to get it.
  if (!hasPackaged) return { channel: 'chrome' };
  const env = {
    ...process.env,
    LD_LIBRARY_PATH: join(unpacked, 'al2023/lib'),
    FONTCONFIG_FILE: join(unpacked, 'fonts/here.conf'),
  };
  return { executablePath: join(unpacked, 'chromium'), env };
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
  await unpackBrowser();
  const launch = (): Promise<Browser> =>
    chromium.launch({
      ...program(),
      args: ['--use-gl=angle', '--use-angle=swiftshader', '--enable-unsafe-swiftshader', '--mute-audio'],
    });
  // Now and then one dies at its start.
  const browser = await launch().catch(launch);
  const newContext = browser.newContext.bind(browser);
  browser.newContext = async (options) => {
    const context = await newContext(options);
    await context.addInitScript(fewFrames);
    return context;
  };
  return browser;
}
