import { ResUrl } from '#config/ResUrl';
import { resources } from '#platform/services/resources/ResourceManager';
import { launchSettings } from '#platform/Vars';
import { cm } from '#registry';
import { GameState, type IGameState } from './GameStateManager';
import { hideLoading, showLoading } from './loadingWindow';

/** Loads the pictures of the windows and the versions of the resources again while the game runs. */
export class LoadingState implements IGameState {
  gameState() {
    return GameState.Loading;
  }

  enter(): void {
    console.log('进入LoadingState');
    showLoading('加载UI资源...');
    void this.load();
  }

  exit(): void {
    hideLoading();
  }

  private async load(): Promise<void> {
    await resources.loadGroup('game', (done, total) => showLoading('加载UI资源...', done, total));
    const { noCache, resVersion = '', resver = '' } = launchSettings();
    const file = `${ResUrl.Data}resourceVersion${noCache ? '' : resVersion}.json${resver}`;
    const version = await resources.read('json', file);
    if (version) cm.version = version as Record<string, string>;
    const places = await resources.read('json', ResUrl.url('pos', 19));
    if (places) cm.posJson = places as typeof cm.posJson;
  }
}
