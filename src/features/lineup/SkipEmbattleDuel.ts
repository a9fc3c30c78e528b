import { component } from '../../engine';
import { DuelHelper } from '../../battle/DuelHelper';
import { DBMgr } from '../../config/DBMgr';
import { format } from '../../framework/common/format';
import { BaseComponent } from '../../framework/ecs/BaseComponent';
import type { StateView } from '../../ui/display/StateView';

declare global {
  interface Components {
    SkipEmbattleDuel: SkipEmbattleDuel;
  }
}

const OFF = 0;
const ON = 1;
const LOCKED = 2;

/** A switch for skipping a system's battles and seeing only their results; saved on the device. */
@component('SkipEmbattleDuel', { copies: ['_sysId'] })
export class SkipEmbattleDuel extends BaseComponent {
  skipDuelState!: StateView;
  _sysId = 0;
  private _skipDuel = false;
  onClickSkipDuel?: () => void;

  get sysId(): number {
    return this._sysId;
  }

  set sysId(sysId: number) {
    this._sysId = sysId;
    this.skipDuel = Boolean(DBMgr.inst.readDefault(this.key));
  }

  get skipDuel(): boolean {
    return this._skipDuel;
  }

  set skipDuel(on: boolean) {
    const isOpen = DuelHelper.inst.isCheckSkipOpen(this._sysId, false);
    this._skipDuel = isOpen && on;
    this.skipDuelState.CurState = isOpen ? (on ? ON : OFF) : LOCKED;
    DBMgr.inst.writeDefault(this.key, this._skipDuel, true);
  }

  clickSkipDuel(): void {
    // Tells the player how to unlock the switch.
    if (this.skipDuelState.CurState === LOCKED) DuelHelper.inst.isCheckSkipOpen(this._sysId, true);
    else this.skipDuel = !this._skipDuel;
    this.onClickSkipDuel?.();
  }

  private get key(): string {
    return format('skip_duel_{0}', this._sysId);
  }
}
