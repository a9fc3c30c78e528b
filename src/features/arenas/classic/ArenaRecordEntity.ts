import { PSC } from '../../../base/PSC';
import { SysDefine } from '../../../base/SysDefine';
import { BindId, BindSys } from '../../../framework/ecs/Bind';
import { regClassNameSign } from '../../../framework/ecs/classSigns';
import { Entity } from '../../../framework/ecs/Entity';
import type { Message } from '../../../framework/ecs/Message';
import { PathDefine } from '../../../framework/loader/PathDefine';
import { GameModel } from '../../../models/GameModel';
import { ArenaRecordItem } from './ArenaRecordItem';
import type { ArenaRecordView } from './ArenaRecordView';

/** The player's last fights in the arena, the newest first. */
@BindSys(SysDefine.ArenaRecord)
@regClassNameSign('ArenaRecordEntity')
export class ArenaRecordEntity extends Entity<ArenaRecordView> {
  override prefabPath = PathDefine.uiHead.arena.arenaRecord_prefab;

  override onInit(): void {
    this.view.list.renderEvent = (node, i) => {
      const record = GameModel.inst.MArena.records[i];
      if (record) node.getComponent(ArenaRecordItem)!.updateView(record);
    };
  }

  override onEnable(): void {
    this.redraw();
  }

  /** Another player has attacked. */
  @BindId(PSC.ArenaInfo)
  protected _recvMsg({ code }: Message): void {
    if (code === 0) this.redraw();
  }

  private redraw(): void {
    const { length } = GameModel.inst.MArena.records;
    this.view.list.numItems = length;
    this.view.empty.active = length === 0;
  }
}
