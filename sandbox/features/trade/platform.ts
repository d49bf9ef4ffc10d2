import { inOrder } from '#logic/rows';
import { numbers } from '#logic/text/joined';
import { PlatformgiftModel } from '#net/models/PlatformgiftModel';
import { PlatformModel } from '#net/models/PlatformModel';
import { RetrieveModel } from '#net/models/RetrieveModel';
import { UserModel, AppReward } from '#net/models/UserModel';
import { content, setting } from '../../content';
import { on } from '../../server/messages';
import { when } from '../../world/happenings';
import type { Hero } from '../../world/Hero';
import { ofHero } from '../../world/ofHero';

/** What the host says of the player goes to the operator's books: nothing follows from it here. */
on(PlatformModel, 27, () => {});
on(PlatformModel, 30, () => {});

// ---- gifts of the platform: three in each group that the channel shows

const Status = { READY: 1, CLAIMED: 2 } as const;
const GIFT = '302#2&101#10';
const IN_GROUP = 3;

const claimed = ofHero(() => new Set<number>());

/** Gifts are numbered by their group and place. */
const giftsOf = (group: number): number[] => Array.from({ length: IN_GROUP }, (_, i) => group * 100 + i + 1);
const groups = (): number[] => [
  ...new Set(
    inOrder(content.tables.supervip).flatMap(({ icon1, icon2, icon3 }) =>
      [icon1, icon2, icon3].flatMap((icon) => numbers(icon)),
    ),
  ),
];

function tellGifts(hero: Hero): void {
  const status = (giftId: number) => (claimed(hero).has(giftId) ? Status.CLAIMED : Status.READY);
  hero.send(
    PlatformgiftModel,
    1,
    groups().map((group) => ({
      group,
      gifts: giftsOf(group).map((giftId) => ({ giftId, status: status(giftId) })),
    })),
  );
  hero.send(PlatformgiftModel, 17, { loginDay: 1, gotGifts: [...claimed(hero)] });
}
when('entered', tellGifts);

on(PlatformgiftModel, 11, (hero, { giftId }) => {
  const isOffered = groups().some((group) => giftsOf(group).includes(giftId));
  if (!isOffered || claimed(hero).has(giftId)) return hero.warn('已经领取过了');
  claimed(hero).add(giftId);
  hero.gainAll(GIFT);
  tellGifts(hero);
});

// ---- the reward for playing in the app

const APP_REWARD = 46301;

const apps = ofHero(() => ({ state: AppReward.READY as number }));
const tellApp = (hero: Hero): void => hero.send(UserModel, 21, apps(hero).state);
when('entered', tellApp);

on(UserModel, 20, (hero) => {
  if (apps(hero).state !== AppReward.READY) return hero.warn('已领取!');
  apps(hero).state = AppReward.CLAIMED;
  hero.gainAll(setting(APP_REWARD));
  tellApp(hero);
});

/** The player looks at the operator's page. */
on(UserModel, 17, () => {});

/** The code by which friends name who has invited them. */
on(UserModel, 24, (hero) => hero.send(UserModel, 25, { code: `DENG${hero.uid}`, invited: 0 }));

/** Nobody has missed a reward yet that he could have back. */
when('entered', (hero) => hero.send(RetrieveModel, 1, []));
