import { UnionData } from '#data/guild/UnionData';
import { Html } from '#logic/Html';
import { Lang } from '#logic/Lang';

type Event = UnionData['unionLogList'][number];

const post = (position: number): string => UnionData.getUnionPositionLang(position);

/** What the texts of the guild's log name, by the row of `lang`. */
const named: Readonly<Record<number, (event: Event) => unknown[]>> = {
  122: ({ operate }) => [operate],
  123: ({ operate }) => [operate],
  124: ({ operate, target }) => [operate, target],
  125: ({ operate, target, oldPosition, newPosition }) => [
    operate,
    target,
    post(oldPosition),
    post(newPosition),
  ],
  126: ({ operate }) => [operate],
  127: ({ operate, target }) => [operate, target],
  128: ({ oldLevel, newLevel }) => [oldLevel, newLevel],
  129: () => [],
  130: ({ operate }) => [operate],
  131: ({ operate }) => [operate],
  244: ({ operate }) => [operate],
  246: ({ operate, target }) => [operate, target],
  441: ({ operate }) => [operate],
  442: ({ operate }) => [operate],
  2688: ({ removeExp }) => [removeExp],
};

/** An event of the guild in marked-up words; an unknown one has none. */
export function logText(event: Event): string {
  const values = named[event.announceId]?.(event);
  return values ? Lang.getId(event.announceId, ...values.map((value) => Html.escape(String(value)))) : '';
}
