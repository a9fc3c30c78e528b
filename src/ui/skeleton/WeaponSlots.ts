import type { Attachment, Skeleton } from '../../engine';

/** Hides and shows the parts of a figure that tell that the hero wears a weapon. */
export class WeaponSlots {
  /** The hidden parts, by slot. */
  private readonly taken = new Map<string, Attachment>();

  /** `prefixes` are the names of the slots without the "1" at the end. */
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
