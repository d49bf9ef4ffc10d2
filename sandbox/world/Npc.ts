import type { RowOf } from '#config/tables';
import { numberAt } from '#logic/text/joined';
import { content } from '../content';
import { Thing } from './Thing';

/** Somebody who stands at his place and talks. Which dialog he opens is the client's affair. */
export class Npc extends Thing {
  readonly kind = 'npcs';

  constructor(readonly row: RowOf<'mapnpc'>) {
    super();
  }

  bean() {
    const { id, npcId, dir } = this.row;
    const dupCfgId = numberAt(content.tables.npc[npcId]?.duplicateId, 0);
    return { lid: this.lid, x: this.x, y: this.y, dir, mapNpcId: id, npcId, name: '', dupCfgId };
  }
}
