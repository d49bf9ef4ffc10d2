import { CallBack3 } from '#logic/CallBack';
import { Lang } from '#logic/Lang';
import { launch } from '#login/launch';
import { readRelease } from '#login/release';
import { reloadGame } from '#platform/host/reload';
import { resources } from '#platform/services/resources/ResourceManager';
import { AlertDialog } from '#registry';

let isLooking = false;

/**
 * Files may go missing because a new release has taken the place of the one that plays. The player is offered to load it
 * then; as long as nothing is missing he plays on.
 */
export function watchRelease(): void {
  resources.missing = () => void look();
  globalThis.addEventListener('vite:preloadError', () => void look());
}

async function look(): Promise<void> {
  const { loadedFiles } = launch();
  if (isLooking || !loadedFiles) return;
  isLooking = true;
  const release = await readRelease().catch(() => undefined);
  isLooking = false;
  if (!release || String(release.game) === String(loadedFiles)) return;
  // Once is enough for who wants to play on.
  launch().loadedFiles = undefined;
  const answer = (button: number): void => {
    if (button === AlertDialog.AGREE) reloadGame();
  };
  AlertDialog.showAlert(
    Lang.get('游戏已更新，刷新后才能看到全部内容。'),
    Lang.get('提示'),
    [Lang.get('稍后'), Lang.get('刷新游戏')],
    new CallBack3(answer),
  );
}
