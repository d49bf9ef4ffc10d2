/** The two camps between which guilds choose: 1 the immortals, 2 the demons. */
import { DeliverModel } from '#net/models/DeliverModel';
import { gd } from '#registry';
import { leave } from '../links';
import { GuildPost } from './guildPosts';
import { entries, type Joined } from '../text/joined';

/** The rows of `deliver` with their meeting points. */
const MEETING_POINTS = [20043, 20044] as const;

/** What a setting has for the camp of the player's guild: its first part is that of camp 1. */
export function campPart(text: Joined, separator = '&'): string {
  const [first = '', second = first] = entries(text, separator);
  return gd.zhenying.chooseZhenYing === 1 ? first : second;
}

/** The camp that is more than twice as strong as the other and takes nobody; 0 for none. */
export function fullCamp(): 0 | 1 | 2 {
  const { jingYun = 0, shenFeng = 0 } = gd.zhenying.ZYShiLiInfo ?? {};
  if (shenFeng > 2 * jingYun) return 2;
  return jingYun > 2 * shenFeng ? 1 : 0;
}

/** Takes the hero to where his camp meets. Windows make way. */
export function toCamp(): void {
  DeliverModel.ins().send1(MEETING_POINTS[gd.zhenying.chooseZhenYing === 1 ? 0 : 1]);
  leave();
}

/** Whether the player decides for his guild. */
export const mayLead = (): boolean => gd.union.getUnionPosition() >= GuildPost.deputy;
