/*
 * Fills the game's data with invented people, a team, applicants, friends and mail, and tells with
 * what data a numbered window is opened. The openings that need people call the same helper first;
 * the others just pass their arguments.
 */
import { EmailModel } from '#net/models/EmailModel';
import { Long } from '#platform/Long';
import { gd } from '#registry';
import { blankReply } from '../../../../sandbox/server/blank';
import { of, type Openings } from '../../../../tests/harness/opening';

const names = ['小满', '铁拐张', '阿福', '白芷', '算盘吴', '落霞', '雷大锤'];
/**
 * Spreads the cases by index: levels run 31, 38, 45 and on, the first, fourth and seventh have no
 * guild, and the last three are offline.
 */
const people = names.map((name, i) => ({
  uid: Long.fromNumber(i + 20),
  name,
  sex: 1 + (i % 2),
  career: 1 + (i % 3),
  level: 31 + 7 * i,
  unionName: i % 3 ? '听雨楼' : '',
  offline: i > 3 ? 1 : 0,
}));
/**
 * The first three serve as the team, under the field names of a member; the third is offline.
 */
const members = people.slice(0, 3).map(({ uid, name, ...one }, i) => ({
  basicPlayerBean: { ...one, rid: uid, playerName: name, mapId: 1001, online: i < 2 },
}));

const mail = blankReply(EmailModel, 4);

function meet(): void {
  const groupBean = { groupId: Long.fromNumber(5), captainName: '小满', number: 3 };
  gd.group.myTeamUpdate({ groupBean, playerBeans: members });
  gd.group.applyUpdate(members.map(({ basicPlayerBean }) => basicPlayerBean));
  gd.friend.setLists({ friendList: people, zuijinList: [], choudiList: people.slice(4), hmdList: [] });
  // Of twelve mails the first two have state 0, the next three state 1 and the rest state 2. The
  // third, sixth, ninth and twelfth carry no items.
  gd.email.setEmails({
    emails: Array.from({ length: 12 }, (_, i) => ({
      ...mail,
      id: Long.fromNumber(i + 1),
      title: i % 2 ? '寄存物品通知' : '欢迎来到青石镇',
      sender: '镇长·杜三更',
      content:
        '一点心意，不成敬意。用完了记得还瓶子。<br>若是缺什么，去<a href="event:open|541"><u>背包</u></a>里翻翻。',
      items: i % 3 === 2 ? '' : '101#10&499#200&2#50&404#3',
      state: i > 4 ? 2 : i > 1 ? 1 : 0,
      time: 1_790_000_000 - i * 5000,
    })),
    baodians: [],
  });
}

export const openings: Openings = {
  526: () => {
    meet();
    return of(null);
  },
  655: () => {
    meet();
    return of(null);
  },
  657: () => {
    meet();
    return of(null);
  },
  // Opens the search twice, for the friends and for the blacklist.
  659: () => [of(1), of(4)],
  738: () => [of({ select: 1 }), of({ select: 2 })],
};
