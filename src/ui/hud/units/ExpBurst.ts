import type { Container, PointData } from 'pixi.js';
import { Tween } from '#platform/services/Tween';
import { Group } from '#platform/ui/Group';
import { NameMovieClip, NameMovieClipResManager } from '#ui/framework/clips/NameMovieClip';

/** The clips of the burst: pixels from their corner to their middle, and frames a second. */
const CLIPS = {
  expEff_big: { x: 140, y: 150, rate: 12 },
  expEff_small: { x: 60, y: 60, rate: 9 },
  expEff_boom: { x: 100, y: 100, rate: 7 },
};
const GATHER = 1000;
const FLIGHT = 1000;
const BURST = 1700;

/** Light that gathers where the hero fought, flies to the experience bar and bursts there. */
export class ExpBurst {
  private readonly holder = new Group();
  private clip: NameMovieClip | undefined;

  constructor() {
    this.holder.includeInLayout = false;
    this.holder.eventMode = 'none';
  }

  get playing(): boolean {
    return this.clip !== undefined;
  }

  /** Between two points of a layer. A burst that is under way gives way to the new one. */
  play(layer: Container, from: PointData, to: PointData): void {
    const { holder } = this;
    layer.addChild(holder);
    holder.position.copyFrom(from);
    this.show('expEff_big');
    Tween.get<Group>(holder, { replace: true })
      .wait(GATHER)
      .call(() => this.show('expEff_small'))
      .to({ x: to.x, y: to.y }, FLIGHT)
      .call(() => this.show('expEff_boom'))
      .wait(BURST)
      .call(() => this.end());
  }

  private end(): void {
    this.clip?.dispose();
    this.clip = undefined;
  }

  private show(name: keyof typeof CLIPS): void {
    this.end();
    const { x, y, rate } = CLIPS[name];
    const clip = this.holder.addChild(new NameMovieClip());
    this.clip = clip;
    clip.additive = true;
    clip.position.set(-x, -y);
    clip.setFrame(rate);
    NameMovieClipResManager.Instance.getMcByRes(`resource/assets/eff/exp/${name}`, clip);
    clip.play(1);
  }
}
