import { component, type Label, type Sprite } from '../engine';
import { PathDefine } from '../framework/loader/PathDefine';
import { getQualityRotain } from '../ui/helpers/HeroStone';
import { AssetBaseComp } from './AssetBaseComp';

declare global {
  interface Components {
    AssetComp8: AssetComp8;
  }
}

/** Part of an item: a hero stone, rotated by its place, with its level and a lock. */
@component('AssetComp8')
export class AssetComp8 extends AssetBaseComp {
  static override readonly prefabPath: string = PathDefine.assetItem8;

  icon!: Sprite;
  kuang!: Sprite;
  lock!: Sprite;
  lv!: Label;

  override onLoad(): void {
    void this.lock.url(this, PathDefine.commonHead.img3.cm_icon_suo1_png.spriteFrame);
  }

  setIcon(path: string): this {
    void this.icon.url(this, path);
    return this;
  }

  setKuang(path: string | undefined, posType = 0): this {
    void this.kuang.url(this, path ?? '');
    this.kuang.node.angle = getQualityRotain(posType);
    return this;
  }

  setLevel(level?: unknown): this {
    this.lv.text = typeof level === 'number' ? `+${level}` : '';
    return this;
  }

  setLock(value?: number): this {
    this.lock.node.active = value === 1;
    return this;
  }
}
