/*
 * Builds the loading screen and keeps one shared instance in a static field: `take` creates it on
 * first use and hands out the same one until `dispose` clears the field. Progress reports set the
 * width of the bar and now and then swap the tip, while `setText` puts a given text and a fixed
 * width in their place.
 */
import { clock } from '#platform/services/Clock';
import { el, show } from '../dom';
import { launch } from '../launch';
import { getVirtualUrl } from '../pageAddress';
import { qufu } from '../qufu';
import { AgeBadge } from './AgeBadge';

const BAR = 927;
const TIP_EVERY = 1000;

export const healthAdvice =
  '抵制不良游戏，拒绝盗版游戏。注意自我保护，谨防受骗上当。适度游戏益脑，沉迷游戏伤身。合理安排时间，享受健康生活。';

const words = [
  '战士是三职业中HP最厚的职业，抗BOSS无压力！',
  '法师是三职业中杀怪效率最快的，群攻魔法刷刷刷！',
  '登录就送自动回收，自动拾取！',
  '击杀至尊必掉红包兑换劵可兑换真充红包！',
  '闯天关获得圣器，可以大幅度提高战斗力！',
  '完成主线任务，送千元真充红包！',
  '完成怒火征程任务可以解锁更高级的大陆地图！',
  '至尊BOSS复活了，赶紧前去挑战！',
  '正在前往游戏世界...',
];

export function loadingPicture(): string {
  const { bgImg } = launch();
  return getVirtualUrl(typeof bgImg === 'string' && bgImg ? bgImg : 'img/bg_loading_01.jpg');
}

/** A picture, a bar and changing tips while something loads. */
export class LoadingView {
  /** The one that the connecting scene made goes on in the loader scene. */
  static current?: LoadingView;

  private readonly bar = el('div', { class: 'loading-bar-fill' });
  private readonly tip = el('div', { class: 'loading-tip' });
  private readonly age = new AgeBadge();
  readonly view: HTMLElement;
  private nextTip = 0;

  constructor() {
    const { isMobile } = launch();
    const edition = el('div', { class: 'edition' }, qufu.edition);
    show(edition, !!qufu.edition);
    this.view = el(
      'div',
      { class: `scene loading ${Number(isMobile) === 1 ? 'mobile' : ''}` },
      el('div', { class: 'loading-progress' }, this.tip, el('div', { class: 'loading-bar' }, this.bar)),
      el('div', { class: 'advice' }, healthAdvice),
      edition,
      this.age.view,
    );
    this.view.style.backgroundImage = `url("${loadingPicture()}")`;
  }

  static take(): LoadingView {
    LoadingView.current ??= new LoadingView();
    return LoadingView.current;
  }

  showPregress(loaded: number, total: number): void {
    // The width grows in pixels up to `BAR`: 3 of 4 loaded gives 695.25px. A total of 0 leaves the
    // bar empty instead of dividing by zero.
    this.bar.style.width = `${total > 0 ? (loaded / total) * BAR : 0}px`;
    // However often progress comes in, the tip stays for `TIP_EVERY` so that it can be read; the
    // bar above moves on each call.
    if (clock.now < this.nextTip) return;
    this.nextTip = clock.now + TIP_EVERY;
    this.tip.textContent = words[Math.floor(Math.random() * words.length)] ?? '';
  }

  setText(text: string): void {
    this.bar.style.width = '733px';
    this.tip.textContent = text;
  }

  dispose(): void {
    this.view.remove();
    // A view made without `take` must not clear the shared one.
    if (LoadingView.current === this) LoadingView.current = undefined;
  }
}
