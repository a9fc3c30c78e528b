import type { Attachment } from './Attachment';
import type { Skin } from './Skin';

/** A place for one picture on a figure. */
export class Slot {
  #wanted: string | null;
  #attachment: Attachment | null = null;
  #skin: Skin | null = null;

  constructor(
    readonly name: string,
    attachment: string | null,
    private readonly changed: () => void,
  ) {
    this.#wanted = attachment;
  }

  /**
   * What it shows while no animation shows something else there; null for nothing. What was read can be put back
   * later, also in another skin.
   */
  get attachment(): Attachment | null {
    return this.#attachment;
  }

  set attachment(to: Attachment | null) {
    this.#wanted = to?.name ?? null;
    this.#attachment = to && (this.#skin?.find(this.name, to.name) ?? to);
    this.changed();
  }

  /** The layer's own. */
  dress(skin: Skin): void {
    this.#skin = skin;
    this.#attachment = skin.find(this.name, this.#wanted);
  }
}
