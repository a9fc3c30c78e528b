import { Label, type SceneNode, Sprite, SpriteFrame } from '../../engine';
import { TextLanguage } from '../../framework/common/TextLanguage';
import { LOAD_TO_USER } from '../../framework/loader/LoadUser';
import { PathDefine } from '../../framework/loader/PathDefine';
import { DuelType } from '../engine/defs/DuelEnums';
import type { Point } from '../engine/defs/rows';
import { DuelBaseNode } from '../figures/DuelBaseNode';

export interface BuffPic {
  /** Id of a buff or of a stone's skill */
  buffId: number;
  type: DuelType;
  node: SceneNode;
  pos?: Point;
}

/** PvP: a banner with icon and name that slides in from the unit's side */
export abstract class BuffBanner extends DuelBaseNode {
  constructor() {
    super(`${PathDefine.duelPath.head}/buffOtherPic`);
  }

  protected async announce({ type, node, pos }: BuffPic, icon: string, nameId: number): Promise<void> {
    node.addChild(this);
    if (pos) this.setPosition(pos[0], pos[1]);
    // Hides the previous icon while the new one loads.
    if (this._prefabNode) this._prefabNode.active = false;
    const frame = await LOAD_TO_USER(this, icon, SpriteFrame);
    if (!this._prefabNode || !this.isLeft) return;
    const sprite = this._prefabNode.find('Sprite')?.getComponent(Sprite);
    if (sprite) sprite.frame = frame;
    const label = this._prefabNode.find('Label')?.getComponent(Label);
    if (label) label.text = TextLanguage.getText(nameId);
    this._prefabNode.active = true;
    await this.play(type === DuelType.atkDuel ? 'atkbuffOtherPic' : 'defbuffOtherPic');
  }
}
