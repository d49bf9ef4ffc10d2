import { test } from 'vitest';
import { playStory } from './play';

test('the tasks lead a new player on by themselves on a phone', () => playStory('mobile'), 600_000);
