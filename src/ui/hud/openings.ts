/*
 * Prepares the data with which windows open, by window number. An entry is a function, so it fills
 * the game's state with chat, clothes or times only when its window is asked for, and then returns
 * one opening or a list of them, built by `of`.
 */
import { serverNow } from '#logic/time/server';
import { cm, gd } from '#registry';
import { MonsterObject } from '#scene/record/MonsterObject';
import { ChatModel } from '#net/models/ChatModel';
import { record } from '#net/fields';
import { wornItem } from '#net/records/items';
import { Long } from '#platform/Long';
import { blank, blankReply } from '../../../sandbox/server/blank';
import { items } from '../../../tests/harness/bag';
import { dress, of, type Openings } from '../../../tests/harness/opening';

/** Some talk on several channels. */
function talk(): void {
  // One blank reply serves as the base of each line; `more` is spread last and can add to it or
  // replace its fields.
  const line = blankReply(ChatModel, 4);
  const say = (sendName: string, content: string, type: number, more: object = {}): void => {
    const otherMsgBean = { sendUid: Long.fromNumber(9), sendName, receivedUid: Long.Zero, receivedName: '' };
    gd.chat.onRecivedMsg({ ...line, type, content, otherMsgBean, ...more });
  };
  gd.chat.onRecivedAnnouce(['1004', '黑风老妖', '乱石岗']);
  say('小满', '有人去枫林吗？#002缺一个会放火的，最好也会灭火', 1);
  say('铁拐张', '收药，有多少收多少', 2);
  say('阿福', '', 1, {
    itemInfoBeans: items(11012).map((item) => ({ ...blank(record(wornItem)), ...item })),
  });
  say('阿福', '#091', 4, { diceNum: 6 });
}

export const openings: Openings = {
  199: () => {
    // The first monster of type 4 in the table; without one, `config` is undefined.
    const config = Object.values(cm.monster).find(({ type }) => type === 4);
    const monster = Object.assign(new MonsterObject(), { uid: '9', truehp: 3400, maxHp: 5000, config });
    return of({ uid: '9', gameObject: monster, monsterObject: monster });
  },
  204: () => {
    talk();
    // The second opening is a talk with one player: 9 and the name are those that `talk` gives its
    // speakers.
    return [of(null, 3, 0), of(null, 2, Long.fromNumber(9), '小满')];
  },
  212: () => {
    talk();
    return of(null);
  },
  302: () => {
    talk();
    return [of(null, 3, 0), of(null, 2, Long.fromNumber(9), '小满')];
  },
  669: () => {
    // Runs once, and the three pages share what it sets.
    dress();
    return [0, 1, 2].map((page) => of(null, page));
  },
  218: () => of({ desc: cm.global[45506]?.value, x: 500, y: -70 }),
  221: () => {
    // The day begins now, so times of the day count from this moment.
    Object.assign(gd.serv, { curZeroTime: serverNow(), openDay: 1 });
    return of(cm.dailyActivityTime[11]);
  },
  718: () => {
    // At most five, fewer if the table is shorter.
    const buffs = Object.values(cm.buff).slice(0, 5);
    return of(
      buffs.map(({ id }) => ({ buffId: id, endTime: 4000 })),
      2,
    );
  },
};
