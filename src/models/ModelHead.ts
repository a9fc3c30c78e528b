import { BindId, BindIdArray } from '../framework/ecs/Bind';
import { regClassNameSign } from '../framework/ecs/classSigns';
import type { Message } from '../framework/ecs/Message';
import { GameMgr, type Reply } from '../framework/hub/GameMgr';
import { IncreSync } from '../base/IncreSync';
import { PSC } from '../base/PSC';
import type { Rec, Resp } from '../net/schema/fields';
import { isNew, ownedUntil, showRed } from './looks';
import { SyncModel } from './sync/SyncModel';

/** The pictures that the player may show of himself. */
@regClassNameSign('ModelHead')
export class ModelHead extends SyncModel<Rec<'HeadRecord'>> {
  readonly increSync = IncreSync.Head;
  protected readonly numberFields = ['headId', 'red', 'tsp', 'v'] as const;
  /** The one that is worn. */
  headId = 1;

  override deleteData(headId: number | string): void {
    super.deleteData(headId);
    showRed('head{0}', headId, false);
  }

  /** The player has looked at a new head. */
  sendClickRed(headId: number): void {
    if (this.records[headId]?.red === 1) void GameMgr.inst.sendMsgToServer(PSC.HeadClick, { headId });
  }

  clearAllClickReds(): void {
    for (const { headId } of Object.values(this.records)) this.sendClickRed(headId);
  }

  /** -1 without the head, 0 for ever, else until when in seconds. */
  isHas(headId: number): number {
    return ownedUntil(this.records[headId]);
  }

  @BindId(PSC.PlayerOnline)
  onRecvPlayerOnline({ code, sMsg }: Reply<PSC.PlayerOnline>): void {
    if (code === 0 && sMsg?.intro) this.headId = sMsg.intro.headId;
  }

  @BindId(PSC.ReHead)
  onRecvRehead({ code, sMsg }: Reply<PSC.ReHead>): void {
    if (code === 0 && sMsg) this.headId = sMsg.headId;
  }

  @BindIdArray([PSC.IncrHead, PSC.HeadPush])
  onRecvHeadPush({ code, sMsg }: Message<Resp<'HeadPush'> | null>): void {
    if (code === 0) for (const head of sMsg?.heads ?? []) this.put(head.headId, head);
  }

  @BindId(PSC.HeadClick)
  onRecvHeadClick({ code, sMsg }: Reply<PSC.HeadClick>): void {
    if (code === 0 && sMsg?.head) this.store(sMsg.head.headId, sMsg.head, sMsg.head.red === 1);
  }

  protected override put(headId: number | string, head: Rec<'HeadRecord'>): void {
    this.store(headId, head, isNew(head));
  }

  private store(headId: number | string, head: Rec<'HeadRecord'>, isRed: boolean): void {
    super.put(headId, head);
    showRed('head{0}', headId, isRed);
  }
}
