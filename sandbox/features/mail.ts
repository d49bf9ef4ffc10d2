import type { Reply } from '#net/defineModel';
import { EmailModel, MailState } from '#net/models/EmailModel';
import { takesCell } from '#logic/items/cells';
import { itemCounts, sumCounts } from '#logic/text/items';
import type { Long } from '#platform/Long';
import { on } from '../server/messages';
import { when } from '../world/happenings';
import type { Hero } from '../world/Hero';
import { nextId } from '../world/ids';
import { itemRow } from '../world/items';
import { ofHero } from '../world/ofHero';

type Mail = Reply<typeof EmailModel, 4>;

/** What lies in the box of a new hero. */
const letters: Pick<Mail, 'title' | 'sender' | 'content' | 'items'>[] = [
  {
    title: '欢迎来到青石镇',
    sender: '镇长·杜三更',
    content:
      '一点心意，不成敬意。用完了记得还瓶子。<br>十六级以后去贵宾客服的“激活码”页，填上 QINGSHI，还有一份。',
    items: '101#10&499#200',
  },
  {
    title: '寄存物品通知',
    sender: '算盘吴',
    content: '您寄存的耐心已过期，请尽快领取。',
    items: '404#3&407#2',
  },
  {
    title: '匣子铺开张',
    sender: '锁匠·没钥匙',
    content:
      '新开张，送您几只匣子。每只只能挑一样，别怪我，怪匣子。<br>激活码 DENGHUI 也是我发的，别告诉别人。',
    items: '306#12&308#2&309#1',
  },
  { title: '枫叶红了', sender: '小满', content: '记得来看。信里什么也没夹，夹了也是叶子。', items: '' },
];

/** What the treasure book teaches a hero who reaches a level. */
const lessons: Readonly<Record<number, Pick<Mail, 'title' | 'content' | 'items'>>> = {
  5: {
    title: '背包怎么腾地方',
    content: '捡来的破铜烂铁别扔。打开背包点“回收”，勾上不要的，全换成金币和材料。',
    items: '101#10',
  },
  10: {
    title: '药怎么喝最快',
    content: '把药从背包拖进下面的快捷格。打起来手忙脚乱的时候，格子就在手边。',
    items: '103#5&104#5',
  },
  20: {
    title: '倒下了怎么办',
    content: '谁都倒下过。回城复活不花钱，原地复活要元宝。留几个在身上，首领面前用得着。',
    items: '41#10',
  },
  30: {
    title: '藏宝图怎么看',
    content: '一次只看一张，挖完再开下一张。撕碎的也别扔，五片能拼回一张。',
    items: '333#5',
  },
  45: {
    title: '骨头怎么变硬',
    content: '百宝阁卖淬体丹，一天吃得下二十颗。吃完记得去“淬体”里分配点数，不然白苦了舌头。',
    items: '335#5',
  },
};

/** The levels whose lesson has come, and the lessons that are still there. */
const books = ofHero(() => ({ taught: new Set<string>(), lessons: [] as Mail[] }));

/** Says whether there was something new. */
function teach(hero: Hero): boolean {
  const { taught, lessons: book } = books(hero);
  const due = Object.entries(lessons).filter(([level]) => Number(level) <= hero.level && !taught.has(level));
  for (const [level, lesson] of due) {
    taught.add(level);
    book.unshift({
      ...lesson,
      sender: '宝典',
      id: nextId(),
      state: MailState.NEW,
      time: hero.world.seconds(),
    });
  }
  return due.length > 0;
}

/** A box holds so many: then the oldest have to go, those that hold nothing more before the others. */
const MOST = 100;
const isEmpty = ({ items, state }: Mail): boolean => items === '' || state === MailState.CLAIMED;

const mails = ofHero(({ world }): Mail[] =>
  letters.map((letter, i) => ({
    ...letter,
    id: nextId(),
    state: MailState.NEW,
    time: world.seconds() - i,
  })),
);

/** Puts a mail into a hero's box. */
function post(hero: Hero, mail: Mail): void {
  const box = mails(hero);
  box.unshift(mail);
  const gone: Mail[] = [];
  while (box.length > MOST) {
    const oldest = box.findLastIndex(isEmpty);
    gone.push(...box.splice(oldest > 0 ? oldest : -1, 1));
  }
  if (gone.length > 0)
    hero.send(
      EmailModel,
      8,
      gone.map(({ id }) => id),
    );
}

/** Things of one kind are one stack. */
const stacked = (items: string): string =>
  [...sumCounts(itemCounts(items))].map(([itemId, count]) => `${itemId}#${count}`).join('&');

/** So many kinds of things go into one parcel. */
const PARCEL = 8;
const OVERFLOW = {
  title: '包里装不下的东西',
  sender: '算盘吴',
  content: '您的包满了，东西先搁我这儿。腾出地方再来取。',
};

/** Nothing is lost: what has no room in the bag waits in a mail. */
when('overflowed', (hero, itemId, count) => {
  const box = mails(hero);
  const parcel = box.find(
    ({ title, state, items }) =>
      title === OVERFLOW.title && state === MailState.NEW && itemCounts(items).length < PARCEL,
  );
  const mail = parcel ?? {
    ...OVERFLOW,
    id: nextId(),
    state: MailState.NEW,
    time: hero.world.seconds(),
    items: '',
  };
  mail.items = stacked(`${mail.items}&${itemId}#${count}`);
  if (!parcel) post(hero, mail);
  hero.send(EmailModel, 4, mail);
});

export function sendMail(hero: Hero, letter: Pick<Mail, 'title' | 'content' | 'items'>): void {
  const time = hero.world.seconds();
  const items = stacked(letter.items);
  const mail: Mail = { ...letter, items, sender: '算盘吴', id: nextId(), state: MailState.NEW, time };
  post(hero, mail);
  hero.send(EmailModel, 4, mail);
}

/** Tells a player what he must not miss: who is away finds it in his box. */
export function notify(hero: Hero, title: string, content: string, how: 'inform' | 'warn' = 'inform'): void {
  if (hero.isAway) sendMail(hero, { title, content, items: '' });
  else hero[how](content);
}

/** What was earned by midnight and not taken comes by mail: all of one kind in the same one. */
export function sendLeftovers(hero: Hero, of: string, items: string): void {
  if (!items) return;
  const title = `${of}奖励补发`;
  const now = hero.world.seconds();
  const mail = mails(hero).find((one) => one.title === title && one.time === now);
  if (!mail) return sendMail(hero, { title, content: `您有一份${of}奖励忘了领，给您送来了。`, items });
  mail.items = stacked(`${mail.items}&${items}`);
  hero.send(EmailModel, 4, mail);
}

const tellAll = (hero: Hero): void =>
  hero.send(EmailModel, 2, { emails: mails(hero), baodians: books(hero).lessons });
on(EmailModel, 1, (hero) => {
  teach(hero);
  tellAll(hero);
});
when('levelled', (hero) => {
  if (teach(hero)) tellAll(hero);
});

const chosen = (hero: Hero, ids: readonly Long[]): Mail[] =>
  [...mails(hero), ...books(hero).lessons].filter(({ id }) => ids.some((wanted) => wanted.equals(id)));

on(EmailModel, 3, (hero, { ids }) => {
  for (const mail of chosen(hero, ids)) {
    if (mail.state === MailState.NEW) mail.state = MailState.READ;
    hero.send(EmailModel, 4, mail);
  }
});

/** How many kinds of things in a mail need a free cell. */
const cellsFor = ({ bag }: Hero, { items }: Mail): number =>
  itemCounts(items).filter(({ itemId, count }) => takesCell(itemRow(itemId)) && !bag.canStack(itemId, count))
    .length;

/** Says whether there was room for it. */
function claim(hero: Hero, mail: Mail): boolean {
  if (hero.bag.free < cellsFor(hero, mail)) return false;
  mail.state = MailState.CLAIMED;
  hero.gainAll(mail.items);
  hero.send(EmailModel, 4, mail);
  return true;
}

on(EmailModel, 5, (hero, { ids }) => {
  const waiting = chosen(hero, ids).filter(({ items, state }) => items !== '' && state !== MailState.CLAIMED);
  // What has no room would be lost: it stays in the mail.
  const isFull = waiting.filter((mail) => !claim(hero, mail)).length > 0;
  if (isFull) hero.warn('背包空间不足，请先整理背包');
});

on(EmailModel, 7, (hero, { ids }) => {
  const gone = chosen(hero, ids);
  for (const box of [mails(hero), books(hero).lessons])
    box.splice(0, Infinity, ...box.filter((mail) => !gone.includes(mail)));
  hero.send(
    EmailModel,
    8,
    gone.map(({ id }) => id),
  );
});
