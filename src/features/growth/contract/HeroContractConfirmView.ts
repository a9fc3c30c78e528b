import { component, type Label, type SceneNode } from '../../../engine';
import { copyFirst, recoverUseNode } from '../../../framework/common/reuse';
import { EntityView } from '../../../framework/ecs/EntityView';
import type { AssetDefaultComp } from '../../../items/AssetDefaultComp';

declare global {
  interface Components {
    HeroContractConfirmView: HeroContractConfirmView;
  }
}

@component('HeroContractConfirmView')
export class HeroContractConfirmView extends EntityView {
  linkAsset!: AssetDefaultComp;
  qyAsset!: AssetDefaultComp;
  /** Its first child is the pattern of all rules: the labels "index" and "Label". */
  desLayout!: SceneNode;

  desRenderer?: (line: SceneNode, index: number) => void;

  // Called by the buttons in the prefab; the entity fills them in.
  onClickCancel(): void {}
  onClickConfirm(): void {}

  setDesNum(count: number): void {
    recoverUseNode(this.desLayout, count, this.desRenderer, copyFirst(this.desLayout));
  }
}

/** A line is as high as its words. */
export function followWords(line: SceneNode, words: Label): void {
  const follow = (): void => void (line.height = words.node.height);
  words.node.off('size-changed');
  words.node.on('size-changed', follow);
  follow();
}
