import { RankTid } from '../../../base/RankTid';
import { SysDefine } from '../../../base/SysDefine';
import type { SceneNode } from '../../../engine';
import { BindSys } from '../../../framework/ecs/Bind';
import { regClassNameSign } from '../../../framework/ecs/classSigns';
import { Entity } from '../../../framework/ecs/Entity';
import { PathDefine } from '../../../framework/loader/PathDefine';
import { GameModel } from '../../../models/GameModel';
import type { Rec } from '../../../net/schema/fields';
import type { PlayerIntro } from '../../player/ModelPlayerInfo';
import { RankBinder } from '../../social/ranking/RankBinder';
import { ArenaRankItem } from './ArenaRankItem';
import type { ArenaRankView } from './ArenaRankView';

const LAST = 19;

/** The first twenty of the arena, and the player's own place. */
@BindSys(SysDefine.ArenaRank)
@regClassNameSign('ArenaRankEntity')
export class ArenaRankEntity extends Entity<ArenaRankView> {
  override prefabPath = PathDefine.uiHead.arena.arenaRank_prefab;

  private binder!: RankBinder<PlayerIntro>;

  override onInit(): void {
    const { list, myRank } = this.view;
    this.binder = new RankBinder<PlayerIntro>()
      .setRankTid(RankTid.R5)
      .setEndIdx(LAST)
      .setList(list)
      .setGenExDataCb((records) =>
        GameModel.inst.MPInfo.loadPlayerIntros(records.map(({ playerId }) => playerId)),
      )
      .setListItemRender((node, _i, record, intro) => draw(node, record, intro))
      .setMyRankNode(myRank.node)
      .setMyRankRender(draw);
  }

  override onEnter(): void {
    void this.binder.refresh();
  }
}

function draw(node: SceneNode, record: Rec<'RankRecord'> | undefined, intro?: PlayerIntro): void {
  const item = node.getComponent(ArenaRankItem)!;
  if (record) item.updateView(record, intro);
  else item.updateEmpty();
}
