/*
 * Turns the number and bytes of a request into a call of its handler, once the client's line has
 * carried it. Loading the features fills `handlers`, so that import must stay though nothing is
 * taken from it.
 */
import * as models from '#net/models/index';
import { ByteReader } from '#platform/ByteReader';
import '../features/index';
import type { Client } from './Client';
import { handlers } from './messages';

const names = new Map(Object.entries(models).map(([name, { group }]) => [group, name]));
const told = new Set<number>();

/** Hands a request to the feature that answers it, when it has come. */
export function answer(client: Client, id: number, body: Uint8Array): void {
  client.hear(() => take(client, id, body));
}

function take(client: Client, id: number, body: Uint8Array): void {
  const handler = handlers.get(id);
  if (!handler) return tellUnanswered(id);
  try {
    const request = handler.codec.read(new ByteReader(body)) as never;
    if ('ofClient' in handler) return handler.ofClient(client, request);
    // Before a role is chosen, requests meant for a hero are dropped silently.
    if (!client.hero) return;
    handler.ofHero(client.hero, request);
    client.hero.tellChanges();
  } catch (error) {
    console.error(`request ${id} failed:`, error);
  }
}

/** Features of which nobody has written the answers yet. */
function tellUnanswered(id: number): void {
  if (told.has(id)) return;
  told.add(id);
  // 12005 is number 5 of group 12.
  const group = Math.floor(id / 1000);
  console.log(`Nothing answers ${id} (${names.get(group) ?? `group ${group}`}.send${id % 1000}).`);
}
