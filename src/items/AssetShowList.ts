import { component, List, Prefab, type SceneNode } from '../engine';
import { BaseComponent } from '../framework/ecs/BaseComponent';
import { PathDefine } from '../framework/loader/PathDefine';
import { managers } from '../framework/managers';
import { AssetDefaultComp } from './AssetDefaultComp';
import type { AssetInfo } from './AssetInfo';
import { onClickTipAsset } from './assetTips';
import { renderAsset } from './AssetRender';

declare global {
  interface Components {
    AssetShowList: AssetShowList;
  }
}

/** Shows items in the list on its node, each with its tip. The prefab `assetItem` must be loaded. */
@component('AssetShowList')
export class AssetShowList extends BaseComponent {
  setListNum(infos: readonly AssetInfo[] | null | undefined): void {
    if (!infos?.length) return;
    const list = this.node.getComponent(List)!;
    list.tmpGenFunc = makeItem;
    list.renderEvent = (row, i) => {
      const item = row.getComponent(AssetDefaultComp)!;
      renderAsset(item, infos[i]!);
      onClickTipAsset(item, infos[i]!);
    };
    list.clear();
    list.numItems = infos.length;
  }
}

const makeItem = (): SceneNode => managers.LoadMgr.inst.get(PathDefine.assetItem, Prefab)!.instantiate();
