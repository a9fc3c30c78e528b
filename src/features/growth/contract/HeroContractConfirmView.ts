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
  /** Parent of the rules; its first child, with the labels "index" and "Label", is copied for each. */
  desLayout!: SceneNode;

  desRenderer?: (line: SceneNode, index: number) => void;

  // Called by the buttons in the prefab; the entity fills them in.
  onClickCancel(): void {}
  onClickConfirm(): void {}

  setDesNum(count: number): void {
    recoverUseNode(this.desLayout, count, this.desRenderer, copyFirst(this.desLayout));
  }
}

/** Keeps a line as high as its text. */
export function followWords(line: SceneNode, words: Label): void {
  const follow = (): void => void (line.height = words.node.height);
  words.node.off('size-changed');
  words.node.on('size-changed', follow);
  follow();
}
