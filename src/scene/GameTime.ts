/** The time of a frame, in milliseconds. The shell hands its clock to whatever it updates. */
export interface GameTime {
  elapsedGameTime: number;
  totalGameTime: number;
}
