/*
 * Loads the harness's pixiNode, then restores all mocks before each test.
 */
import './harness/pixiNode';
import { beforeEach, vi } from 'vitest';

beforeEach(() => {
  vi.restoreAllMocks();
});
