/** The fire dragon collects what monsters have left for whoever has bought charms. */
import { RoleModel } from '#net/models/RoleModel';
import { content } from '../../content';
import { DAY } from '../../world/days';
import { when } from '../../world/happenings';
import type { Hero } from '../../world/Hero';
import { ofHero } from '../../world/ofHero';

/** So many yuan keep it for a day. */
const YUAN_A_DAY = 6;

/** The server second at which it goes. */
const dragons = ofHero(() => ({ until: 0 }));

const tell = (hero: Hero): void => hero.send(RoleModel, 40, dragons(hero).until);
when('entered', tell);

when('paid', (hero, rechargeId) => {
  const { yuanbao = 0, rmb = 0 } = content.tables.recharge[rechargeId] ?? {};
  if (!yuanbao) return;
  const days = Math.max(1, Math.floor(rmb / YUAN_A_DAY));
  const dragon = dragons(hero);
  dragon.until = Math.max(dragon.until, hero.world.seconds()) + days * DAY;
  tell(hero);
  hero.inform(`火灵龙来帮你捡${days}天东西`);
});
