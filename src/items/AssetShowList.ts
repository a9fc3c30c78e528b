import { ASSET } from '../base/ASSET';
import { Button, component, List, type SceneNode, SelectMode } from '../engine';
import { BaseComponent } from '../framework/ecs/BaseComponent';
import { SelectedType } from '../launcher/widgets/RowOf';
import { ListItem } from '../ui/controls/ListItem';
import { AssetClickTip } from './AssetClickTip';
import { AssetComp6 } from './AssetComp6';
import { AssetDefaultComp } from './AssetDefaultComp';
import { AssetHelp, getAssetClickTipFunc, renderAsset } from './AssetHelper';
import type { AssetInfo } from '../framework/hub/AssetInfo';

declare global {
  interface Components {
    AssetShowList: AssetShowList;
  }
}

/** The screen on which the list is. */
export enum StayShow {
  default = 0,
  reward = 1,
  win = 2,
  handup = 3,
}

/** How a chosen item is marked. */
export enum SelectedStyle {
  def = 0,
  hero = 1,
  grey = 2,
  alpha = 3,
  yellow = 4,
  /** The player already has the item. */
  taken = 5,
}

/** Shows rewards in the list on its node; a tap on one opens its explanation. */
@component('AssetShowList')
export class AssetShowList extends BaseComponent {
  scaleItem = 1;
  stay = StayShow.default;
  selectedMode = SelectedType.NONE;
  selectedStyle = SelectedStyle.def;
  /** Called first on a tap; if it returns true, nothing else happens. */
  assetClick?: (info: AssetInfo) => boolean;

  private infos: readonly AssetInfo[] = [];
  private selected: readonly number[] = [];

  /** Shows these items. An empty list changes nothing. */
  setListNum(infos: readonly AssetInfo[] | null | undefined, selected: readonly number[] = []): void {
    if (!infos?.length) return;
    this.infos = infos;
    this.selected = selected;
    const list = this.node.getComponent(List)!;
    list.selectedMode = SelectMode.SINGLE;
    list.tmpGenFunc = () => this.makeItem();
    list.renderEvent = (row, i) => this.draw(row, i);
    list.selectedEvent = (_row, i) => this.tap(i);
    list.clear();
    list.numItems = infos.length;
  }

  private makeItem(): SceneNode {
    const { node } = AssetHelp.createDefault();
    node.addComponent(Button);
    node.addComponent(ListItem).selectedMode = SelectedType.TOGGLE;
    node.setScale(this.scaleItem);
    return node;
  }

  private draw(row: SceneNode, i: number): void {
    const info = this.infos[i];
    if (!info) return;
    renderAsset(row, info);
    if (this.selectedMode === SelectedType.NONE) return;
    const item = row.getComponent(AssetDefaultComp)!;
    const mark = item.getComp(AssetComp6) ?? item.registComp(AssetComp6);
    if (!mark) return;
    mark.node.active = this.selected.includes(i);
    mark.setState(this.selectedStyle);
  }

  private tap(i: number): void {
    const info = this.infos[i];
    if (!info || this.assetClick?.(info)) return;
    const isReward = this.stay !== StayShow.default;
    if (isReward && info.proId === ASSET.stone) AssetClickTip.Stone.onClickTip(info, true);
    else getAssetClickTipFunc(info)?.();
  }
}
