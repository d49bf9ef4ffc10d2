import { NetEvent } from '#net/MessageHandler';
import { UserModel } from '#net/models/UserModel';
import { NetManager } from '#net/NetManager';
import { GameEventCenter } from '#platform/services/GameEventCenter';
import { gd, ncm } from '#registry';
import { Control } from './Control';

const refusals: Record<number, string> = { 1: '角色名已存在', 2: '角色名不可用', 3: '角色数量已满' };

/** The account, its roles and the server's clock. */
export class LoginControl extends Control {
  constructor() {
    super();
    this.pass(UserModel, 'player', { 5: 'setRandomName' });
    this.pass(UserModel, 'hostGifts', { 21: 'updateSdState', 22: 'updatePlatformRewards' });
    this.pass(UserModel, 'online', { 16: 'setOpenDay' });
    this.on(UserModel, {
      2: (reason) => ncm.err(refusals[reason] ?? '创建角色失败'),
      6: (uid) => void (gd.player.uid = uid),
      10: (now) => gd.serv.sync(now.toNumber()),
      11: () => endSession('游戏版本已更新，请重新进入游戏'),
      13: (text) => expectRestart(text),
      14: (reason) => endSession(reason || '登录失败，请重新登录'),
      18: (uid) => UserModel.ins().send28(uid),
      26: () => ncm.err('邀请码错误'),
      29: (reason) => reason !== 0 && !gd.serv.reconnecting && ncm.err('进入游戏失败，请重试'),
      103: (name) => gd.union.sendNotif(720, name),
    });
  }
}

/** From now on a lost connection asks to log in anew, with this text. */
function expectRestart(text: string): void {
  gd.serv.restartServer = true;
  gd.serv.restartServerMsg = text;
}

/** The server wants no more of this login: to connect again by itself would only be refused, or drive out the other. */
function endSession(text: string): void {
  expectRestart(text);
  NetManager.Instance.disconnect();
  GameEventCenter.Instance.dispatcher(NetEvent.Disconnected);
}
