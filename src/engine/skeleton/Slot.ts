import type { Attachment } from './Attachment';
import type { Skin } from './Skin';

/** A place for one picture on a figure. */
export class Slot {
  private wanted: string | null;
  private shown: Attachment | null = null;
  private skin: Skin | null = null;

  constructor(
    readonly name: string,
    attachment: string | null,
    private readonly changed: () => void,
  ) {
    this.wanted = attachment;
  }

  /**
   * The attachment that is visible while no animation shows another one; null for none. A value read here can be set
   * again later, even after a change of the skin.
   */
  get attachment(): Attachment | null {
    return this.shown;
  }

  set attachment(to: Attachment | null) {
    this.wanted = to?.name ?? null;
    this.shown = to && (this.skin?.find(this.name, to.name) ?? to);
    this.changed();
  }

  /** Only for the engine. */
  dress(skin: Skin): void {
    this.skin = skin;
    this.shown = skin.find(this.name, this.wanted);
  }
}
