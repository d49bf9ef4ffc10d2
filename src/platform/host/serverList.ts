/** The settings that name the lists of a platform and its channel. */
interface Channel {
  readonly qufuList?: unknown;
  readonly fixedPlatform?: unknown;
  readonly platform?: unknown;
  readonly qudao?: unknown;
  readonly channel?: unknown;
}

/** Where a list of servers lies: in the platform's folder, with the channel in its name. The page and the game read the same one. */
export function serverListAddress(
  { qufuList, fixedPlatform, platform, qudao, channel }: Channel,
  name: (channel: string) => string = (own) => `serverlist_${own}`,
): string {
  const part = (value: unknown): string => encodeURIComponent(String(value || ''));
  const file = name(part(qudao || channel));
  return `${String(qufuList ?? '')}serverlist/${part(fixedPlatform || platform)}/${file}.txt?v=${Date.now()}`;
}
