import { Layout, LayoutType, Prefab, ResizeMode, type SceneNode, Widget } from '../../engine';
import { Utils } from '../../framework/common/Utils';
import { setLabel } from '../../framework/common/setLabel';
import { regClassNameSign } from '../../framework/ecs/classSigns';
import { Entity } from '../../framework/ecs/Entity';
import type { EntityView } from '../../framework/ecs/EntityView';
import { Global } from '../../framework/hub/Global';
import { LoadMgr } from '../../framework/loader/LoadMgr';
import { PathDefine } from '../../framework/loader/PathDefine';
import { AssetComp13 } from '../../items/AssetComp13';
import { AssetDefaultComp } from '../../items/AssetDefaultComp';
import { getAssetClickTipFunc, renderAsset } from '../../items/AssetHelper';
import type { AssetInfo } from '../../framework/hub/AssetInfo';
import { GameModel } from '../../models/GameModel';
import { TaskHelper } from './TaskHelper';

const PREFAB = PathDefine.uiHead.achieve.chickfood_prefab;
const SPACING = 40;
/** Negative, so that the frame is larger than the chosen food. */
const MARGIN = -16;

export interface ChickFood {
  /** The least and the most joy that the food brings. */
  joy: readonly [number, number];
  /** The food, with the number that the player owns. */
  ad: AssetInfo;
  id: number;
  need: number;
}

/** The row of foods for the chick. */
@regClassNameSign('ChickTool')
export class ChickTool extends Entity<EntityView, readonly ChickFood[]> {
  override isOcclusion = false;
  private _data: readonly ChickFood[] = [];
  private _choiceIdx = 0;

  override customNode(): SceneNode {
    return Utils.getUINode('ChickTool');
  }

  override onLoadBefore(): void {
    this.addResInfo(PREFAB, Prefab);
  }

  /** The food that the feed button uses. */
  get chosen(): ChickFood | undefined {
    return this._data[this._choiceIdx];
  }

  override onInit(): void {
    const layout = this.node.addComponent(Layout);
    Object.assign(layout, {
      type: LayoutType.HORIZONTAL,
      resizeMode: ResizeMode.CONTAINER,
      spacingX: SPACING,
    });
    this.param.forEach(({ joy: [least, most] }, i) => {
      const node = LoadMgr.inst.get(PREFAB, Prefab)!.instantiate();
      this.node.addChild(node);
      setLabel(node, 'num', `(${least}-${most})`);
      const frame = itemOf(node).registComp(AssetComp13);
      const widget = frame && (frame.node.getComponent(Widget) ?? frame.node.addComponent(Widget));
      if (widget) Object.assign(widget, { top: MARGIN, bottom: MARGIN, left: MARGIN, right: MARGIN });
      node.on('click', () => this.tap(i));
    });
    const owned = this.param.findLastIndex(({ ad, need }) => ad.num >= need);
    this._choiceIdx = Math.max(owned, 0);
    this.update(this.param);
  }

  update(foods: readonly ChickFood[]): void {
    this._data = foods;
    const isFull = GameModel.inst.MTask.chickJoy >= TaskHelper.getMaxChickJoy();
    this.node.children.forEach((node, i) => {
      const food = foods[i];
      if (!food) return;
      const isEnough = food.ad.num >= food.need;
      renderAsset(itemOf(node), food.ad);
      node.find('redPoint')!.active = !isFull && isEnough;
      Global.showInColour(node, isEnough);
    });
    this.showChosen();
  }

  private showChosen(): void {
    this.node.children.forEach((node, i) => {
      const frame = itemOf(node).getComp(AssetComp13)?.node;
      if (!frame) return;
      frame.active = i === this._choiceIdx;
      Global.showInColour(frame, true);
    });
  }

  private tap(i: number): void {
    if (i === this._choiceIdx) return getAssetClickTipFunc(this._data[i]?.ad)?.();
    this._choiceIdx = i;
    this.showChosen();
  }
}

const itemOf = (node: SceneNode): AssetDefaultComp => node.find('assetItem')!.getComponent(AssetDefaultComp)!;
