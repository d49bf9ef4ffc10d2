/** Runs in the page while it is served from its sources: a saved skin shows at once. */
import { launch } from '#login/launch';
import { resources } from '#platform/services/resources/ResourceManager';
import { theme } from '#platform/ui/skin/theme';

interface Updates {
  on(event: string, run: () => void): void;
}

(import.meta as { hot?: Updates }).hot?.on('content:theme', () => void refresh());

async function refresh(): Promise<void> {
  launch().allManifast = await (await fetch('/allmanifest.json')).json();
  const data = await resources.read('json', 'resource/default.thm.json');
  if (data) theme.load(data as Parameters<typeof theme.load>[0]);
}
