import { Button, component, type Label, type List, Prefab, type SceneNode } from '../../engine';
import { recoverUseNode } from '../../framework/common/reuse';
import { EntityView } from '../../framework/ecs/EntityView';
import { LoadMgr } from '../../framework/loader/LoadMgr';
import { PathDefine } from '../../framework/loader/PathDefine';
import type { AssetInfo } from '../../framework/hub/AssetInfo';
import { EmbattleItem } from '../lineup/EmbattleItem';
import type { CampOutUI } from './CampOutUI';
import { MOST_HEROES } from './rules/trials';

declare global {
  interface Components {
    CampSendUI: CampSendUI;
  }
}

/** Width and height of a hero place. */
const SIZE = [122, 155] as const;

@component('CampSendUI')
export class CampSendUI extends EntityView {
  c50!: CampOutUI;
  c100!: CampOutUI;
  /** Number of running trials. */
  lbTeamDec!: Label;
  lbCondition!: Label;
  loStars!: SceneNode;
  lbAllStar!: Label;
  loEmBattle!: SceneNode;
  lsHeros!: List;
  btOne!: Button;
  btStart!: Button;
  lbName!: Label;
  lbBtn!: Label;
  lbTime!: Label;
  onTapPlace: (index: number) => void = () => {};

  showTeam(cards: readonly (AssetInfo | null)[]): void {
    const draw = (node: SceneNode, i: number): void =>
      void node.getComponent(EmbattleItem)!.updateNum(i).updateAssetItem(cards[i]);
    recoverUseNode(this.loEmBattle, MOST_HEROES, draw, (i) => this.makePlace(i));
  }

  private makePlace(index: number): SceneNode {
    const { embattleItem_prefab } = PathDefine.uiHead.tysys.embattleitem;
    const place = LoadMgr.inst.get(embattleItem_prefab, Prefab)!.instantiate();
    place.setSize(...SIZE);
    place.addComponent(Button);
    place.on('click', () => this.onTapPlace(index), this);
    this.loEmBattle.addChild(place);
    return place;
  }
}
