/** A messaging app's mini-game runtime, as far as the client uses it. Other hosts don't offer it. */
export interface MiniGame {
  /** A dialog with one button; settles when the player presses it. */
  showModal(dialog: {
    title: string;
    content: string;
    confirmText: string;
    /** The colour of the button's text. */
    confirmColor?: string;
  }): Promise<void>;
  showLoading(loading: { title: string; mask: boolean }): void;
  hideLoading(): void;
  menuButton(): { left: number; bottom: number };
  files: MiniGameFiles;
}

/** The runtime's file system. Paths start at the user's data folder; every operation may throw. */
export interface MiniGameFiles {
  exists(path: string): boolean;
  read(path: string): string;
  write(path: string, text: string): void;
  /** A file, or a folder with all that it holds. */
  remove(path: string): void;
  makeFolder(path: string): void;
  unzip(file: string, folder: string): Promise<void>;
  download(address: string, file: string): Promise<void>;
}

export const miniGame = (): MiniGame | undefined => (globalThis as { miniGame?: MiniGame }).miniGame;
