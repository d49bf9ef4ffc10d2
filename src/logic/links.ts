import { gd, uim, type WindowArgs } from '#registry';
import { Vars } from '#platform/Vars';
import { quickGetItem } from './quickGet';
import { deliverToFindNpc } from './travel';
import { entries, fields, type Joined, toNumber } from './text/joined';

const openWith = (data: unknown, ...args: unknown[]): WindowArgs => ({ data, args });

/** Activity windows: a second tap shows another activity instead of closing them. */
const ACTIVITY_WINDOWS = [536, 470];
const ACTIVITY_GROUP = 700001;

/** Opens or toggles the window that a link names: a window id and up to three arguments joined by "#". */
export function checkLinkOpen(link: Joined, text = ''): void {
  const [first, ...rest] = fields(link);
  const id = toNumber(first);
  if (!id) return;
  const args = rest.slice(0, 3).map(toNumber);
  const given = args.length > 0;
  switch (id) {
    case 506:
      return uim.showOrHide(id, gd.union.haveUnion ? openWith(null, ...args) : openWith(null, 0));
    case 204:
      return uim.showOrHide(id, given ? openWith(null, 1, args[0], rest[1]) : null);
    case 224:
      if (text) return uim.showOrHide(id, openWith(gd.task.currentMainTask, text));
      break;
    case 509:
      if (!given && gd.boss.insType !== 0) return uim.showOrHide(id, openWith(null, gd.boss.insType));
      break;
    case 390:
      if (text) return uim.showOrHide(id, openWith(text, ...args));
      break;
    default:
      if (ACTIVITY_WINDOWS.includes(id) && !Vars.banshu) {
        uim.show(id, given ? openWith(null, ...(args[0] === ACTIVITY_GROUP ? [id, ...args] : args)) : null);
        return;
      }
  }
  uim.showOrHide(id, given ? openWith(null, ...args) : null);
}

/** Runs a typed link: a kind, "#" and the rest. */
export function checkLinkOpen2(link: Joined, text = ''): void {
  const [kind, ...parts] = fields(link);
  const rest = parts.join('#');
  if (!rest) return;
  switch (toNumber(kind)) {
    case 1:
      return checkLinkOpen(rest, text);
    case 2: {
      const places = entries(rest);
      const place = places[Math.floor(Math.random() * places.length)];
      return void deliverToFindNpc(toNumber(place));
    }
    case 3:
      return quickGetItem(toNumber(rest));
    case 4:
      return gd.inst.sendReqEnterArpgMapMessaged(toNumber(rest));
    case 5:
      // Links also come from chat: nothing but web pages opens.
      if (/^https?:\/\//i.test(rest)) window.open(rest, '_blank', 'noopener');
  }
}
