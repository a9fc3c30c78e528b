import { component, type Sprite } from '../engine';
import { PathDefine } from '../framework/loader/PathDefine';
import { GameModel } from '../models/GameModel';
import { AssetBaseComp } from './AssetBaseComp';
import type { Needs } from './AssetDefaultComp';

declare global {
  interface Components {
    AssetComp25: AssetComp25;
  }
}

/** Part of an item: the sign of a hero who is part of a contract. */
@component('AssetComp25')
export class AssetComp25 extends AssetBaseComp {
  static override readonly prefabPath: string = PathDefine.assetItem25;
  static readonly isNeeded = ({ eid }: Needs): boolean => {
    const { linkHeroEid, qyHeroEid } = GameModel.inst.MHeroContract;
    return eid === linkHeroEid || eid === qyHeroEid;
  };

  ljSprite: Sprite | null = null;
  xsSprite: Sprite | null = null;

  override onLoad(): void {
    void this.ljSprite?.url(this, PathDefine.commonHead.img3.yxqy_bg_lj_png.spriteFrame);
    void this.xsSprite?.url(this, PathDefine.commonHead.img3.yxqy_bg_xs_png.spriteFrame);
  }
}
