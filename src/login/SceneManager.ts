/** One picture of the page: made anew each time it is shown. */
export interface Scene {
  show(): void;
  hide(): void;
  onResize?(): void;
  /** Asks how the servers stand now. */
  renew?(): void;
}

export type SceneName = 'connecting' | 'selectServer' | 'createRole' | 'loading';

/** Shows one scene at a time, and none once the game has taken over. */
export class SceneManager {
  static readonly Instance = new SceneManager();
  private scenes: Partial<Record<SceneName, () => Scene>> = {};
  current?: Scene;
  currentName?: SceneName;

  register(scenes: Partial<Record<SceneName, () => Scene>>): void {
    this.scenes = scenes;
  }

  changeScene(name?: SceneName): void {
    this.current?.hide();
    this.currentName = name;
    this.current = name && this.scenes[name]?.();
    this.current?.show();
  }

  resize(): void {
    this.current?.onResize?.();
  }
}
