import type { Component } from '../Component';
import type { Skins } from './Skins';

type ComponentClass = abstract new (...args: never[]) => Component;

/** A class whose objects have the parts of a skin. */
type Skinned<B extends ComponentClass, S extends keyof Skins> = Omit<B, 'prototype'> &
  (new (
    ...args: ConstructorParameters<B>
  ) => InstanceType<B> & Skins[S]);

/** The base class for a view that wears a skin: `class MailPop extends skinned(PopUpBase, 'MailPopSkin')`. */
export function skinned<B extends ComponentClass, S extends keyof Skins>(base: B, skin: S): Skinned<B, S> {
  abstract class Wearer extends (base as unknown as abstract new () => Component) {}
  Object.defineProperty(Wearer.prototype, 'defaultSkin', { value: skin });
  return Wearer as unknown as Skinned<B, S>;
}
