import { BindId } from '../framework/ecs/Bind';
import { regClassNameSign } from '../framework/ecs/classSigns';
import { GameMgr } from '../framework/hub/GameMgr';
import type { Reply } from '../framework/hub/GameMgr';
import { MainMgr } from '../launcher/login/MainMgr';
import { IncreSync } from '../base/IncreSync';
import { PSC } from '../base/PSC';
import { Ref } from '../base/Ref';
import type { MLineChapterRow } from '../base/tables';
import { RefDataMgr } from '../config/RefDataMgr';
import { LaterSyncModel, syncs } from '../models/sync/LaterSyncModel';
import { ask } from '../models/ask';

@regClassNameSign('ModelMLine')
@syncs(IncreSync.Egg, PSC.IncrEgg, 'eggs', (egg) => egg.id)
export class ModelMLine extends LaterSyncModel {
  private lowPassId = 0;

  /** Takes the player's progress from the login. */
  onRecvPlayerCLR(): void {
    this.lowPassId = MainMgr.getInstance().loginData.mlineId;
  }

  /** The highest pass that the player has won, 0 at the start. */
  getLowPassedId(): number {
    return this.lowPassId;
  }

  /** The chapter of the pass to fight next. */
  getChapterId(): number {
    return Math.floor(this.getNextPassId(Math.floor(this.lowPassId / 100)) / 100) || 1;
  }

  /** The pass to fight next, from a chapter on; after the last one of the game that one again. */
  getNextPassId(chapter: number): number {
    const first = chapter || 1;
    const passes = this.getChapterInfoById(first)?.mission_array;
    if (!passes) return this.getChapterInfoById(first - 1)?.mission_array.at(-1) ?? first * 100 + 1;
    return passes.find((passId) => passId > this.lowPassId) ?? this.getNextPassId(first + 1);
  }

  getChapterInfoById(chapter: number): MLineChapterRow | undefined {
    return RefDataMgr.inst.getRefDic(Ref.MLineChapter)?.get(chapter);
  }

  getPassIdTitle(passId: number): string {
    return passId ? `${Math.floor(passId / 100)}-${passId % 100}` : '0';
  }

  /** Seconds of idle time to claim. */
  getHandUpTotalTime(): number {
    return 0;
  }

  sendMLineInfo() {
    return ask(PSC.MLineInfo);
  }

  /** A pass has been won. */
  @BindId(PSC.MLineBat)
  protected onRecvMLineBat({ sMsg }: Reply<PSC.MLineBat>): void {
    this.lowPassId = Math.max(this.lowPassId, sMsg?.lowPass ?? 0);
  }

  /** The board of the next battle. */
  requestNextSeeds(): Promise<Reply<PSC.MLineComp>> {
    return GameMgr.inst.sendMsgToServer(PSC.MLineComp, { lowPass: this.getNextPassId(this.getChapterId()) });
  }

  /** The board of the very first battle. */
  async request101Seeds(): Promise<true | Reply<PSC.MLineComp>> {
    return this.lowPassId > 0 || GameMgr.inst.sendMsgToServer(PSC.MLineComp, { lowPass: 101 });
  }
}
