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
    const chapter = Math.floor(this.lowPassId / 100);
    const missions = RefDataMgr.inst.getRefDic(Ref.MLineMission);
    const isLast = !missions?.has(this.lowPassId + 1) && missions?.has((chapter + 1) * 100 + 1);
    return Math.max(1, isLast ? chapter + 1 : chapter);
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

  /** The board of the very first battle. */
  async request101Seeds(): Promise<true | Reply<PSC.MLineComp>> {
    return this.lowPassId > 0 || GameMgr.inst.sendMsgToServer(PSC.MLineComp, { lowPass: 101 });
  }
}
