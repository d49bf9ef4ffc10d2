import { DataManager } from '#data/DataManager';
import { Notif } from '#data/Notif';
import { withAll } from '#net/backlog';
import { UserModel } from '#net/models/UserModel';
import { gd, guim } from '#registry';
import { GameState, GameStateManager, type IGameState } from './GameStateManager';
import { showLoading } from './loadingWindow';

/** The data objects stand; the server is told that the hero may enter. The first map leads on. */
export class LoginState implements IGameState {
  private readonly mapChanged = {
    update: (id: number): void => {
      if (id === Notif.MAP) GameStateManager.Instance.changeGameState(GameState.Map);
    },
  };

  gameState() {
    return GameState.Login;
  }

  enter(): void {
    // It stays until there is something to see of the world.
    showLoading('正在进入地图...', 1, 1);
    DataManager.Instance.init();
    gd.arpgInst.addObserver(this.mapChanged);
    withAll(() => guim?.init());
    UserModel.ins().send8();
  }

  exit(): void {
    gd.arpgInst.removeObserver(this.mapChanged);
  }
}
