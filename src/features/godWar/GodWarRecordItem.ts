import { component, type Label } from '../../engine';
import { Strings } from '../../framework/common/Strings';
import { TextLanguage } from '../../framework/common/TextLanguage';
import { BaseComponent } from '../../framework/ecs/BaseComponent';
import type { Rec } from '../../net/schema/fields';
import type { PlayerLookParm } from '../player/PlayerLookParm';
import type { GodWarRecrodItemPit } from './GodWarRecrodItemPit';

declare global {
  interface Components {
    GodWarRecordItem: GodWarRecordItem;
  }
}

const NAMES = [Strings.s2420030, Strings.s2420031, Strings.s2420032];

/** One fight of a match, with the winner on the left. */
@component('GodWarRecordItem')
export class GodWarRecordItem extends BaseComponent {
  numLb!: Label;
  leftPit!: GodWarRecrodItemPit;
  rightPit!: GodWarRecrodItemPit;

  onClickRecord(): void {}

  updateView(log: Rec<'GodWarLog'>, index: number, look: PlayerLookParm): void {
    const name = NAMES[index];
    if (name !== undefined) this.numLb.text = TextLanguage.getText(name);
    this.leftPit.updateView(log.winnerId, look, log.winnerPower);
    this.rightPit.updateView(log.loserPid, look, log.loserPower);
  }
}
