import type { Container } from 'pixi.js';
import { Component } from '../Component';
import { type ThemeData, theme } from './theme';

/** Loads a theme while the game runs: every view below `root` whose skin has changed shows the new one at once. */
export function redrawSkins(data: ThemeData, root: Container): void {
  theme.load(data);
  const refresh = (view: Container): void => {
    if (view instanceof Component) view.refreshSkin();
    for (const child of view.children.slice()) refresh(child);
  };
  refresh(root);
}
