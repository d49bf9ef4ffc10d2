import { gd } from '#registry';
import { GameState, type IGameState } from './GameStateManager';

/** The hero stands in a map: the main screen is shown. */
export class MapState implements IGameState {
  /** Open and close the main screen; set when the game is put together. */
  static showMainScreen: () => void = () => {};
  static endMainScreen: () => void = () => {};

  gameState() {
    return GameState.Map;
  }

  enter(): void {
    MapState.showMainScreen();
    gd.serv.enterComp = true;
    gd.questing.begin();
  }

  exit(): void {
    MapState.endMainScreen();
  }
}
