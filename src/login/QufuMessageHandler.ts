/*
 * Carries the page from an open connection to the loading scene, and retries when the connection
 * fails. Once connected it sends the login request; the role list that comes back opens the role
 * screen, a chosen or newly created role asks to enter, and acceptance switches to loading. Every
 * incoming message resets the silence count that the heartbeat raises. Failures from any source
 * meet in one handler, which keeps a single retry pending. The owner calls dispose when the game
 * takes over, which ends the timers.
 */
import type { Connection, IReceiveHandler } from '#net/Connection';
import type { Codec } from '#net/fields';
import { PromptModel } from '#net/models/PromptModel';
import { UserModel } from '#net/models/UserModel';
import { ByteReader } from '#platform/ByteReader';
import { ByteWriter } from '#platform/ByteWriter';
import { miniGame } from '#platform/host/miniGame';
import { reloadGame, reloadPage } from '#platform/host/reload';
import type { Long } from '#platform/Long';
import { clock } from '#platform/services/Clock';
import { isMiniGame, launch, whole } from './launch';
import { loginRequest } from './loginRequest';
import { notice } from './notice';
import { qufu } from './qufu';
import { readRoles } from './roles';
import { SceneManager } from './SceneManager';

const RETRY_AFTER = 3000;
/**
 * After three reconnects the fourth failure reloads instead.
 */
const RETRIES = 3;
const HEARTBEAT_EVERY = 5000;
/** So many heartbeats without any answer: the line stands, but carries nothing any more. */
const SILENT_BEATS = 3;

const refusals: Record<number, string> = {
  1: '角色名已存在',
  2: '角色名不可用',
  3: '角色数量已满',
};

/** The server's words for the player, which show as in the game. */
const words: Readonly<Record<number, (text: string) => void>> = {
  7001: (text) => notice.tell(text, false),
  7002: (text) => notice.tell(text),
  7003: (text) => notice.tell(text),
  7004: (text) => notice.alert(text),
};

/** What the role screen hears of the server's answers. */
export interface RoleScreen {
  setinfo?(answer: { cmd: number }): void;
  errtips?(text: string): void;
  /** A role was not created. */
  refuse?(text: string): void;
  initInfo?(): void;
  showRandomName?(name: string): void;
}

/** The page's side of the login messages, and its patience with a connection that fails. */
export class QufuMessageHandler implements IReceiveHandler {
  static readonly CMDReqLoginMessage = 1001;
  static readonly CMDResCreateRoleMessage = 1002;
  static readonly CMDReqCreateRoleMessage = 1003;
  static readonly CMDReqRandomNameMessage = 1004;
  static readonly CMDResRandomNameMessage = 1005;
  static readonly CMDResLoginMessage = 1007;
  static readonly CMDReqHeartMessage = 1009;
  static readonly CMDResHeartMessage = 1010;
  static readonly CMDResVersionErrorMessage = 1011;
  static readonly CMDResRestartMessage = 1013;
  static readonly CMDResLoginRefusedMessage = 1014;
  static readonly CMDResCreateRoleSuccessMessage = 1018;
  static readonly CMDResUseActiveCodeErrorMessage = 1026;
  static readonly CMDReqTryEnterGameMessage = 1028;
  static readonly CMDResTryEnterGameMessage = 1029;
  static readonly CMDResNeedInvitateCodeMessage = 1033;
  static readonly CMDReqUseInvitateCodeMessage = 1034;
  static readonly CMDReqReportQuorVipMessage = 44030;

  /** Retries made so far: they are counted over the page's whole life. */
  reconnect = 0;
  /**
   * While this is set a retry is pending, and further failures are ignored.
   */
  private stopRetry?: () => void;
  private stopHeartBeats?: () => void;
  /**
   * Heartbeat ticks since the last message of any kind, or since listen() was called.
   */
  private unanswered = 0;
  /** The role that was chosen: a connection lost while the game loads takes it again. */
  private role?: Long;
  /**
   * True from the creation of a role until the next role list arrives; it decides how a failed
   * entry is reported.
   */
  private isNewRole = false;

  constructor(private readonly connection: Connection) {}

  connected(): void {
    // A retry still waiting would tear down the connection that has just opened, so it is
    // cancelled first.
    this.stopRetry?.();
    this.stopRetry = undefined;
    this.listen();
    notice.hideLine();
    // Without a username no login request goes out and the page moves straight on to loading. The
    // heartbeat already runs by then.
    if (launch().username === undefined) {
      console.warn('the launch settings name no "username": nobody is logged in');
      SceneManager.Instance.changeScene('loading');
    } else {
      console.log('请求登录!');
      this.sendReqTemporaryLoginMessage(loginRequest());
      this.reportPlatformInfo();
    }
    if (qufu.connectLoadingFlag) {
      miniGame()?.hideLoading();
      qufu.connectLoadingFlag = false;
    }
  }

  /** From the call on: a server that doesn't even take it is called again. */
  listen(): void {
    // The old timer has to stop first: listen() is called at the start of an attempt and again
    // once connected, and two timers would count the silence twice as fast.
    this.stopHeartBeats?.();
    this.unanswered = 0;
    this.stopHeartBeats = clock.every(HEARTBEAT_EVERY, () => this.beat());
  }

  private beat(): void {
    this.unanswered += 1;
    // With no answer, beats go out after 5, 10 and 15 seconds, and the tick at 20 seconds gives
    // the connection up. The same count covers an attempt that never reports success or failure.
    if (this.unanswered <= SILENT_BEATS) {
      this.connection.sendData(QufuMessageHandler.CMDReqHeartMessage);
      return;
    }
    this.connection.disconnect();
    // Called directly so that the retry doesn't depend on the disconnect reporting a close. If it
    // does report one, the pending retry absorbs the second call.
    this.onConnectHandle();
  }

  connectError(): void {
    this.onConnectHandle();
  }

  disConnect(): void {
    this.onConnectHandle();
  }

  /** A failure that raises an error and a close counts once. */
  private onConnectHandle(): void {
    // Stopped ahead of the check below, so no heartbeat runs during the wait, even when a retry is
    // already pending.
    this.stopHeartBeats?.();
    this.stopHeartBeats = undefined;
    if (this.stopRetry) return;
    const runtime = isMiniGame() && miniGame();
    if (runtime) {
      // The dialog has no timer to cancel, so an empty function marks the retry as pending until
      // the player answers.
      this.stopRetry = () => {};
      void runtime
        .showModal({
          title: '网络连接',
          content: '连接失败!',
          confirmText: '重新连接',
          confirmColor: '#000000',
        })
        .then(() => this.retry(reloadGame));
    } else {
      notice.showLine('连接失败，正在重连.....');
      this.stopRetry = clock.after(RETRY_AFTER, () => this.retry(reloadPage));
    }
  }

  private retry(reload: () => void): void {
    // Cleared before the new attempt, as otherwise its failure would be taken for a repeat and no
    // further retry would follow.
    this.stopRetry = undefined;
    this.reconnect += 1;
    if (this.reconnect > RETRIES) {
      reload();
      return;
    }
    this.connection.disconnect();
    this.listen();
    this.connection.reconnect();
  }

  /** The game has taken the connection over. */
  dispose(): void {
    this.stopRetry?.();
    this.stopHeartBeats?.();
    notice.hideLine();
  }

  receive(id: number, body: Uint8Array): void {
    // Stands before the codec lookup, so a message that the page can't read still proves that the
    // line is alive.
    this.unanswered = 0;
    const say = words[id];
    // The codec number is the id without its thousands: 7003 reads with prompt codec 3, 1007 with
    // user codec 7. An id listed in words is thereby also routed to PromptModel.
    const codec = say ? PromptModel.replyCodec(id - 7000) : UserModel.replyCodec(id - 1000);
    if (!codec) return;
    // A heartbeat answer says nothing about the request the player is waiting for, so it leaves
    // the line in place.
    if (id !== QufuMessageHandler.CMDResHeartMessage) notice.hideLine();
    // Covers both decoding and handling: an error in either drops this one message and the next is
    // still processed.
    try {
      const payload = codec.read(new ByteReader(body));
      if (say) say(String(payload));
      else this.answer(id, payload);
    } catch (error) {
      console.error(`message ${id} dropped:`, error);
    }
  }

  private answer(id: number, payload: unknown): void {
    const scenes = SceneManager.Instance;
    // Set only while the role screen is showing. Answers that arrive during another scene skip its
    // methods.
    const screen = scenes.currentName === 'createRole' ? (scenes.current as RoleScreen) : undefined;
    const loads = scenes.currentName === 'loading';
    switch (id) {
      case QufuMessageHandler.CMDResLoginMessage:
        // The server has just sent a fresh role list, so a role created earlier no longer counts
        // as new.
        this.isNewRole = false;
        launch().createRoleMsg = readRoles(payload as Parameters<typeof readRoles>[0]);
        // During loading, a role chosen before the connection was lost is entered again without
        // asking. An open role screen is refreshed in place, and from any other scene the role
        // screen is opened.
        if (loads && this.role) this.sendReqTryEnterGameMessage(this.role);
        else if (screen) screen.initInfo?.();
        else scenes.changeScene('createRole');
        break;
      case QufuMessageHandler.CMDResRandomNameMessage:
        if (launch().createRoleMsg) launch().createRoleMsg!.randomRoleName = String(payload);
        screen?.showRandomName?.(String(payload));
        break;
      case QufuMessageHandler.CMDResCreateRoleMessage:
        screen?.refuse?.(refusals[Number(payload)] ?? '创建角色失败');
        break;
      case QufuMessageHandler.CMDResCreateRoleSuccessMessage:
        // Must be set before the entry request, whose refusal is reported differently for a new
        // role.
        this.isNewRole = true;
        this.sendReqTryEnterGameMessage(payload as Long);
        break;
      case QufuMessageHandler.CMDResTryEnterGameMessage:
        // Zero means accepted. If the page is already loading, as after a reconnect, the scene
        // stays as it is, since changeScene would build it anew.
        if (payload !== 0) {
          // The screen doesn't list a new role yet: to try again there would ask for another one.
          if (screen && !this.isNewRole) screen.errtips?.('进入游戏失败，请重试');
          else notice.alert('进入游戏失败，请重试', reloadGame);
        } else if (!loads) scenes.changeScene('loading');
        break;
      case QufuMessageHandler.CMDResUseActiveCodeErrorMessage:
        screen?.setinfo?.({ cmd: id });
        break;
      case QufuMessageHandler.CMDResNeedInvitateCodeMessage:
        qufu.needInvitateCode = !!payload;
        break;
      case QufuMessageHandler.CMDResVersionErrorMessage:
        this.endSession('游戏版本已更新，请重新进入游戏');
        break;
      case QufuMessageHandler.CMDResRestartMessage:
      case QufuMessageHandler.CMDResLoginRefusedMessage:
        this.endSession(String(payload) || '登录失败，请重新登录');
        break;
    }
  }

  /** To connect again by itself would only be refused again. */
  private endSession(text: string): void {
    // In this order dispose() also cancels the retry timer, should the disconnect report a close
    // at once.
    this.connection.disconnect();
    this.dispose();
    notice.alert(text, reloadGame);
  }

  sendReqTemporaryLoginMessage(request: ReturnType<typeof loginRequest>): void {
    this.send(UserModel.requestCodec(1), QufuMessageHandler.CMDReqLoginMessage, request);
  }

  sendReqCreateRoleMessage(name: string, sex: number, career: number): void {
    this.send(UserModel.requestCodec(3), QufuMessageHandler.CMDReqCreateRoleMessage, { name, sex, career });
  }

  sendReqUseInvitateCodeMessage(name: string, sex: number, career: number, code: string): void {
    this.send(UserModel.requestCodec(34), QufuMessageHandler.CMDReqUseInvitateCodeMessage, {
      name,
      sex,
      career,
      code,
    });
  }

  sendReqRandomNameMessage(sex: number): void {
    this.send(UserModel.requestCodec(4), QufuMessageHandler.CMDReqRandomNameMessage, { sex });
  }

  sendReqTryEnterGameMessage(uid: Long): void {
    this.role = uid;
    // The game reads here as whom it plays, until the server has told it.
    const { createRoleMsg } = launch();
    if (createRoleMsg) createRoleMsg.lastLoginUid = uid;
    this.send(UserModel.requestCodec(28), QufuMessageHandler.CMDReqTryEnterGameMessage, { uid });
  }

  private reportPlatformInfo(): void {
    const { pReport, pVipLv, pExt, gameId } = launch();
    if (!pReport) return;
    this.sendReqReportQuorVipMessage(whole(pVipLv), String(pExt ?? ''), 1, String(gameId ?? ''));
  }

  private sendReqReportQuorVipMessage(level: number, extra: string, kind: number, gameId: string): void {
    // Written by hand without a codec: the values carry no names, so the order and type of these
    // four writes are the format.
    const body = new ByteWriter();
    body.writeVarInt(level);
    body.writeString(extra);
    body.writeVarInt(kind);
    body.writeString(gameId);
    this.connection.sendData(QufuMessageHandler.CMDReqReportQuorVipMessage, body.bytes);
  }

  /**
   * Codec numbers follow the same rule as for replies: codec 28 belongs to id 1028. Without a
   * codec the message still goes out, with an empty body.
   */
  private send(codec: Codec<unknown> | undefined, id: number, request: object): void {
    const body = new ByteWriter();
    codec?.write(body, request);
    this.connection.sendData(id, body.bytes);
    // Without a connection the player reads that it is lost.
    if (this.connection.connected()) notice.await('正在等待服务器.....');
  }
}
