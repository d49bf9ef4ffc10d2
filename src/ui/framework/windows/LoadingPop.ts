/*
 * Shows the loading picture with a line of text, a bar and a percentage near the lower edge.
 * setText and setProgress change what is told, onResize the size, and all three end in draw, which
 * lays everything out from the current size and share. The parts are plain shapes made in the
 * field initializers, and their order there is their order of depth.
 */
import { getVirtualUrl } from '#login/pageAddress';
import { Label } from '#platform/ui/Label';
import { Picture } from '#platform/ui/Picture';
import { Rect } from '#platform/ui/Rect';
import { UIBase } from '../UIBase';

const WIDTH = 520;
const HEIGHT = 14;
/**
 * Fill of the bar, lighter than the track around it.
 */
const GOLD = 0xd9ae5b;
/** Under the address from which the login page has loaded it already. */
export const loadingPicture = (): string =>
  new URL(getVirtualUrl('img/bg_loading_01.jpg'), document.baseURI).href;

/** How far the game has loaded. It comes before the theme, so it wears no skin. */
export class LoadingPop extends UIBase {
  /**
   * Added first, so it lies beneath the rest and fills the stage while the picture is not loaded.
   */
  private readonly ground = this.addChild(new Rect({ fill: 0x100a06 }));
  private readonly picture = this.addChild(new Picture(loadingPicture()));
  /**
   * Darkens the strip behind text and bar, to keep them readable on the picture.
   */
  private readonly shade = this.addChild(new Rect({ fill: 0x000000, fillAlpha: 0.45 }));
  private readonly track = this.addChild(new Rect({ fill: 0x1d140d, stroke: 0x7a5a31, corner: HEIGHT / 2 }));
  private readonly bar = this.addChild(new Rect({ fill: GOLD, corner: (HEIGHT - 6) / 2 }));
  private readonly text = this.addChild(new Label('', { size: 18, textColor: 0xe8d9b8 }));
  private readonly percent = this.addChild(new Label('', { size: 16, textColor: 0xc9b48c }));
  /**
   * Loaded part from 0 to 1; draw turns it into the bar's width.
   */
  private share = 0;

  constructor() {
    super();
    // It takes the touches that would reach what is not ready yet.
    this.eventMode = 'static';
  }

  setText(text: string): void {
    // A new text has another width, so it must be centred again.
    this.text.text = text;
    this.draw();
  }

  setProgress(value: number, total: number): void {
    // A total of 0 counts as nothing loaded instead of dividing by zero, and a value beyond the
    // total stays at 100%. For example 1 of 3 gives 33%.
    this.share = total > 0 ? Math.max(0, Math.min(1, value / total)) : 0;
    this.percent.text = `${Math.round(this.share * 100)}%`;
    this.draw();
  }

  override onResize(width: number, height: number): void {
    this.setSize(width, height);
    this.draw();
  }

  protected override draw(): void {
    const { width, height, picture, track, bar, text, percent } = this;
    const x = Math.round((width - WIDTH) / 2);
    const y = Math.round(height - 64);
    this.ground.setSize(width, height);
    this.shade.setSize(width, 112);
    this.shade.y = height - 112;
    // It covers the stage whatever its shape.
    picture.visible = picture.loaded;
    // The picture is taken as 16:9 and scaled by the side that needs more. A stage of 1000 by 720
    // gives max(62.5, 80) = 80, so 1280 by 720, placed at x = -140: the overhang is cut evenly on
    // both sides.
    const cover = Math.max(width / 16, height / 9);
    picture.setSize(Math.ceil(16 * cover), Math.ceil(9 * cover));
    picture.position.set((width - 16 * cover) / 2, (height - 9 * cover) / 2);
    track.setSize(WIDTH, HEIGHT);
    track.position.set(x, y);
    // The bar lies 3 inside the track all round, so at half it is 257 of 514 wide. It never gets
    // narrower than its height, which leaves room for the round ends.
    bar.setSize(Math.max(HEIGHT - 6, this.share * (WIDTH - 6)), HEIGHT - 6);
    bar.position.set(x + 3, y + 3);
    bar.visible = this.share > 0;
    text.position.set(Math.round((width - text.width) / 2), y - 34);
    percent.position.set(Math.round((width - percent.width) / 2), y + HEIGHT + 8);
  }
}
