import { RankTid } from '../../base/RankTid';
import type { SceneNode } from '../../engine';
import { regClassNameSign } from '../../framework/ecs/classSigns';
import { PathDefine } from '../../framework/loader/PathDefine';
import { GameModel } from '../../models/GameModel';
import { CommonRankView } from '../../ui/composite/CommonRankView';
import { EntityLoader } from '../../ui/composite/EntityLoader';
import { UtilUI } from '../../ui/composite/UtilUI';
import { drawGuild } from './drawGuild';
import { figureOf } from './figureOf';
import { RowFills } from './RowFills';
import type { TaoRecordTabContentRankEntityView } from './TaoRecordTabContentRankEntityView';

/** Guilds ranked by the value of their crystals. */
@regClassNameSign('TaoRecordTabContentRankEntity')
export class TaoRecordTabContentRankEntity extends EntityLoader<TaoRecordTabContentRankEntityView, number> {
  override prefabPath = PathDefine.uiHead.s_taoFight.entity_TaoRecordTabContentRank_prefab;
  override isOcclusion = false;
  private readonly ranking = new CommonRankView();
  private readonly fills = new RowFills(this);

  override initView(): void {
    const { v_list_list_: list, v_node_item_: own } = this.view;
    this.ranking.maxShowCount = 0;
    this.ranking.nothing = this.view.nothing;
    this.ranking.setInitDatas(list, own, (...row) => void this.draw(...row), this);
    this.ranking.setRankType(RankTid.R38);
  }

  private async draw(
    node: SceneNode,
    isSelf: boolean,
    rank: number,
    value: number,
    key: number,
  ): Promise<void> {
    const isNewest = this.fills.begin(node);
    const row = this.getCompLoader(node);
    row.setRank('rank', rank, isSelf);
    row.setLabel('node/lbl', value);
    row.setVisible('name_p', false);
    const armyId = isSelf ? (GameModel.inst.MArmy.getArmyId() ?? 0) : key;
    const guild = await UtilUI.getArmyIntro(armyId, this);
    if (!guild || !isNewest()) return;
    row.setLabel('server', guild.snAddr ?? '');
    row.setVisible('name_p', true);
    drawGuild(row, 'name_p', guild, this);
    const { parm } = await figureOf(RankTid.R38, armyId);
    if (isNewest()) row.setLabel('Node/lbl', parm);
  }
}
