/** Draws skins as pictures: `npm run show -- ChongWuPopSkin`; without a name a page of all common looks. */
import { mkdirSync } from 'node:fs';
import { compileSkins } from '../../tools/content/skins';
import makeSkins from '../../tools/skins';

const folder = 'dist/skins';
const margin = 20;

await makeSkins();
/**
 * Static imports would be evaluated before makeSkins runs. The theme module reads generated files
 * as it loads, so it is imported only once they have been made.
 */
const { TestStage } = await import('./stage');
const { useTheme } = await import('./theme');
const { Component } = await import('#platform/ui/Component');
const { theme } = await import('#platform/ui/skin/theme');

useTheme();
theme.load(compileSkins('tests/harness/overview.xml').finish());
mkdirSync(folder, { recursive: true });
const names = process.argv.slice(2);
for (const name of names.length > 0 ? names : ['OverviewSkin']) {
  const view = new Component(name);
  // The view comes first because its size sets the stage: 300 by 200 gives a picture of 340 by
  // 240.
  const stage = await TestStage.create(view.width + 2 * margin, view.height + 2 * margin);
  stage.add(view).position.set(margin, margin);
  const path = `${folder}/${name}.png`;
  stage.png(path);
  console.log(path);
  stage.destroy();
}
