import { regClassNameSign } from '../../framework/ecs/classSigns';
import { PathDefine } from '../../framework/loader/PathDefine';
import { LastPvpSpeedIndex, PvpChoiceSpeedUpIndex } from '../engine/defs/DuelDefine';
import { BattleMode } from '../engine/defs/DuelEnums';
import { DuelNodePool } from '../figures/DuelNodePool';
import { speedPicture } from '../speeds';
import { SpeedUpView } from './SpeedUpView';

const KEY = 'DuelChoiceSpeedUpView';

/** The five speeds of PvP battles. */
@regClassNameSign(KEY)
export class DuelChoiceSpeedUpView extends SpeedUpView {
  constructor() {
    super(`${PathDefine.duelPath.head}/duelChoiceSpeedUp`, KEY, 5);
  }

  static create(...opening: Parameters<SpeedUpView['open']>): DuelChoiceSpeedUpView {
    return DuelNodePool.take(KEY, () => new DuelChoiceSpeedUpView()).open(...opening);
  }

  protected get lastIndex(): number {
    return LastPvpSpeedIndex;
  }

  protected showLock(index: number, isOpen: boolean): void {
    const lock = this.button(index)?.find('Node');
    if (lock) lock.active = !isOpen;
  }

  protected updateSpeedUp(): void {
    this.setPicture('zd_btn_speedUp', speedPicture(BattleMode.pvp, PvpChoiceSpeedUpIndex));
  }
}
