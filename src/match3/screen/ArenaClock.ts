import { PSC } from '../../base/PSC';
import { BattleStyle } from '../../battle/engine/defs/DuelEnums';
import { GameMgr } from '../../framework/hub/GameMgr';
import type { UIXiaoMainView } from '../UIXiaoMainView';

/** Seconds between two requests about an overdue round. */
const PATIENCE = 3;

/** Merged arena: ends the round when its time is up. If the moment was missed, asks the server about the round. */
export class ArenaClock {
  private readonly _notifiDuelRecord = new Set<number>();

  constructor(private readonly view: UIXiaoMainView) {}

  /** Called every second. */
  _timeTickEnd(isOver: boolean, left: number): void {
    const { view } = this;
    if (view.getParam()?.duelType !== BattleStyle.arenaMerge) return;
    view.showXiaoGreyView(isOver || view.showStep <= 0);
    if (left === 0) {
      view.notifiStartDuel();
      if (view.arenaRound) this._notifiDuelRecord.add(view.arenaRound.rount);
    } else if (left < 0 && left % PATIENCE === 0) void this.askForRound();
  }

  private async askForRound(): Promise<void> {
    const roundId = this.view.arenaRound?.rount;
    if (roundId === undefined || this._notifiDuelRecord.has(roundId)) return;
    const { code, sMsg } = await GameMgr.inst.sendMsgToServer(PSC.CompArenaCheckRound, { roundId });
    if (code === 0 && sMsg) this._notifiDuelRecord.add(sMsg.roundId);
  }
}
