import { Attachment, type Parts } from './Attachment';
import type { SkinJson } from './SkeletonJson';

/** The attachments of a figure, by slot and name. */
export class Skin {
  readonly name: string;
  private readonly slots = new Map<string, Map<string, Attachment>>();

  constructor(
    { name, attachments }: SkinJson,
    parts: Parts,
    /** The skin that provides what this one lacks. */
    private readonly base: Skin | null,
  ) {
    this.name = name;
    for (const [slot, all] of Object.entries(attachments)) {
      const made = Object.entries(all).map(([key, json]) => [key, new Attachment(key, parts, json)] as const);
      this.slots.set(slot, new Map(made));
    }
  }

  find(slot: string, name: string | null): Attachment | null {
    if (name === null) return null;
    return this.slots.get(slot)?.get(name) ?? this.base?.find(slot, name) ?? null;
  }
}
