/*
 * Overwrites defaults in the shared `Vars` object, so code that reads a setting before this runs
 * gets the default.
 */
import { launchSettings, Vars } from '#platform/Vars';

/**
 * As strings, '0' and 'false' would be truthy.
 */
const on = (value: unknown): boolean => !!value && value !== '0' && value !== 'false';

/** Copies the host's launch values into `Vars`, each in the type of its default. */
export function copyLaunchSettings(): void {
  const settings = launchSettings();
  const vars = Vars as Record<string, unknown>;
  for (const [name, value] of Object.entries(settings)) {
    if (!(name in vars) || value === undefined || value === null) continue;
    const known = vars[name];
    // With a numeric default, '12' becomes 12 and 'abc' becomes 0.
    if (typeof known === 'boolean') vars[name] = on(value);
    else if (typeof known === 'number') vars[name] = Number(value) || 0;
    else vars[name] = name === '$channel' ? Number(value) : String(value);
  }
  // The names differ, so the loop can't fill `userIp` from `ip`.
  if (settings.ip) Vars.userIp = String(settings.ip);
}
