import { Capability } from '#logic/Capability';
import { isMiniGame } from '#logic/windows';
import { launchSettings } from '#platform/Vars';

const on = (value: unknown): boolean => !!Number(value);
/** Gigabytes of memory from which the mini-game runtime may keep more. Devices that don't tell count as large enough. */
const AMPLE = 4;

/** Chooses the layout, and how much the device may keep in memory. */
export function fitDevice({
  userAgent,
  deviceMemory = AMPLE,
}: {
  userAgent: string;
  deviceMemory?: number;
}): void {
  const { mobileUI, isMobile } = launchSettings();
  Capability.mobileUI = on(mobileUI) || on(isMobile);
  if (isMiniGame()) {
    if (deviceMemory < AMPLE) Capability.WXLowCacheSize();
    else Capability.WXHightCacheSize();
  } else if (/iPhone|iPad|iPod/.test(userAgent)) Capability.iosCap();
}
