import type { SceneNode } from '../engine';
import { format } from '../framework/common/format';
import { copyFirst, recoverUseNode } from '../framework/common/reuse';
import { HalfStarPathConfig, StarPathConfig, type StarType } from '../framework/common/StarDefine';
import { StarHelper } from '../framework/common/StarHelper';
import type { LoadOwner } from '../framework/managers';
import { SpriteLoader } from '../ui/display/SpriteLoader';

/** Shows a value as stars on the children of a row; missing children are copied from the first. */
export function drawStars(owner: LoadOwner, row: SceneNode, type: StarType, value: number): void {
  const [tier, count] = StarHelper.inst.getStarInfo(type, value);
  const whole = tier < 0 ? StarPathConfig[type] : format(StarPathConfig[type], tier);
  const draw = (star: SceneNode, i: number): void =>
    void star.getComponent(SpriteLoader)?.url(owner, i + 1 > count ? HalfStarPathConfig[type] : whole);
  recoverUseNode(row, Math.ceil(count), draw, copyFirst(row));
}
