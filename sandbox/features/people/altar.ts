import { ItemColumn } from '#config/rows/item';
import { itemCount } from '#logic/text/items';
import { UnionModel } from '#net/models/UnionModel';
import { setting } from '../../content';
import { on } from '../../server/messages';
import { GuildEvent } from '../../world/Guild';
import { itemRow } from '../../world/items';
import { CONTRIBUTION, tellMembers } from './guildNews';

/** The row of `global` that names what the altar takes. What a gift is worth stands in its item's row. */
const GIFT = 42864;
const MOST_AT_ONCE = 10;

on(UnionModel, 130, (hero, { count }) => {
  const { guild } = hero;
  const gift = itemCount(setting(GIFT));
  if (!guild || !gift || count < 1 || count > MOST_AT_ONCE) return;
  if (!guild.row?.needGodl) return hero.warn('神坛已满级');
  if (!hero.bag.take(gift.itemId, gift.count * count)) return hero.warn('聚义令不足');
  const worth = count * Number(itemRow(gift.itemId)?.[ItemColumn.useParam] ?? 0);
  hero.gain(CONTRIBUTION, worth);
  guild.exp += worth;
  const before = guild.level;
  while (guild.row?.needGodl && guild.exp >= guild.row.needGodl) {
    guild.exp -= guild.row.needGodl;
    guild.level++;
  }
  // Players count from 0, as the altar shows it.
  if (guild.level > before) {
    guild.note(hero, { announceId: GuildEvent.ALTAR_ROSE, oldLevel: before - 1, newLevel: guild.level - 1 });
    for (const member of guild.members.keys()) member.refresh();
  }
  for (const member of guild.members.keys()) {
    member.send(UnionModel, 131, { juyiLevel: guild.level, juyiExp: guild.exp });
  }
  tellMembers(guild);
});

// Nothing that would let a guild take more members can be bought.
on(UnionModel, 128, (hero) => hero.send(UnionModel, 129, 0));
