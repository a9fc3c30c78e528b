import { type SceneNode, Sprite, SpriteFrame } from '../../engine';
import { LOAD_TO_USER } from '../../framework/loader/LoadUser';
import { PathDefine } from '../../framework/loader/PathDefine';
import type { Point } from '../engine/defs/rows';
import { DuelBaseNode } from './DuelBaseNode';

/** A picture that jumps up above a unit: a word such as "blocked", or the text of a skill */
export abstract class FightWord extends DuelBaseNode {
  constructor() {
    super(PathDefine.duelPath.duelskilltx1_prefab);
  }

  /** Resolves when the clip has ended, even if the picture is missing. */
  protected async showWord(picture: string, [x, y]: Point, parent: SceneNode): Promise<void> {
    parent.addChild(this);
    this.setPosition(x, y);
    const path = `${PathDefine.duelSkillDec.head}/${picture}/spriteFrame`;
    const frame = await LOAD_TO_USER(this, path, SpriteFrame);
    const sprite = this.isLeft ? this._prefabNode?.find('Sprite')?.getComponent(Sprite) : null;
    if (!sprite) return;
    sprite.frame = frame;
    await this.play('skilltxanim1');
  }
}
