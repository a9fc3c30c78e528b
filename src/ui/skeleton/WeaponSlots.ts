import type { Attachment, Skeleton } from '../../engine';

/** Takes the signs of a worn weapon off a figure, and puts them back. */
export class WeaponSlots {
  /** What was taken off, by slot. */
  private readonly taken = new Map<string, Attachment>();

  /** Each prefix names a slot. */
  constructor(
    private readonly skeleton: Skeleton,
    private readonly prefixes: readonly string[],
  ) {}

  show(on: boolean): void {
    for (const prefix of this.prefixes) {
      const slot = prefix ? this.skeleton.slot(`${prefix}1`) : null;
      if (slot === null) continue;
      if (on) slot.attachment ??= this.taken.get(slot.name) ?? null;
      else if (slot.attachment !== null) {
        this.taken.set(slot.name, slot.attachment);
        slot.attachment = null;
      }
    }
  }
}
