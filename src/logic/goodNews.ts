import { ncm } from '#registry';

const GREEN = 0x28ef01;

/** Tells in the middle of the stage that something has worked, where `ncm.err` tells what has not. */
export const goodNews = (text: string): void => ncm.err(text, GREEN);
