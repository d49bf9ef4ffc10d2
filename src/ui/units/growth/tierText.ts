import { Html } from '#logic/Html';

/** A level of a suit or buff, and what it takes. */
export interface Tier {
  name: string;
  /** What it does, as marked-up text. */
  text: string;
  need?: string;
}

const HEAD = 0xff9d00;
const NOT_YET = 0x9a8a6c;

const block = (head: string, { name, text }: Tier): string =>
  `${head}\n${Html.str(name, Html.New101)}：${text}`;

/** What a suit or buff does now and at its next level, for a tooltip or a label. */
export function tierText(now?: Tier, next?: Tier): string {
  const need = next?.need ? Html.str(`（${next.need}）`, NOT_YET) : '';
  return [
    now && block(Html.str('当前效果', HEAD), now),
    next && block(Html.str('下一等级', HEAD) + need, next),
  ]
    .filter(Boolean)
    .join('\n');
}
