import { present } from '#logic/lists';
import type { Reply } from '#net/defineModel';
import type { CrossModel } from '#net/models/CrossModel';
import { CrossyijiModel } from '#net/models/CrossyijiModel';
import { Vars } from '#platform/Vars';
import { DataBase } from '../DataBase';

type Server = NonNullable<Reply<typeof CrossModel, 2>[number]>;

/** Servers that play together, and their bosses. */
export class KuafuData extends DataBase {
  /** One entry a server, the own one first. */
  bossList: Server[] = [];
  iskuafu = false;
  /** A notice about it waits to be shown. */
  kuafuTips = false;
  /** The player has seen it: a new connection brings it again. */
  isTipSeen = false;
  /** 0: today's stamina was not taken yet. */
  tiliState?: number;

  override sendLoginReq(): void {
    CrossyijiModel.ins().send4();
  }

  setListData(list: Reply<typeof CrossModel, 2>): void {
    const servers = new Map<number, Server>();
    for (const server of present(list)) if (!servers.has(server.sid)) servers.set(server.sid, server);
    const isOwn = ({ sid }: Server) => sid === Vars.serverid;
    this.bossList = [...servers.values()].sort((a, b) => Number(isOwn(b)) - Number(isOwn(a)));
    this.sendNotif(341);
  }
}
