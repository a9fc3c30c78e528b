import { RankTid } from '../../base/RankTid';
import { SysDefine } from '../../base/SysDefine';
import type { SceneNode } from '../../engine';
import { Strings } from '../../framework/common/Strings';
import { TextLanguage } from '../../framework/common/TextLanguage';
import { BindSys } from '../../framework/ecs/Bind';
import { regClassNameSign } from '../../framework/ecs/classSigns';
import { PathDefine } from '../../framework/loader/PathDefine';
import { closesWithGuild } from '../guild/closesWithGuild';
import { CommonRankView } from '../../ui/composite/CommonRankView';
import { EntityLoader } from '../../ui/composite/EntityLoader';
import { UtilUI } from '../../ui/composite/UtilUI';
import type { TaoDaimondRankEntityView } from './TaoDaimondRankEntityView';

const WHO = 'c_view_avatar_name';
const TITLES = [Strings.s3100137, Strings.s2430014, Strings.s3020046];

/** The members of the player's guild, ranked by the yield of their crystals. */
@BindSys(SysDefine.TaoDaimondRankEntityView)
@closesWithGuild
@regClassNameSign('TaoDaimondRankEntity')
export class TaoDaimondRankEntity extends EntityLoader<TaoDaimondRankEntityView> {
  override prefabPath = PathDefine.uiHead.s_taoFight.entity_TaoDaimondRank_prefab;
  private readonly ranking = new CommonRankView();

  override initView(): void {
    const {
      v_list_list_: list,
      v_node_item_: own,
      v_node_tmp_: template,
      v_node_titles_: titles,
    } = this.view;
    UtilUI.updateTitle(
      TITLES.map((title) => TextLanguage.getText(title)),
      titles,
    );
    template.active = false;
    this.ranking.setInitDatas(list, own, (...row) => this.draw(...row), this);
    this.ranking.setRankType(RankTid.R41);
  }

  private draw(node: SceneNode, isSelf: boolean, rank: number, value: number, playerId: number): void {
    const row = this.getCompLoader(node);
    const isThere = playerId > 0;
    row.setRank('rank', rank, isSelf);
    void row.setPlayerHead(`${WHO}/avatarComp`, playerId, `${WHO}/name`, this);
    row.setLabel('node/lbl', value);
    row.setVisible('node', isThere);
    row.setVisible(`${WHO}/avatarComp`, isThere);
    row.setVisible(`${WHO}/fx_di_04`, !isThere);
  }
}
