import { DataManager } from '#data/DataManager';
import { Lang } from '#logic/Lang';
import { loginRequest } from '#login/loginRequest';
import { NetEvent } from '#net/MessageHandler';
import { UserModel } from '#net/models/UserModel';
import { NetManager } from '#net/NetManager';
import { reloadGame } from '#platform/host/reload';
import { GameEventCenter } from '#platform/services/GameEventCenter';
import { AlertDialog, gd } from '#registry';

const ROLES = 1007;
const CHOSEN = 1029;

/**
 * After a lost connection the hero logs in again and takes his role again. Only then does the game count as connected.
 */
export const wayBack = {
  listen(): void {
    NetManager.Instance.handler.addObserver({
      update: (event) => {
        if (event === NetEvent.Connected && gd.serv.reconnecting) login();
      },
    });
    UserModel.ins().addObserver({
      update: (id, payload) => {
        if (!gd.serv.reconnecting) return;
        if (id === ROLES) UserModel.ins().send28(gd.player.uid);
        else if (id === CHOSEN) arrive(payload === 0);
      },
    });
  },
};

function login(): void {
  const login = loginRequest();
  UserModel.ins().send1(
    login.username,
    login.serverId,
    login.platform,
    login.client,
    login.reserved,
    login.ip,
    login.minorVersion,
    login.channel,
    login.qudao,
    login.isAdult,
    login.token,
    login.extra,
    login.reserved2,
  );
}

function arrive(accepted: boolean): void {
  if (!accepted) {
    const text = Lang.get('您已断开连接，点击重新登录');
    AlertDialog.showAlert(text, Lang.get('提示'), [Lang.get('确定')], { run: () => reloadGame() });
    return;
  }
  UserModel.ins().send8();
  DataManager.Instance.sendLoginReqs();
  gd.serv.startHeartBeats();
  GameEventCenter.Instance.dispatcher(NetEvent.Connected);
}
