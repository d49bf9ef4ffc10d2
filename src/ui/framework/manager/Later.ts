import { reloadGame } from '#platform/host/reload';
import { clock } from '#platform/services/Clock';
import { AlertDialog, ncm } from '#registry';

/** Who has waited this long is told. */
const PATIENCE = 500;
const AGAIN_AFTER = 3000;
/** After so many failures only a new page may help: the files may have been replaced by those of a new release. */
const MANY = 4;

/** Code that comes while the game is already played: fetched until it is there. What needs it earlier waits here. */
export class Later {
  private state: 'none' | 'coming' | 'here' = 'none';
  private failures = 0;
  private readonly wanted = new Map<number, () => void>();
  private readonly quiet: (() => void)[] = [];

  /** `fetch` takes what it has fetched into use. */
  constructor(private readonly fetch: () => Promise<void>) {}

  /** Begins to fetch it, unless that has begun. */
  start(): void {
    if (this.state !== 'none') return;
    this.state = 'coming';
    void this.run();
  }

  /** Opens a window that the player has asked for when it has come. False: all that comes is there. */
  open(id: number, act: () => void): boolean {
    if (this.state === 'here') return false;
    this.wanted.set(id, act);
    this.start();
    clock.after(PATIENCE, () => {
      if (this.wanted.has(id))
        ncm.err(this.failures > 0 ? '界面加载失败，正在重试...' : '界面加载中，请稍候...');
    });
    return true;
  }

  /** It is no longer wanted. */
  forget(id: number): void {
    this.wanted.delete(id);
  }

  /** Runs `act` when all has come; not at all when it is there already. */
  after(act: () => void): void {
    if (this.state !== 'here') this.quiet.push(act);
  }

  private async run(): Promise<void> {
    try {
      await this.fetch();
    } catch (error) {
      console.warn('features:', error);
      this.failures += 1;
      if (this.wanted.size > 0) this.tellFailure();
      clock.after(AGAIN_AFTER, () => void this.run());
      return;
    }
    this.state = 'here';
    const acts = [...this.quiet, ...this.wanted.values()];
    this.wanted.clear();
    for (const act of acts) act();
  }

  private tellFailure(): void {
    if (this.failures < MANY) return ncm.err('界面加载失败，正在重试...');
    if (this.failures > MANY) return;
    const reload = { run: (answer: number) => answer === AlertDialog.AGREE && reloadGame() };
    AlertDialog.showAlert('界面加载失败，是否重新进入游戏？', '提示', ['继续等待', '重新进入'], reload);
  }
}
