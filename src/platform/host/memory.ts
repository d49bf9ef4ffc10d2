interface Host {
  gcm?: { triggerGC?(): void };
}

/** Lets the host free what loading has left behind. Few hosts can. */
export const triggerGC = (): void => (globalThis as Host).gcm?.triggerGC?.();
