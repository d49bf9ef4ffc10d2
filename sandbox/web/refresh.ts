/** Runs in the page while it is served from its sources: a saved skin shows at once, without leaving the game. */
import { launch } from '#login/launch';
import { resources } from '#platform/services/resources/ResourceManager';
import { theme } from '#platform/ui/skin/theme';
import { uim } from '#registry';

interface Updates {
  on(event: string, run: () => void): void;
}

(import.meta as { hot?: Updates }).hot?.on('content:theme', () => void refresh());

export async function refresh(): Promise<void> {
  launch().allManifast = await (await fetch('/allmanifest.json')).json();
  const data = await resources.read('json', 'resource/default.thm.json');
  if (!data || !uim) return;
  theme.load(data as Parameters<typeof theme.load>[0]);
  openAgain();
}

/** Windows wear the skins with which they were made, so the open ones are made anew. Those that are kept stay. */
function openAgain(): void {
  const windows = uim.layers.children.flatMap((layer) => [...layer.children]);
  for (const window of windows) {
    const { uiType, opd } = window as { uiType?: number; opd?: Parameters<typeof uim.show>[1] };
    if (!uiType || uim.getUI(uiType) !== (window as unknown)) continue;
    uim.hide(uiType);
    uim.show(uiType, opd, false);
  }
}
