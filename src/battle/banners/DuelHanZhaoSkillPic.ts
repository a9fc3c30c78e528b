import type { SceneNode } from '../../engine';
import { getCtorClassNameSign, regClassNameSign } from '../../framework/ecs/classSigns';
import { PathDefine } from '../../framework/loader/PathDefine';
import type { Point } from '../engine/defs/rows';
import { DuelBaseNode } from '../figures/DuelBaseNode';
import { DuelNodePool } from '../figures/DuelNodePool';

export interface HanZhaoPic {
  node: SceneNode;
  pos: Point;
  func?: () => void;
}

const MOST = 6;

/** PvP: the flash over a fighter who uses a power skill; it consists of an upper and a lower half. */
@regClassNameSign('DuelHanZhaoSkillPic')
export class DuelHanZhaoSkillPic extends DuelBaseNode {
  protected static readonly half: 'up' | 'down' = 'up';

  /** Returns undefined, and never calls `func`, when too many are shown already. */
  static create({ node, pos, func }: HanZhaoPic): DuelHanZhaoSkillPic | undefined {
    const { half } = this;
    const key = getCtorClassNameSign(this);
    if ((DuelNodePool.view_pool_obj_number.get(key) ?? 0) >= MOST) return undefined;
    const name = `tongyong_skill_${half}`;
    const prefab = `${PathDefine.duelTxPrefabPath.head}/tongyong_skill/${name}/${name}`;
    const flash = DuelNodePool.take(key, () => new this(prefab));
    DuelNodePool.add_number(key);
    node.addChild(flash);
    flash.setPosition(pos[0], pos[1]);
    void flash.play().then(() => {
      func?.();
      DuelNodePool.delete_number(key);
      DuelNodePool.add_obj_to_pool(key, flash);
    });
    return flash;
  }
}

@regClassNameSign('DuelHanZhaoSkillPicSec')
export class DuelHanZhaoSkillPicSec extends DuelHanZhaoSkillPic {
  protected static override readonly half = 'down';
}
