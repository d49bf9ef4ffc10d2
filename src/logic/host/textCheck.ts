import { isMiniGame } from '../windows';

interface Host {
  platform?: { checkMsg?(text: string, passed: () => void): void };
}

/** Lets the host check a text that others will read, before it goes out. Hosts without a check pass all. */
export function checkText(text: string, passed: () => void): void {
  const { platform } = globalThis as Host;
  if (isMiniGame() && platform?.checkMsg) platform.checkMsg(text, passed);
  else passed();
}

/** The first character of a name that has no place in names: they are made of Chinese characters, letters and digits. */
export function strangeCharacter(name: string): string | undefined {
  return /[^\u4e00-\u9fa5a-zA-Z0-9]/u.exec(name)?.[0];
}
