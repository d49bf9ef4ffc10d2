import './harness/pixiNode';
import { beforeEach, vi } from 'vitest';
import { clock } from '#platform/services/Clock';

// Test files share their modules: what the last one left running ends here.
clock.clear();
clock.now = 0;

beforeEach(() => {
  vi.restoreAllMocks();
});
