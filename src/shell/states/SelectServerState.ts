import { GameState, type IGameState } from './GameStateManager';

/** The login page chooses the server; this state only tells that it was asked for. */
export class SelectServerState implements IGameState {
  gameState() {
    return GameState.SelectServer;
  }

  enter(): void {
    console.log('进入选择服务器界面');
  }

  exit(): void {}
}
