/*
 * Plays the story with career 2 in the mobile layout.
 */
import { test } from 'vitest';
import { playStory } from './play';

test('the tasks lead a new mage on by themselves on a phone', () => playStory('mobile', 2), 600_000);
