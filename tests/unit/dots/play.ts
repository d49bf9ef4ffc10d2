import type { Container } from 'pixi.js';
import { expect, vi } from 'vitest';
import { ItemColumn } from '#config/rows/item';
import { NetManager } from '#net/NetManager';
import { Button } from '#platform/ui/Button';
import { cm, ncm, uim } from '#registry';
import { systemButtons as desktopButtons } from '#ui/hud/desktop/systemButtons';
import type { H5HomeUIDownCtrl } from '#ui/hud/mobile/H5HomeUIDownCtrl';
import { systemButtons } from '#ui/hud/mobile/systemButtons';
import { AlertDialog } from '#ui/framework/alerts/AlertDialog';
import { radioButtom } from '#ui/framework/TabStrip';
import type { UIBase } from '#ui/framework/UIBase';
import { litIn } from '../../harness/dots';
import { type Layout, PlayedGame } from '../../harness/played';

const BARS = { desktop: 203, mobile: 220 };
const ANY_WINDOW = 541;
/** What is to be used in the bag takes two taps. */
const BAG = 'btn_bag';
const MOST = 25;
const COINS = [1, 2, 20];
const UNLUCKY = '淬体失败';

/** Buttons act, rows and tabs lead to them. */
const rank = (view: Container): number => (view instanceof Button ? 0 : view instanceof radioButtom ? 2 : 1);

/** Does what the dots of a window promise, as long as they lead on. Gives how many deeds there were. */
async function follow(game: PlayedGame, most: number): Promise<number> {
  const sent = vi.spyOn(NetManager.Instance, 'sendMessage');
  const refused = vi.spyOn(ncm, 'err');
  refused.mockClear();
  const led = new Set<Container>();
  let deeds = 0;
  for (let presses = 0; presses < MOST && deeds < most; presses++) {
    const windows = uim.layer(ANY_WINDOW).children as UIBase[];
    const top = windows.at(-1);
    if (!top) break;
    const [next] = litIn(top)
      .filter((view) => !led.has(view))
      .toSorted((a, b) => rank(a) - rank(b));
    if (!next && windows.length > 1) uim.hide(top.uiType);
    else if (!next) break;
    else {
      sent.mockClear();
      // Offers that have just changed places take no taps yet.
      await game.pass(300);
      await game.touch(next);
      const question = game.find((view) => view instanceof AlertDialog);
      if (question) await game.touch((question as AlertDialog).btn_agree);
      const isDeed = rank(next) < 2 && sent.mock.calls.length > 0 && windows.at(-1) === top;
      if (isDeed) {
        deeds++;
        led.clear();
      } else led.add(next);
    }
  }
  // Some steps need luck.
  expect(refused.mock.calls.filter(([text]) => !text.endsWith(UNLUCKY))).toEqual([]);
  while (uim.closeTopmost());
  await game.pass(1500);
  return deeds;
}

/**
 * Red dots lead to what can be done now, and go out when it is done: all of a hero who has little, then each of one who
 * has everything.
 */
export async function followBar(layout: Layout): Promise<void> {
  const game = await PlayedGame.start(layout);
  const bar = uim.getUI(BARS[layout]) as UIBase & Record<string, Container>;
  game.order({ do: 'level', level: 40 });
  if (layout === 'mobile') game.stage.tap((bar as unknown as H5HomeUIDownCtrl).btn_toggle);
  await game.pass(3000);
  const names = Object.keys(layout === 'mobile' ? systemButtons : desktopButtons);
  const lit = (): string[] => names.filter((name) => name !== BAG && bar.isLit(bar[name]!));
  const visit = async (name: string, most = MOST): Promise<string> => {
    game.stage.tap(bar[name]!);
    await game.pass(500);
    return `${name}: ${(await follow(game, most)) > 0}`;
  };

  expect(lit().length).toBeGreaterThan(3);
  // What one thing gives may be what another takes.
  for (let rounds = 0; rounds < 4; rounds++) for (const name of lit()) await visit(name);
  expect(lit()).toEqual([]);

  game.hero.bag.cells = 1000;
  const items = Object.entries(cm.item).map(([id, row]) => `${id}#${row?.[ItemColumn.stack] || 1}`);
  game.hero.gainAll([...items, ...COINS.map((id) => `${id}#1000000`)].join('&'));
  game.order({ do: 'level', level: 60 });
  await game.pass(3000);
  const many = lit();
  expect(many.length).toBeGreaterThan(10);
  const answers: string[] = [];
  for (const name of many) answers.push(await visit(name, 1));
  expect(answers).toEqual(many.map((name) => `${name}: true`));
}
