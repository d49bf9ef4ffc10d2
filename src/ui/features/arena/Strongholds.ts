/*
 * Lists the battle's flags with their owners and sends the hero to the one he taps. The rows come
 * from the config table and the owners from gd.crossunionoccupy, joined by npc id, so a flag
 * without news still has its row. Tapping a row's button looks its place up in the same table.
 */
import { fields } from '#logic/text/joined';
import { ItemRendererBase } from '#ui/framework/ItemRendererBase';
import { PopUpBase } from '#ui/framework/PopUpBase';
import { leave } from '#logic/links';
import { skinned } from '#platform/ui/skin/skinned';
import { onTap } from '#platform/ui/touch';
import { cm, gd } from '#registry';

/** Cells between the hero and who holds the flag: both want to be seen. */
const BESIDE = 2;

interface Flag {
  id: number;
  name: string;
  owner: string;
  isOwn: boolean;
}

/** The flags of the battle, who holds them, and the way there. */
export class Strongholds extends skinned(PopUpBase, 'StrongholdsSkin') {
  protected override subjects = () => [gd.crossunionoccupy];

  protected override myCreated(): void {
    this.list.itemRenderer = StrongholdRow;
  }

  protected override draw(): void {
    const owners = new Map(
      gd.crossunionoccupy.allNpcInfo.map((text) => {
        // The third field is skipped: '77101#灯火会#1#7' gives npc 77101, guild 灯火会 and guildId '7'.
        // The npc becomes a number to match the ids of the table, while guildId stays text.
        const [npc, guild = '', , guildId] = fields(text);
        return [Number(npc), { guild, guildId }];
      }),
    );
    this.list.show(
      Object.values(cm.kuafuduoqiNpc).map(({ id }): Flag => {
        const owner = owners.get(id);
        // Without an owner, guildId is undefined and equals no text, so isOwn is false.
        return {
          id,
          name: cm.npc[id]?.name ?? '',
          owner: owner?.guild || '无人占领',
          isOwn: owner?.guildId === gd.player.unionid.toString(),
        };
      }),
    );
  }
}

class StrongholdRow extends skinned(ItemRendererBase<Flag>, 'StrongholdRowSkin') {
  protected override toInitUIInfo(): void {
    this.own(onTap(this.btn_go, () => this.go()));
  }

  protected override toInitDataBase({ name, owner, isOwn }: Flag): void {
    this.txt_name.text = name;
    this.txt_owner.text = owner;
    this.txt_owner.textStyle = isOwn ? 'good' : 'text';
  }

  private go(): void {
    // A row without data looks up 0; where the table has no such flag, the tap does nothing.
    const flag = cm.kuafuduoqiNpc[this.data?.id ?? 0];
    if (!flag) return;
    gd.map.gotoStagePoint(flag.pointx + BESIDE, flag.pointy, gd.map.curMapId);
    leave();
  }
}
