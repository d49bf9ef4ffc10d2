/** The hand of a player without a plan: what he could press, and what that is called. */
import type { Container, PointData } from 'pixi.js';
import type { TextInput } from '#platform/controls/TextInput';
import type { Label } from '#platform/ui/Label';
import type { UIBase } from '#ui/framework/UIBase';
import type { PlayedGame } from '../../harness/played';
import type { Dice } from './Dice';

/** Presses that lead on count more than those that lead back. */
const DEEP =
  /领取|一键|购买|使用|穿|升|强化|前往|挑战|进入|确\s*定|兑换|合成|抽|扫荡|捐|签到|激活|飞|挖|洗|鉴定|淬|融|镶|开启|报名|创建|加入|申请|交易|接受|同意|攻|学习|召唤|锁定|确认|邀请/;
const BACK = /取\s*消|关闭|返\s*回|刷新游戏/;

const isShown = (view: Container): boolean => view.visible && view.renderable && view.alpha > 0.01;

/** All that hears taps. */
export function tappable(view: Container, found: Container[] = []): Container[] {
  if (!isShown(view)) return found;
  if (view.isInteractive() && view.listenerCount('pointertap') > 0) found.push(view);
  for (const child of view.children) tappable(child, found);
  return found;
}

export function textsIn(view: Container, found: string[] = []): string[] {
  if (!isShown(view)) return found;
  if ('textFlow' in view && (view as Label).text) found.push((view as Label).text);
  else for (const child of view.children) textsIn(child, found);
  return found;
}

export function fieldsIn(view: Container, found: TextInput[] = []): TextInput[] {
  if (!isShown(view)) return found;
  if ('maxChars' in view) found.push(view as TextInput);
  else for (const child of view.children) fieldsIn(child, found);
  return found;
}

const windowOf = (view: Container): number => {
  for (let at: Container | null = view; at; at = at.parent) {
    const uiType = 'uiType' in at ? (at as UIBase).uiType : 0;
    if (uiType > 0) return uiType;
  }
  return 0;
};

/** As a developer would say it: window, kind of view and what it reads. */
export const nameOf = (view: Container): string =>
  `${windowOf(view)} ${view.constructor.name} "${textsIn(view).slice(0, 3).join(' ').slice(0, 40)}"`;

/** Windows of the main screen have ids below this. */
const MAIN_SCREEN = 230;

function weightOf(view: Container): number {
  const text = textsIn(view)[0] ?? '';
  const kind = BACK.test(text) ? 0.3 : DEEP.test(text) ? 5 : 1;
  return kind * (windowOf(view) > MAIN_SCREEN ? 5 : 1);
}

export interface Press {
  name: string;
  at: PointData;
}

/** Somewhere on something that takes a tap there: on what is so called, if anything is. */
export function choosePress({ stage }: PlayedGame, dice: Dice, called?: string): Press | undefined {
  const weights = new Map<Container, number>();
  for (const view of tappable(stage.root))
    if (called === undefined || nameOf(view) === called) weights.set(view, weightOf(view));
  for (;;) {
    const view = dice.weigh([...weights.keys()], (one) => weights.get(one)!);
    if (!view) return undefined;
    weights.delete(view);
    const { x, y, width, height } = view.getBounds();
    const at = { x: x + width * dice.between(0.1, 0.9), y: y + height * dice.between(0.1, 0.9) };
    const isOnScreen = at.x > 0 && at.y > 0 && at.x < stage.root.width && at.y < stage.root.height;
    if (isOnScreen && stage.takes(view, at)) return { name: nameOf(view), at };
  }
}

/** Taps the middle of a view, if it is still there, and sees what becomes of it. */
export async function tapOn(game: PlayedGame, view: Container): Promise<void> {
  if (view.destroyed) return;
  const { x, y, width, height } = view.getBounds();
  game.tapAt({ x: x + width / 2, y: y + height / 2 });
  await game.pass(300);
}
