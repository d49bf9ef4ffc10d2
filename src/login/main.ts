import './style.css';
import { appShell } from '#platform/host/appShell';
import { reloadPage } from '#platform/host/reload';
import { calculateStageSize, pageSize } from '#platform/host/screen';
import { clock } from '#platform/services/Clock';
import { runClock } from '#platform/services/runClock';
import { ensureChineseFont } from '#platform/ui/text/chineseFont';
import { stage } from './dom';
import { isMiniGame, launch } from './launch';
import { clearCache } from './miniGameCache';
import { loadAhead } from './release';
import { SceneManager } from './SceneManager';
import { ConnectLoadingScene, CreateRoleScene, LoadingScene, SelectServerScene } from './scenes';
import { startQFLogic } from './start';
import { TalkToPhp } from './TalkToPhp';
import { rolesPicture } from './views/CreateRoleUICtrl';
import { loadingPicture } from './views/LoadingView';

const content = { width: 1280, height: 720 };
/** The scale from which the usual texts can be read. */
const READABLE = 0.7;

/** Scales the page's stage to the window, as the game does with its own. */
function resize(): void {
  // In the mini-game runtime the notch at the left stays free.
  const notch = isMiniGame() ? Number(launch().adaptationBang) || 0 : 0;
  const { width, height } = pageSize();
  const screen = { width: width - notch, height };
  const size = calculateStageSize('showAll', screen, content);
  const scale = Math.min(size.displayWidth / size.stageWidth, size.displayHeight / size.stageHeight);
  const view = stage();
  view.style.left = `calc(50% + ${notch / 2}px)`;
  view.style.transform = `translate(-50%, -50%) scale(${scale})`;
  // On phones the stage is so small that what is read and pressed takes more of it.
  view.style.setProperty('--larger', `${Math.min(1.3, Math.max(1, READABLE / scale))}`);
  // Backgrounds reach the window's edges; the controls stay on the stage.
  view.style.setProperty('--bleed-x', `${Math.max(0, (screen.width / scale - content.width) / 2)}px`);
  view.style.setProperty('--bleed-y', `${Math.max(0, (screen.height / scale - content.height) / 2)}px`);
  SceneManager.Instance.resize();
}

/** The escape key presses the last button of the dialog in front, which closes it. */
function closeOnEscape({ key }: KeyboardEvent): void {
  if (key !== 'Escape') return;
  const closing = stage().querySelectorAll<HTMLElement>(
    '[role=dialog]:not(.hidden, .code-box) > button, [role=alertdialog] button',
  );
  closing[closing.length - 1]?.click();
}

async function start(): Promise<void> {
  void ensureChineseFont();
  const stopClock = runClock(clock, () => {});
  SceneManager.Instance.register({
    connecting: () => new ConnectLoadingScene(),
    selectServer: () => new SelectServerScene(),
    createRole: () => new CreateRoleScene(),
    loading: () => new LoadingScene(),
  });
  // The game drives the clock from the moment it takes over.
  (globalThis as { stopLoginPage?: () => void }).stopLoginPage = () => {
    stopClock();
    window.removeEventListener('resize', resize);
    window.removeEventListener('keydown', closeOnEscape);
    stage().remove();
  };
  window.addEventListener('resize', resize);
  window.addEventListener('keydown', closeOnEscape);
  resize();
  if (isMiniGame()) {
    await TalkToPhp.onGetGametemplate();
    clearCache();
  }
  if (launch().isAdroid) {
    appShell.on('ResLoginOut', () => {
      console.log('ResLoginOut,返回区服界面');
      reloadPage();
    });
  }
  startQFLogic();
  void loadAhead([rolesPicture(), loadingPicture()]);
}

void start();
