/*
 * Plays the story with career 1 in the desktop layout.
 */
import { test } from 'vitest';
import { playStory } from './play';

test('the tasks lead a new player on by themselves on a desktop', () => playStory('desktop', 1), 600_000);
