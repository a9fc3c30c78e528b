import type { RankTid } from '../../base/RankTid';
import { SysDefine } from '../../base/SysDefine';
import { Newest } from '../../framework/common/Newest';
import { BindSys } from '../../framework/ecs/Bind';
import { regClassNameSign } from '../../framework/ecs/classSigns';
import { Entity } from '../../framework/ecs/Entity';
import { PathDefine } from '../../framework/loader/PathDefine';
import { GameModel } from '../../models/GameModel';
import { contestTextsOf } from './contestKinds';
import { ContestRows } from './ContestRows';
import { updateRankItem } from './updateRankItem';
import type { OpenSerActRankUI } from './OpenSerActRankUI';

const LEAST = 5;

/** All who stand in a contest. */
@BindSys(SysDefine.OpenSerActRank)
@regClassNameSign('OpenSerActRankEntity')
export class OpenSerActRankEntity extends Entity<OpenSerActRankUI, [rankId: RankTid, aid: number]> {
  override prefabPath = PathDefine.uiHead.activity.openSerAct.oSRankDialog_prefab;
  override isOcclusion = false;
  private readonly own = new Newest(this);

  override onInit(): void {
    const { view } = this;
    const [rankId, aid] = this.param;
    void this.loadOwn();
    const title = contestTextsOf(rankId)?.[0];
    if (title) view.title.languageID = title;
    view.rankDesLb.text = GameModel.inst.MRank.getRankDesTitle(rankId);
    const show = (): void => void (view.list.numItems = rows.rankDatas.length);
    const rows = new ContestRows(rankId, aid, LEAST, this, show);
    view.list.renderEvent = (node, i) => {
      updateRankItem(this, node, rows.rankDatas[i]!, rankId);
      rows.drawn(i);
    };
    void rows.reload();
    show();
  }

  private async loadOwn(): Promise<void> {
    const isNewest = this.own.begin();
    const [rankId, aid] = this.param;
    const { MRank, MPInfo, MRole } = GameModel.inst;
    const RankPlayer = await MRank.getRankPly(rankId, aid);
    const playerIntro = await MPInfo.getPlayerIntro(MRole.playerId);
    if (RankPlayer && isNewest())
      updateRankItem(this, this.view.myRankItem, { RankPlayer, playerIntro }, rankId, true);
  }
}
