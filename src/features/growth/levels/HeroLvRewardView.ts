import { component, type Label, type SceneNode } from '../../../engine';
import { copyFirst, recoverUseNode } from '../../../framework/common/reuse';
import { EntityView } from '../../../framework/ecs/EntityView';
import { AssetDefaultComp } from '../../../items/AssetDefaultComp';
import type { HeroLvRewardProp } from './HeroLvRewardProp';

declare global {
  interface Components {
    HeroLvRewardView: HeroLvRewardView;
  }
}

@component('HeroLvRewardView')
export class HeroLvRewardView extends EntityView {
  curLb!: Label;
  maxLb!: Label;
  lvUpLb!: Label;
  explainLb!: Label;
  /** Parent of the heroes' items, all copies of the first one. */
  heroLayout!: SceneNode;
  curProp!: HeroLvRewardProp;
  nextProp!: HeroLvRewardProp;

  heroRenderer?: (item: AssetDefaultComp, index: number) => void;

  setCur(count: number): this {
    this.curLb.text = String(count);
    return this;
  }

  setMax(count: number): this {
    this.maxLb.text = String(count);
    return this;
  }

  setLvUpDes(isShown: boolean, text = ''): this {
    return write(this, this.lvUpLb, isShown, text);
  }

  setExplain(isShown: boolean, text = ''): this {
    return write(this, this.explainLb, isShown, text);
  }

  updateHero(count: number): this {
    const draw = (node: SceneNode, i: number): void =>
      this.heroRenderer?.(node.getComponent(AssetDefaultComp)!, i);
    recoverUseNode(this.heroLayout, count, draw, copyFirst(this.heroLayout));
    return this;
  }
}

function write<T>(view: T, label: Label, isShown: boolean, text: string): T {
  label.node.active = isShown;
  label.text = text;
  return view;
}
