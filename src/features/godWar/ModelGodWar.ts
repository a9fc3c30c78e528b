import { SysDefine } from '../../base/SysDefine';
import { BindIdArray } from '../../framework/ecs/Bind';
import { regClassNameSign } from '../../framework/ecs/classSigns';
import type { Message } from '../../framework/ecs/Message';
import { BindSysOpen } from '../../models/CheckOpenModelSys';
import { HalfArea } from './GodWarDefine';
import { GodWarHelper } from './GodWarHelper';
import { GodWarModel } from './GodWarModel';
import { heardBy, localMessages } from './rules/messages';

const SEATS = 16;
/** From this round on only the final is left to look at. */
const FINAL_RANK = 2;

/** The tournament of the arena's best. */
@regClassNameSign('ModelGodWar')
export class ModelGodWar extends GodWarModel {
  constructor() {
    super(SysDefine.S57, SEATS, localMessages);
  }

  /** Where the player's own way is. */
  getSelfHalfArea(): HalfArea {
    if (this.getNextFightRank() <= FINAL_RANK) return HalfArea.Final;
    const { ownPlace } = this;
    return ownPlace ? GodWarHelper.posToArea(ownPlace.pos) : HalfArea.Top;
  }

  /** Its answer decides whether the system is open. */
  @BindSysOpen(SysDefine.S57, true)
  protected _sendInfo(): Promise<unknown> {
    return this.askInfo();
  }

  @BindSysOpen(SysDefine.S57)
  protected _sendGuessRed(): void {
    this.begin();
  }

  @BindIdArray(heardBy(localMessages))
  protected _recvMsg(message: Message): void {
    this.take(message);
  }
}
