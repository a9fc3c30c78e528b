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
   * What it shows while no animation shows something else there; null for nothing. What was read can be put back
   * later, also in another skin.
   */
  get attachment(): Attachment | null {
    return this.shown;
  }

  set attachment(to: Attachment | null) {
    this.wanted = to?.name ?? null;
    this.shown = to && (this.skin?.find(this.name, to.name) ?? to);
    this.changed();
  }

  /** The layer's own. */
  dress(skin: Skin): void {
    this.skin = skin;
    this.shown = skin.find(this.name, this.wanted);
  }
}
