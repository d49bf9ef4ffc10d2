import { uim } from '#registry';

const LOADING = 11;

interface LoadingWindow {
  setText(text: string): void;
  setProgress(value: number, total: number): void;
}

/** Shows how far loading is, and opens the window for it when need be. */
export function showLoading(text: string, value?: number, total?: number): void {
  const window = (uim.getUI(LOADING) ?? uim.show(LOADING)) as LoadingWindow | null;
  window?.setText(text);
  if (value !== undefined && total !== undefined) window?.setProgress(value, total);
}

export const hideLoading = (): void => uim.hide(LOADING);
