import { PSC } from '../../base/PSC';
import { Layout, LayoutType, Prefab, ResizeMode, type SceneNode, Sprite } from '../../engine';
import { formats } from '../../framework/common/format';
import { Utils } from '../../framework/common/Utils';
import { regClassNameSign } from '../../framework/ecs/classSigns';
import { Entity } from '../../framework/ecs/Entity';
import type { EntityView } from '../../framework/ecs/EntityView';
import { GameMgr } from '../../framework/hub/GameMgr';
import { LoadMgr } from '../../framework/loader/LoadMgr';
import { PathDefine } from '../../framework/loader/PathDefine';
import { genAssetInfo, getAssetClickTipFunc } from '../../items/AssetHelper';
import { ST } from './TaskDefine';
import { TaskHelper } from './TaskHelper';

const PREFAB = PathDefine.uiHead.achieve.chickbox_prefab;
const EGG = 'assets/abdesigns/ui/icon/item/zd_egg_%s/spriteFrame';
/** Negative, because the eggs overlap. */
const SPACING = -18;

/** An egg with a reward, which the chick's joy opens. */
export interface ChickEgg {
  /** Joy at which the egg opens. */
  pg: number;
  st: ST;
  id: number;
  egg: number;
}

export interface ChickEggs {
  eggs: readonly ChickEgg[];
  width: number;
  height: number;
}

/** The row of eggs above the bar of joy. */
@regClassNameSign('ChickBox')
export class ChickBox extends Entity<EntityView, ChickEggs> {
  override isOcclusion = false;
  private _boxDatas: readonly ChickEgg[] = [];

  override customNode(): SceneNode {
    return Utils.getUINode('ChickBox');
  }

  override onLoadBefore(): void {
    this.addResInfo(PREFAB, Prefab);
  }

  override onInit(): void {
    const { eggs, width, height } = this.param;
    this.node.setSize(width, height);
    const layout = this.node.addComponent(Layout);
    Object.assign(layout, {
      type: LayoutType.HORIZONTAL,
      resizeMode: ResizeMode.CONTAINER,
      spacingX: SPACING,
    });
    for (const { id, egg } of eggs) {
      const node = LoadMgr.inst.get(PREFAB, Prefab)!.instantiate();
      this.node.addChild(node);
      const button = node.find('egg')!;
      void button.getComponent(Sprite)!.url(this, formats(EGG, egg));
      button.on('click', () => this.tap(id));
    }
    this.update(eggs);
  }

  update(eggs: readonly ChickEgg[]): void {
    this._boxDatas = eggs;
    this.node.children.forEach((node, i) => {
      const st = eggs[i]?.st;
      for (const name of ['cmRed', 'redPoint']) node.find(name)!.active = st === ST.canget;
      node.find('gou')!.active = st === ST.hasget;
    });
  }

  private tap(id: number): void {
    const egg = this._boxDatas.find((other) => other.id === id);
    if (egg?.st === ST.canget) void GameMgr.inst.sendMsgToServer(PSC.chickPgs, { id });
    if (egg?.st !== ST.ing) return;
    const reward = TaskHelper.getChickRaw().find((row) => row.id === id)?.reward[0];
    if (reward) getAssetClickTipFunc(genAssetInfo(...reward))?.();
  }
}
