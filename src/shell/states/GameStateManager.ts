/** The states that the game goes through. */
export const GameState = {
  Preload: 2,
  SelectServer: 3,
  Loading: 4,
  Login: 5,
  Map: 8,
} as const;
export type GameStateId = (typeof GameState)[keyof typeof GameState];

export interface IGameState {
  gameState(): GameStateId;
  enter(): void;
  exit(): void;
}

/** Holds the current state and changes it. */
export class GameStateManager {
  static readonly Instance = new GameStateManager();
  private states: Partial<Record<GameStateId, () => IGameState>> = {};
  curState?: IGameState;

  register(states: Partial<Record<GameStateId, () => IGameState>>): void {
    this.states = { ...this.states, ...states };
  }

  get id(): GameStateId | 0 {
    return this.curState?.gameState() ?? 0;
  }

  changeGameState(id: GameStateId): void {
    const make = this.states[id];
    if (!make) throw new Error(`no game state ${id}`);
    this.curState?.exit();
    this.curState = make();
    this.curState.enter();
  }
}
