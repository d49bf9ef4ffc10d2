import { ItemColumn } from '#config/rows/item';
import { ChatModel } from '#net/models/ChatModel';
import { blankReply } from '../../server/blank';
import { on } from '../../server/messages';
import { itemRow, worn } from '../../world/items';

/** The view of another player. */
on(ChatModel, 6, (hero, { uid }) => {
  const other = hero.world.find(uid);
  if (!other) return hero.warn('对方不在线');
  hero.send(ChatModel, 7, {
    ...blankReply(ChatModel, 7),
    uid,
    name: other.name,
    sex: other.sex,
    career: other.career,
    level: other.level,
    unionName: other.guild?.name ?? '',
    equipItemBeanList: [...other.worn].map(([slot, item]) => ({
      ...worn(item, slot),
      subtype: itemRow(item.itemId)?.[ItemColumn.slot] ?? 0,
    })),
  });
});
