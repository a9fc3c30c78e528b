import { regClassNameSign } from '../../framework/ecs/classSigns';
import { PathDefine } from '../../framework/loader/PathDefine';
import { GreyComponent } from '../../ui/display/GreyComponent';
import { ChoiceSpeedUpIndex, LastSpeedIndex } from '../engine/defs/DuelDefine';
import { BattleMode } from '../engine/defs/DuelEnums';
import { DuelNodePool } from '../figures/DuelNodePool';
import { speedPicture } from '../speeds';
import { SpeedUpView } from './SpeedUpView';

const KEY = 'DuelPveSpeedUpView';

/** The three speeds of PvE battles. */
@regClassNameSign(KEY)
export class DuelPveSpeedUpView extends SpeedUpView {
  constructor() {
    super(PathDefine.duelPath.duelPveSpeedUp_prefab, KEY, 3);
  }

  static create(...opening: Parameters<SpeedUpView['open']>): DuelPveSpeedUpView {
    return DuelNodePool.take(KEY, () => new DuelPveSpeedUpView()).open(...opening);
  }

  protected get lastIndex(): number {
    return LastSpeedIndex;
  }

  protected showLock(index: number, isOpen: boolean): void {
    const button = this.button(index);
    if (button)
      (button.getComponent(GreyComponent) ?? button.addComponent(GreyComponent)).enableGrey = !isOpen;
  }

  protected updateSpeedUp(): void {
    this.setPicture('zd_btn_speedUp/hc_btn_fonts', speedPicture(BattleMode.pve, ChoiceSpeedUpIndex));
  }
}
