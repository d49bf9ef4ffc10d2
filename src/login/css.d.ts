/**
 * Lets stylesheet imports pass the type check; whatever they export is of type any.
 */
declare module '*.css';
