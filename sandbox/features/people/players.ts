import { slotFamilies } from '#logic/gear/slots';
import { ChatModel } from '#net/models/ChatModel';
import { blankReply } from '../../server/blank';
import { on } from '../../server/messages';
import { worn } from '../../world/items';
import { knownHeroes } from '../../world/known';
import { viewOf } from '../../world/views';

/** The slots of the god-slayer set. */
const isGodSlayer = (slot: number): boolean => slot >= 11 && slot <= 20;

/** The slots of the emperor's gear and of the special rings. */
const isSpecial = (slot: number): boolean => slot === 701 || slot === 702 || slotFamilies.isTejieEquip(slot);

/** The view of another player. */
on(ChatModel, 6, (hero, { uid }) => {
  // Rankings and titles show people who have gone.
  const other = hero.world.find(uid) ?? knownHeroes(hero.world).find(({ lid }) => lid.equals(uid));
  if (!other) return hero.warn('对方不在线');
  const { fashionId, weaponId, douliId, fazhenId } = other.looks;
  hero.send(ChatModel, 7, {
    ...blankReply(ChatModel, 7),
    ...viewOf(other),
    uid,
    name: other.name,
    sex: other.sex,
    career: other.career,
    level: other.level,
    unionName: other.guild?.name ?? '',
    fashionCloth: fashionId,
    fashionWeapon: weaponId,
    douLiFashionId: douliId,
    zhenfa: fazhenId,
    equipItemBeanList: [...other.worn].map(([slot, item]) => ({ ...worn(item, slot), subtype: slot })),
    lbList: [...other.worn].flatMap(([slot, item]) => (isSpecial(slot) ? [worn(item, slot)] : [])),
    killGodList: [...other.worn].flatMap(([slot, item]) => (isGodSlayer(slot) ? [worn(item, slot)] : [])),
  });
});
