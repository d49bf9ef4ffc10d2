import { DataManager } from '#data/DataManager';
import { launch } from '#login/launch';
import { loginRequest } from '#login/loginRequest';
import { NetEvent } from '#net/MessageHandler';
import { UserModel } from '#net/models/UserModel';
import { NetManager } from '#net/NetManager';
import { Long } from '#platform/Long';
import { clock } from '#platform/services/Clock';
import { GameEventCenter } from '#platform/services/GameEventCenter';
import { gd, uim } from '#registry';
import { GameState, GameStateManager } from './states/GameStateManager';

const ROLES = 1007;
const CHOSEN = 1029;
/** A server that doesn't answer, or takes connections but says nothing, counts as lost again. */
const PATIENCE = 15_000;

let stopWaiting = (): void => {};

/**
 * After a lost connection the hero logs in again and takes his role again. Only then does the game count as connected.
 */
export const wayBack = {
  listen(): void {
    gd.serv.silent = lose;
    NetManager.Instance.handler.addObserver({
      update: (event) => {
        if (event !== NetEvent.Connected) stopWaiting();
        else if (gd.serv.reconnecting) login();
      },
    });
    UserModel.ins().addObserver({
      update: (id, payload) => {
        if (!gd.serv.reconnecting) {
          if (id === CHOSEN && payload === 0) changeRole();
        } else if (id === ROLES) UserModel.ins().send28(role());
        else if (id === CHOSEN) arrive(payload === 0);
      },
    });
  },

  /** The server has been called. */
  waitForAnswer(): void {
    stopWaiting();
    stopWaiting = clock.after(PATIENCE, lose);
  },
};

/** The hero's role; before he has entered, the one that was chosen on the login page. */
function role(): Long {
  const uid = gd.player?.uid ?? Long.Zero;
  return uid.isZero() ? (launch().createRoleMsg?.lastLoginUid ?? uid) : uid;
}

/** Nobody answers any more: the connection counts as lost. */
export function lose(): void {
  NetManager.Instance.disconnect();
  GameEventCenter.Instance.dispatcher(NetEvent.Disconnected);
}

function login(): void {
  wayBack.waitForAnswer();
  const request = loginRequest();
  UserModel.ins().send1(
    request.username,
    request.serverId,
    request.platform,
    request.client,
    request.reserved,
    request.ip,
    request.minorVersion,
    request.channel,
    request.qudao,
    request.isAdult,
    request.token,
    request.extra,
    request.reserved2,
  );
}

/** The player goes on with another role: the main screen and its data begin anew. */
function changeRole(): void {
  const states = GameStateManager.Instance;
  if (states.id === GameState.Map) states.changeGameState(GameState.Login);
}

function arrive(accepted: boolean): void {
  stopWaiting();
  if (!accepted) {
    // Only a new login helps: the player hears so, as after a restart.
    gd.serv.restartServer = true;
    return lose();
  }
  // A game that still loads enters the world when it is ready.
  const isReady = GameStateManager.Instance.id !== GameState.Preload;
  if (isReady) UserModel.ins().send8();
  gd.serv.startHeartBeats();
  GameEventCenter.Instance.dispatcher(NetEvent.Connected);
  if (!isReady) return;
  DataManager.Instance.sendLoginReqs();
  NetManager.Instance.quietly(() => uim.askAnew());
}
