interface NetworkInformation {
  type?: string;
  effectiveType?: string;
}

const UNKNOWN = '--';

/** The kind of the player's network, as apps write it into their browser's description of itself. */
export function getNetworkType(agent = navigator.userAgent): string {
  const type = /NetType\/(\w+)/i.exec(agent)?.[1]?.toLowerCase() ?? 'other';
  if (type === '3gnet') return '3g';
  return ['wifi', '4g', '3g', '2g'].includes(type) ? type : UNKNOWN;
}

/** What the device is connected by: "wifi", "4g", "3g", "2g", or nothing where neither app nor browser tells. */
export function networkKind(): string {
  const told = getNetworkType();
  if (told !== UNKNOWN) return told;
  const { connection } = navigator as { connection?: NetworkInformation };
  return connection?.type === 'wifi' ? 'wifi' : (connection?.effectiveType ?? '');
}
