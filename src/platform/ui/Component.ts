import { Group } from './Group';
import { Dress } from './skin/Dress';
import { type SkinData, theme } from './skin/theme';

/**
 * A view that wears a skin. The skin's named parts are its fields (`this.btn_ok`), there as soon as it is constructed;
 * `currentState` chooses among the looks that the skin has. Classes of windows and rows start with
 * `class ChongWuPop extends skinned(PopUpBase, 'ChongWuPopSkin')`, which makes the parts known to the compiler.
 */
export class Component extends Group {
  /** The skin that the class wears unless told otherwise. */
  declare readonly defaultSkin: string | undefined;
  #skinName: string | undefined;
  #skin: SkinData = {};
  #dress: Dress | undefined;
  #state = '';
  #enabled = true;
  #constructed = false;

  constructor(skinName?: string) {
    super();
    this.skinName = skinName ?? this.defaultSkin;
    this.#constructed = true;
    this.once('added', () => this.childrenCreated());
  }

  get skinName(): string | undefined {
    return this.#skinName;
  }

  /** Another skin takes the place of the old one, whose parts end. */
  set skinName(name: string | undefined) {
    if (name === this.#skinName) return;
    this.#skinName = name;
    this.#dress?.remove();
    this.#wear(name ? theme.skin(name) : {});
    // The first skin comes before the fields of the class, which must not be asked yet.
    if (this.#constructed) this.skinChanged();
  }

  #wear(skin: SkinData): void {
    for (const name of Object.keys(this.#dress?.parts ?? {})) delete (this as Record<string, unknown>)[name];
    this.#skin = skin;
    this.#dress = new Dress(this, skin);
    Object.assign(this, this.#dress.parts);
    this.#dress.show(this.#state);
    this.invalidate();
  }

  /** One of the skin's states; any other name gives the plain look. */
  get currentState(): string {
    return this.#state;
  }

  set currentState(state: string) {
    this.#state = state;
    this.#dress?.show(state);
  }

  /** False: neither the view nor its parts can be tapped, and what lies behind is not tapped either. */
  get enabled(): boolean {
    return this.#enabled;
  }

  set enabled(enabled: boolean) {
    if (enabled === this.#enabled) return;
    this.#enabled = enabled;
    this.enabledChanged();
  }

  protected enabledChanged(): void {}

  /** Whether the skin has a look for a state. */
  hasState(state: string): boolean {
    return this.#dress?.has(state) ?? false;
  }

  /** Another skin has taken the place of the first one. */
  protected skinChanged(): void {}

  /** Runs once, when the view is first put somewhere: the parts and the class's own fields stand. */
  protected childrenCreated(): void {}

  override get sizeFixed(): boolean {
    return super.sizeFixed || (this.#skin.width !== undefined && this.#skin.height !== undefined);
  }

  protected override naturalWidth(): number {
    return this.#skin.width ?? super.naturalWidth();
  }

  protected override heightFor(width: number): number {
    return this.#skin.height ?? super.heightFor(width);
  }
}
