import { component, type Label, type Point, type SceneNode } from '../engine';
import { clamp } from '../framework/common/values';
import { EntityView } from '../framework/ecs/EntityView';
import { genAssetInfo } from './AssetHelper';
import type { AssetInfo } from '../framework/hub/AssetInfo';
import type { AssetTipHeadComp } from './AssetTipHeadComp';

declare global {
  interface Components {
    AssetTipsComp: AssetTipsComp;
  }
}

/** The distance from the finger to the tip of the arrow, so that the tapped item stays visible. */
const AWAY = 56;
/** The distance from the tip of the arrow to the panel. */
const ARROW = 26;
const MARGIN = 16;

@component('AssetTipsComp')
export class AssetTipsComp extends EntityView {
  assetNode!: AssetTipHeadComp;
  contentDec!: Label;
  /** The parent of panel and arrow; its origin is the tip of the arrow. */
  bubble!: SceneNode;
  plate!: SceneNode;
  arrow!: SceneNode;

  /** Moves the bubble to the tapped place, above or below it, wherever there is more room. */
  pointAt(world: Point): void {
    const { bubble, plate, arrow } = this;
    bubble.worldPosition = world;
    const side = bubble.y < 0 ? 1 : -1;
    bubble.y += side * AWAY;
    plate.anchorY = side > 0 ? 0 : 1;
    const room = (this.node.width - plate.width) / 2 - MARGIN;
    plate.position = { x: clamp(-room, room, bubble.x) - bubble.x, y: side * ARROW };
    arrow.active = true;
    arrow.y = (side * ARROW) / 2;
    arrow.angle = side > 0 ? 180 : 0;
  }

  updateDec(text: string): void {
    this.contentDec.text = text;
  }

  /** Takes a second description, for which the tip has no place yet. */
  updateDecEx(_text?: string): void {}

  updateAssetNodeByAssetType(asset: readonly number[]): void {
    this.updateAssetNodeByResInfo(genAssetInfo(...asset));
  }

  updateAssetNodeByResInfo(info: AssetInfo): void {
    this.assetNode.onRender(info);
  }
}
