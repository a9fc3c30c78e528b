import { type ClipPlayer, component, type SceneNode } from '../../engine';
import { StarHelper } from '../../framework/common/StarHelper';
import { StarType } from '../../framework/common/StarDefine';
import { EntityView } from '../../framework/ecs/EntityView';
import { ItemQuality } from '../../framework/hub/GameDefine';
import { AssetDefaultComp } from '../../items/AssetDefaultComp';
import {
  AssetHelp,
  genCardAssetInfoByAssetItem,
  onClickTipAsset,
  renderAsset,
} from '../../items/AssetHelper';
import type { Rec } from '../../net/schema/fields';
import type { StateView } from '../../ui/display/StateView';

declare global {
  interface Components {
    UIRecruitHeroItem: UIRecruitHeroItem;
  }
}

const SPLENDID = 5;

/** A card of a blessing's result, which turns when its animation plays. */
@component('UIRecruitHeroItem')
export class UIRecruitHeroItem extends EntityView {
  /** Milliseconds until the next card. */
  timeOut = 200;
  /** 0 below five stars, 1 from five stars on, 2 if the quality is higher as well. */
  stateView!: StateView;
  itemNode!: SceneNode;
  anim!: ClipPlayer;

  showReward(reward: Rec<'AssetItem'>): void {
    const info = genCardAssetInfoByAssetItem(reward);
    const item = AssetHelp.createItem();
    item.setSize(this.itemNode.width, this.itemNode.height);
    item.setPosition(0, 0);
    this.itemNode.addChild(item);
    const comp = item.getComponent(AssetDefaultComp)!;
    renderAsset(comp, info);
    onClickTipAsset(comp, info);
    const [, stars] = StarHelper.inst.getStarInfo(StarType.Hero, info.star ?? 0);
    this.stateView.CurState = stars < SPLENDID ? 0 : info.quality <= ItemQuality.Green ? 1 : 2;
  }
}
