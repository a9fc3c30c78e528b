import type { AttachmentJson, SkeletonJson, SlotJson } from '../../../src/engine/skeleton/SkeletonJson';
import { group, type Picture, picture } from '../../art';
import type { SkeletonSource } from '../../sources';
import { type Style, STYLES, styleOf } from './acts';
import { bonesOf } from './bones';
import { type Character, dress, type Dressed, type Quality } from './Character';
import type { Drawing } from './Drawing';
import { type Part, partsOf } from './figure';
import { timelinesOf } from './timelines';

/** The game switches between these two skins; all figures look the same in both. */
const SKINS = ['skin01', 'skin02'];

/** The animations that all characters of a style share. */
export const animationsOf = (style: Style) =>
  Object.fromEntries(Object.entries(STYLES[style]).map(([name, act]) => [name, timelinesOf(act)]));

/**
 * The animated figures of a character, one for each given quality. Parts that look the same in several are drawn
 * once.
 */
export function figures(
  character: Character,
  folder: string,
  qualities: readonly Quality[],
): Map<Quality, SkeletonSource> {
  const drawn = new Map<string, string>();
  return new Map(
    qualities.map((quality) => {
      const nameOf = (name: string, { svg }: Drawing) => {
        if (!drawn.has(svg)) drawn.set(svg, `${folder}/${name}_${quality}`);
        return drawn.get(svg)!;
      };
      return [quality, figure(dress(character, quality), nameOf)];
    }),
  );
}

function figure(who: Dressed, nameOf: (name: string, drawing: Drawing) => string): SkeletonSource {
  const parts: Record<string, Picture> = {};
  const attach = ({ looks, scale }: Part) =>
    Object.fromEntries(
      Object.entries(looks).map(([name, drawing]) => {
        const path = nameOf(name, drawing);
        parts[path] = partPicture(drawing);
        return [name, attachment(path, drawing, scale)];
      }),
    );
  const all = partsOf(who);
  const attachments = Object.fromEntries(all.map((part) => [part.slot, attach(part)]));
  const skeleton: Omit<SkeletonJson, 'animations'> = {
    bones: bonesOf(who),
    slots: all.map(slot),
    skins: [{ name: 'default', attachments }, ...SKINS.map((name) => ({ name, attachments: {} }))],
  };
  return { skeleton, animations: `spine/acts/${styleOf(who)}`, parts };
}

const slot = ({ slot: name, bone, first }: Part): SlotJson => ({
  name,
  bone,
  ...(first && { attachment: first }),
});

/** The edges of a drawing, rounded outwards to whole pixels. */
const sidesOf = ({ box }: Drawing) =>
  [Math.floor(box[0]), Math.floor(box[1]), Math.ceil(box[2]), Math.ceil(box[3])] as const;

/** A part's drawing as a picture of its own. */
export function partPicture(drawing: Drawing): Picture {
  const [left, top, right, bottom] = sidesOf(drawing);
  return picture([right - left, bottom - top], group(-left, -top, drawing.svg));
}

/** Where the picture of a part lies on its bone. */
export function attachment(path: string, drawing: Drawing, scale?: Part['scale']): AttachmentJson {
  const [left, top, right, bottom] = sidesOf(drawing);
  const [scaleX, scaleY] = scale ?? [1, 1];
  return {
    path,
    x: short(((left + right) / 2) * scaleX),
    y: short((-(top + bottom) / 2) * scaleY),
    width: right - left,
    height: bottom - top,
    ...(scale && { scaleX: short(scaleX), scaleY: short(scaleY) }),
  };
}

const short = (value: number) => +value.toFixed(3);
