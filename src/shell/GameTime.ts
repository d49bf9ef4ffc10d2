/** The frame clocks, in milliseconds: one for what is drawn, one for what is decided. */
export class GameTime {
  static readonly Instance = new GameTime();
  static readonly InstanceLogic = new GameTime();

  /** The length of the current frame. */
  elapsedGameTime = 0;
  /** The time since the game started. */
  totalGameTime = 0;

  advance(elapsed: number): void {
    this.elapsedGameTime = elapsed;
    this.totalGameTime += elapsed;
  }
}

export interface IUpdateable {
  update(time: GameTime): void;
}

export interface IUpdateLogicable {
  updateLogic(time: GameTime): void;
}
