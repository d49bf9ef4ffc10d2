/*
 * Takes a connection from login to the map. Request 1 ties an account to the client, 3 or 34 adds
 * a role to it, 28 picks one of its heroes, and 8 puts that hero into the world. Each step relies
 * on what the earlier ones left in `client.account` and `client.hero`; while either is unset,
 * request 8 does nothing.
 */
import { UserModel } from '#net/models/UserModel';
import { Long } from '#platform/Long';
import type { Client } from '../server/Client';
import { on, onClient } from '../server/messages';
import { Account } from '../world/Account';
import { dawn } from '../world/days';
import { happened } from '../world/happenings';
import { newHero } from '../world/newHero';
import { guildName, heroName, isDecent, isTaken } from '../world/names';
import type { World } from '../world/World';

/** Why a role is not created. */
const Refusal = { TAKEN: 1, FORBIDDEN: 2, FULL: 3 } as const;
const NO_SUCH_ROLE = 1;

function accountOf({ accounts, clock }: World, username: string, serverId: number): Account {
  // The same name on two servers makes two accounts: `ann@1` and `ann@2`.
  const key = `${username}@${serverId}`;
  const account = accounts.get(key) ?? new Account(username, serverId);
  account.lastLogin = clock.now;
  accounts.set(key, account);
  return account;
}

onClient(UserModel, 1, (client, { username, serverId }) => {
  const account = accountOf(client.world, username, serverId);
  client.account = account;
  client.send(UserModel, 33, false);
  client.send(UserModel, 7, {
    lastLoginUid: account.lastHero?.lid ?? Long.Zero,
    randomRoleName: heroName(client.world, 1),
    roles: account.heroes.map(({ lid, name, level, career, sex }) => ({
      uid: lid,
      roleName: name,
      level,
      career,
      sex,
    })),
  });
});

onClient(UserModel, 4, (client, { sex }) => client.send(UserModel, 5, heroName(client.world, sex)));

function create(client: Client, role: { name: string; sex: number; career: number }): void {
  const { world, account } = client;
  const name = role.name.trim();
  // Also the answer to a client that hasn't logged in, as there is no account to add to.
  if (!account || account.isFull) return client.send(UserModel, 2, Refusal.FULL);
  if (!isDecent(name) || ![1, 2].includes(role.sex) || ![1, 2, 3].includes(role.career))
    return client.send(UserModel, 2, Refusal.FORBIDDEN);
  if (isTaken(world, name)) return client.send(UserModel, 2, Refusal.TAKEN);
  // The trimmed name comes last, so it replaces the one in `role`; it is also the one that was
  // checked.
  const hero = newHero(world, { ...role, name });
  account.heroes.push(hero);
  client.send(UserModel, 18, hero.lid);
}
onClient(UserModel, 3, create);
onClient(UserModel, 34, create);

onClient(UserModel, 28, (client, { uid }) => {
  // Only heroes of the client's own account are found. An unknown id clears `client.hero`, so
  // request 8 then has nobody to bring in.
  const hero = client.account?.heroes.find(({ lid }) => lid.equals(uid));
  client.hero = hero;
  client.send(UserModel, 29, hero ? 0 : NO_SUCH_ROLE);
});

/** The game is loaded: the hero enters the world, or goes on where a lost connection has left him. */
onClient(UserModel, 8, (client) => {
  const { hero, account, world } = client;
  if (!hero || !account) return;
  if (hero.client && hero.client !== client) {
    hero.client.send(UserModel, 14, '您的账号在别处登录');
    hero.client.close();
  }
  // He goes on with another role.
  const other = account.heroes.find((one) => one !== hero && one.client === client);
  // The same connection can hold only one hero: the former one is cut loose from the client before
  // he leaves.
  if (other) {
    other.client = undefined;
    other.leave();
  }
  account.lastHero = hero;
  hero.client = client;
  hero.awaySince = 0;
  world.heroes.add(hero);
  dawn(hero);
  happened('entered', hero);
  client.send(UserModel, 6, hero.lid);
  // A hero who stands on no map has a `heading` instead, and goes to where that points.
  const { place, x, y } = hero.place ? hero : hero.heading!;
  hero.headFor(place!, x, y);
});

onClient(UserModel, 9, (client) => client.send(UserModel, 10, Long.fromNumber(client.world.timeAt())));

on(UserModel, 102, (hero) => hero.send(UserModel, 103, guildName(hero.world)));
