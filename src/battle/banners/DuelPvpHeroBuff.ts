import { type SceneNode, Sprite, SpriteFrame } from '../../engine';
import { regClassNameSign } from '../../framework/ecs/classSigns';
import { LOAD_TO_USER } from '../../framework/loader/LoadUser';
import { PathDefine } from '../../framework/loader/PathDefine';
import type { Point } from '../engine/defs/rows';
import { DuelBaseNode } from '../figures/DuelBaseNode';
import { DuelNodePool } from '../figures/DuelNodePool';

/** PvP: the bubble that shows that one of a fighter's buffs takes effect */
@regClassNameSign('DuelPvpHeroBuff')
export class DuelPvpHeroBuff extends DuelBaseNode {
  icon = '';
  /** The bubble's place among those of its fighter; the lowest is 0. */
  row = 0;

  /** `layout` is 0 for a bubble on the fighter's right, 1 for one on his left. */
  static create(icon: string, pos: Point, parent: SceneNode, layout: number, done: () => void) {
    const name = `duelPvpHeroBuff_${layout + 1}`;
    const key = `DuelPvpHeroBuff${layout + 1}`;
    const prefab = `${PathDefine.duelPath.head}/${name}`;
    const bubble = DuelNodePool.take(key, () => new DuelPvpHeroBuff(prefab));
    parent.addChild(bubble);
    bubble.setPosition(pos[0], pos[1]);
    bubble.icon = icon;
    void bubble.show(icon, name).finally(() => {
      done();
      DuelNodePool.add_obj_to_pool(key, bubble);
    });
    return bubble;
  }

  protected async show(icon: string, clip: string): Promise<void> {
    const path = `${PathDefine.duelPath.head}/buffPop_icon/${icon}/spriteFrame`;
    const frame = await LOAD_TO_USER(this, path, SpriteFrame);
    const sprite = this.isLeft ? this._prefabNode?.find('Node/Sprite')?.getComponent(Sprite) : null;
    if (sprite) sprite.frame = frame;
    await this.play(clip);
  }
}
