interface NetworkInformation {
  type?: string;
  effectiveType?: string;
}

/** What the device is connected by: "wifi", "4g", "3g", "2g", or nothing where the browser doesn't tell. */
export function networkKind(): string {
  const { connection } = navigator as { connection?: NetworkInformation };
  return connection?.type === 'wifi' ? 'wifi' : (connection?.effectiveType ?? '');
}
