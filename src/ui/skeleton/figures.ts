import { DuelDataMgr } from '../../battle/engine/defs/DuelDataMgr';
import { formats } from '../../framework/common/format';
import { PathDefine } from '../../framework/loader/PathDefine';
import { RefDataMgr } from '../../config/RefDataMgr';
import { Ref } from '../../base/Ref';

/** The kind of a figure; each kind has its own display table. */
export enum SkeletonType {
  Hero = 0,
  /** A tool of the board. */
  Tool = 1,
  pet = 2,
}

/** The display data of a figure. */
export interface Figure {
  /** The name of its skeleton. */
  readonly name: string;
  readonly path: string;
  /** The path of its still picture; only heroes have one. */
  readonly picture: string;
  readonly scale: number;
  readonly size?: [width: number, height: number];
  /** From the middle of the picture's lower edge to the point on which the figure stands. */
  readonly offsetX: number;
  readonly offsetY: number;
  /** Prefixes of the slots that show a worn weapon. */
  readonly weapons: readonly string[];
}

const PLAIN = { picture: '', offsetX: 0, offsetY: 0, weapons: [] };

export const spinePath = (name: string): string => `${PathDefine.spineHead.head}/${name}`;

/** Returns null if there is no id, no row, or no skeleton in the row. */
export function findFigure(id: number, type: SkeletonType): Figure | null {
  const figure = id > 0 ? READERS[type](id) : null;
  return figure?.name ? figure : null;
}

const READERS: Readonly<Record<SkeletonType, (id: number) => Figure | null>> = {
  [SkeletonType.Hero](id) {
    const row = DuelDataMgr.getHeroSkeletonRef(id);
    if (!row) return null;
    const name = row.skeletonName[0] ?? '';
    return {
      name,
      path: spinePath(name),
      picture: formats(PathDefine.duelSkelImg, name),
      scale: percent(row.unitScale),
      offsetX: row.imageOffsetX,
      offsetY: row.imageOffsetY,
      weapons: row.shenqitx,
    };
  },
  [SkeletonType.Tool](id) {
    const row = RefDataMgr.inst.getRefDic(Ref.TOOL_SKELETON, 'picId')?.get(id);
    if (!row) return null;
    const name = row.sxSkeletonName;
    const path = formats(PathDefine.toolSkeleton, name);
    return { ...PLAIN, name, path, scale: percent(row.unitScale), size: [row.width, row.height] };
  },
  [SkeletonType.pet](id) {
    const row = RefDataMgr.inst.getRefDic(Ref.Pet_Skeleton, 'picId')?.get(id);
    if (!row) return null;
    const name = row.skeletonName;
    return { ...PLAIN, name, path: spinePath(name), scale: percent(row.unitScale) };
  },
};

/** Converts the first percentage to a factor; the others are for other screens. */
const percent = ([first = 100]: readonly number[]): number => first / 100;
