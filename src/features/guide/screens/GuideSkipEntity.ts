import { Button, type SceneNode, scenes } from '../../../engine';
import { regClassNameSign } from '../../../framework/ecs/classSigns';
import { Entity } from '../../../framework/ecs/Entity';
import { PathDefine } from '../../../framework/loader/PathDefine';
import type { GuideSkipView } from './GuideSkipView';

interface SkipParam {
  btnCb: () => void;
  /** What the player should tap: the button never lies over it, and over no other button if there is room. */
  target: SceneNode | null;
}

/** The button that skips a chain; the step that opened it also closes it. */
@regClassNameSign('GuideSkipEntity')
export class GuideSkipEntity extends Entity<GuideSkipView, SkipParam> {
  override prefabPath = PathDefine.uiHead.guide.guideSkip_prefab;
  override isUnique = false;
  override isOcclusion = false;

  override onInit(): void {
    const { btnCb, target } = this.param;
    const { button } = this.view;
    this.view.clickSkipBtn = () => btnCb();
    const sides = [button.x, -button.x];
    const others = (scenes.running?.findComponents(Button) ?? [])
      .map(({ node }) => node)
      .filter((node) => node !== button && node.activeInHierarchy);
    const isFreeOf = (nodes: readonly SceneNode[]) => (x: number) => {
      button.x = x;
      return !nodes.some(({ worldBounds }) => worldBounds.overlaps(button.worldBounds));
    };
    button.x = sides.find(isFreeOf(others)) ?? sides.find(isFreeOf(target ? [target] : [])) ?? sides[0]!;
  }
}
