import { ncm } from '#registry';

/**
 * Something that there is not yet was to be opened: `what` is for the console. The player hears of it only when he has
 * just pressed something; what would open by itself is missed by nobody.
 */
export function tellMissing(what: string): void {
  console.warn(what);
  const isIdle = typeof navigator !== 'undefined' && navigator.userActivation?.isActive === false;
  if (!isIdle) ncm.err('该功能尚未开放');
}
