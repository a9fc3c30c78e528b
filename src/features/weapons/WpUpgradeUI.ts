import { type Button, component, type Label, SceneNode } from '../../engine';
import { EntityView } from '../../framework/ecs/EntityView';
import { PathDefine } from '../../framework/loader/PathDefine';
import type { AssetDefaultComp } from '../../items/AssetDefaultComp';
import { CostItemComp, setCostNodeByAssetCost } from '../../items/CostItemComp';
import { SpriteLoader } from '../../ui/display/SpriteLoader';
import type { StateView } from '../../ui/display/StateView';
import type { UpgradeCost } from './WeaponDefine';
import type { WeaponItemUp } from './widgets/WeaponItemUp';
import type { WeaponNameUI } from './widgets/WeaponNameUI';

declare global {
  interface Components {
    WpUpgradeUI: WpUpgradeUI;
  }
}

const MATERIAL = 1;

interface Sign {
  name: string;
  path: string;
  size: [width: number, height: number];
  at: [x: number, y: number];
}
const { plus_png: plus, red_dot_png: dot } = PathDefine.resourcesHead.common.img;
/** Signs on a missing weapon: a plus, and a red dot if it can be made. */
const ADD: Sign = { name: 'add', path: plus.spriteFrame, size: [50, 39], at: [0, 0] };
const RED: Sign = { name: 'red', path: dot.spriteFrame, size: [35, 40], at: [48, 48] };

@component('WpUpgradeUI')
export class WpUpgradeUI extends EntityView {
  curWeaponUp!: WeaponItemUp;
  nextWeaponUp!: WeaponItemUp;
  /** A `WeaponAttr1` for each attribute. */
  attrsNode!: SceneNode;
  /** The hero that the player must own, and the stars required. */
  conditionComp!: AssetDefaultComp;
  starLb!: Label;
  costsNode!: SceneNode;
  upgradeBt!: Button;
  wpNameUI!: WeaponNameUI;
  /** 1 at the highest grade. */
  stateView!: StateView;
  onUpgrade?: () => void;
  onClickSoonUpgrade?: () => void;

  override onLoad(): void {
    super.onLoad();
    this.upgradeBt.node.on('click', () => this.onUpgrade?.());
  }

  /** Draws the costs; the weapon to use up gets signs if it is missing, or missing but can be made. */
  onRenderCost(costs: readonly UpgradeCost[], lacksMaterial: boolean, canMake: boolean): void {
    const onTap = (i: number) => i === MATERIAL && this.onClickSoonUpgrade?.();
    setCostNodeByAssetCost(this.costsNode, costs, false, onTap, true);
    const item = this.costsNode.children[MATERIAL]?.getComponent(CostItemComp)?.adComp?.node;
    if (!item) return;
    this.sign(item, ADD).active = lacksMaterial;
    this.sign(item, RED).active = canMake;
  }

  /** Returns the sign on an item; creates it at the first call. */
  private sign(item: SceneNode, { name, path, size, at }: Sign): SceneNode {
    const known = item.find(name);
    if (known) return known;
    const sign = new SceneNode(name);
    sign.setSize(...size);
    sign.setPosition(...at);
    item.addChild(sign);
    void sign.addComponent(SpriteLoader).url(this, path);
    return sign;
  }
}
