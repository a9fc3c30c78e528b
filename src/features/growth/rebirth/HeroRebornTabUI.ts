import { component, type Label, type SceneNode } from '../../../engine';
import type { AssetDefaultComp } from '../../../items/AssetDefaultComp';
import { renderAsset } from '../../../items/AssetHelper';
import type { AssetInfo } from '../../../framework/hub/AssetInfo';
import type { SpriteLoader } from '../../../ui/display/SpriteLoader';
import { StateView } from '../../../ui/display/StateView';
import { OneHeroTabUI } from './OneHeroTabUI';

declare global {
  interface Components {
    HeroRebornTabUI: HeroRebornTabUI;
  }
}

/** The `StateView` on its root is 1 while the player has to wait, else 0. */
@component('HeroRebornTabUI')
export class HeroRebornTabUI extends OneHeroTabUI {
  /** The chosen hero; a tap on it clears the choice. */
  targetNode!: AssetDefaultComp;
  /** 1 with a chosen hero, else 0. */
  upStateView!: StateView;
  /** Time left to wait, and the two prices for skipping it. */
  cdLb!: Label;
  cost1Sp!: SpriteLoader;
  cost1Lb!: Label;
  cost2Sp!: SpriteLoader;
  cost2Lb!: Label;
  tipNode!: SceneNode;
  clickReborn: () => void = () => {};
  /** Called with "0" or "1", the index of the price. */
  clickCost: (event: unknown, index: string) => void = () => {};

  override onLoad(): void {
    this.targetNode.node.on('click', () => this.targetSelecter());
  }

  setTarget(info: AssetInfo | null): void {
    this.targetNode.node.active = info !== null;
    if (info) renderAsset(this.targetNode, info);
    this.upStateView.CurState = info ? 1 : 0;
  }

  setIsCD(flag: boolean): void {
    this.node.getComponent(StateView)!.CurState = flag ? 1 : 0;
  }

  setCD(text: string): void {
    this.cdLb.text = text;
  }

  setCost1(icon: string): void {
    void this.cost1Sp.url(this, icon);
  }

  setCost2(icon: string): void {
    void this.cost2Sp.url(this, icon);
  }

  setCost1Num(amount: number): void {
    this.cost1Lb.text = String(amount);
  }

  setCost2Num(amount: number): void {
    this.cost2Lb.text = String(amount);
  }

  setTipShow(flag: boolean): void {
    this.tipNode.active = flag;
  }
}
