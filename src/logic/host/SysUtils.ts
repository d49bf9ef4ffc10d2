/** What the client asks of the device it runs on. */
export class SysUtils {
  static readonly Instance = new SysUtils();

  /** Fails where the device refuses. */
  async copyToClipboard(text: string): Promise<void> {
    await navigator.clipboard.writeText(text);
  }
}
