import { RankTid } from '../../base/RankTid';
import type { SceneNode } from '../../engine';
import { Strings } from '../../framework/common/Strings';
import { TextLanguage } from '../../framework/common/TextLanguage';
import { regClassNameSign } from '../../framework/ecs/classSigns';
import { PathDefine } from '../../framework/loader/PathDefine';
import { CommonRankView } from '../../ui/composite/CommonRankView';
import { EntityLoader } from '../../ui/composite/EntityLoader';
import { UtilUI } from '../../ui/composite/UtilUI';
import { drawGuild } from './drawGuild';
import { figureOf } from './figureOf';
import { RowFills } from './RowFills';
import type { TaoRecordTabContentResEntityView } from './TaoRecordTabContentResEntityView';

const { getText } = TextLanguage;
/** Parameter of the tab that ranks victories. */
const VICTORIES = 1;

/** Players ranked by their victories, or by the time that they have held crystals. */
@regClassNameSign('TaoRecordTabContentResEntity')
export class TaoRecordTabContentResEntity extends EntityLoader<TaoRecordTabContentResEntityView, number> {
  override prefabPath = PathDefine.uiHead.s_taoFight.entity_TaoRecordTabContentRes_prefab;
  override isOcclusion = false;
  private readonly ranking = new CommonRankView();
  private readonly fills = new RowFills(this);
  private shown: number | undefined;

  override initView(): void {
    const { v_list_list_: list, v_node_item_: own } = this.view;
    this.ranking.maxShowCount = 0;
    this.ranking.nothing = this.view.nothing;
    this.ranking.setInitDatas(list, own, (...row) => void this.draw(...row), this);
    this.load();
  }

  override onEnable(): void {
    // At the first call `initView` has not loaded the list yet and will do so.
    if (this.shown !== undefined) this.load();
  }

  private get rankTid(): RankTid {
    return this.param === VICTORIES ? RankTid.R39 : RankTid.R40;
  }

  private load(): void {
    if (this.shown === this.param) return;
    this.shown = this.param;
    const title = this.param === VICTORIES ? Strings.s3020048 : Strings.s2470068;
    this.view.v_lbl_three_.text = getText(title);
    this.ranking.setRankType(this.rankTid);
  }

  private async draw(
    node: SceneNode,
    isSelf: boolean,
    rank: number,
    value: number,
    playerId: number,
  ): Promise<void> {
    const isNewest = this.fills.begin(node);
    const { rankTid } = this;
    const row = this.getCompLoader(node);
    const isVictories = rankTid === RankTid.R39;
    row.setRank('rank', rank, isSelf);
    row.setLabel('lbl1', isVictories ? getText(Strings.s2470040) + value : getText(Strings.s2470056, value));
    row.setLabel('lbl2', '');
    row.setVisible('name_p', false);
    await row.setPlayerHead('avatarComp', playerId, 'name', this);
    if (!isNewest()) return;
    const guild = UtilUI.getLocalArmyInfo(UtilUI.getLocalPlayerInfo(playerId)?.armyId ?? 0);
    row.setVisible('name_p', guild !== undefined);
    if (guild) drawGuild(row, 'name_p', guild, this);
    const { parm } = await figureOf(rankTid, playerId);
    if (!isNewest()) return;
    row.setLabel(
      'lbl2',
      isVictories ? `${getText(Strings.s2470041)}${parm / 100}%` : getText(Strings.s2470071) + parm,
    );
  }
}
