import { RankTid } from '../../../base/RankTid';
import { SysDefine } from '../../../base/SysDefine';
import type { SceneNode } from '../../../engine';
import { BindSys } from '../../../framework/ecs/Bind';
import { regClassNameSign } from '../../../framework/ecs/classSigns';
import { PathDefine } from '../../../framework/loader/PathDefine';
import { CommonRankView } from '../../../ui/composite/CommonRankView';
import { EntityLoader } from '../../../ui/composite/EntityLoader';
import type { CelebrityRankEntityView } from './CelebrityRankEntityView';

const HEAD = 'c_view_avatar_name';

/** The ranking of the most honoured players. */
@BindSys(SysDefine.CelebrityRankEntityView)
@regClassNameSign('CelebrityRankEntity')
export class CelebrityRankEntity extends EntityLoader<CelebrityRankEntityView> {
  override prefabPath = PathDefine.uiHead.s_celebrity.entity_CelebrityRank_prefab;
  private readonly ranking = new CommonRankView();

  override initView(): void {
    const { v_list_list_: list, v_node_item_: own } = this.view;
    this.ranking.setInitDatas(list, own, (...row) => this.draw(...row), this);
    this.ranking.setRankType(RankTid.R43);
  }

  private draw(node: SceneNode, isSelf: boolean, rank: number, value: number, playerId: number): void {
    const row = this.getCompLoader(node);
    const isThere = playerId > 0;
    row.setRank('rank', rank, isSelf);
    void row.setPlayerHead(`${HEAD}/avatarComp`, playerId, `${HEAD}/name`, this);
    row.setLabel('lbl2', value);
    row.setVisible('lbl2', isThere);
    row.setVisible(`${HEAD}/avatarComp`, isThere);
    row.setVisible(`${HEAD}/fx_di_04`, !isThere);
  }
}
