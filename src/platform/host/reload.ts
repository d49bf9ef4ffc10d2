interface Host {
  platform?: { reload?(message?: string): void };
}

/** Reloads the whole page: the top-level window, or the page's own when that one can't be reached. */
export function reloadPage(): void {
  try {
    (window.top ?? window).location.reload();
  } catch {
    window.location.reload();
  }
}

/** Asks the host to reload the game; a plain browser reloads the page. */
export function reloadGame(message?: string): void {
  const { platform } = globalThis as Host;
  if (platform?.reload) platform.reload(message);
  else reloadPage();
}
