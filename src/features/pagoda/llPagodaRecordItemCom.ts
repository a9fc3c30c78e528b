import { type Button, component, type Label } from '../../engine';
import { DuelPlay } from '../../battle/DuelPlay';
import { Strings } from '../../framework/common/Strings';
import { TextLanguage } from '../../framework/common/TextLanguage';
import { BaseComponent } from '../../framework/ecs/BaseComponent';
import { GameModel } from '../../models/GameModel';
import type { PlayerIntro } from '../player/ModelPlayerInfo';
import type { UIAvatarComp } from '../../ui/composite/UIAvatarComp';

declare global {
  interface Components {
    'Pagoda/llPagodaRecordItemCom': llPagodaRecordItemCom;
  }
}

/** A player's victory over a floor. */
export interface RecordRow {
  playerId: number;
  /** Server time in seconds. */
  time: number;
  baturl: string;
  /** Undefined when the server does not know the player. */
  head?: PlayerIntro;
}

@component('Pagoda/llPagodaRecordItemCom')
export class llPagodaRecordItemCom extends BaseComponent {
  avatar!: UIAvatarComp;
  nameLb!: Label;
  lvLb!: Label;
  timeTitle!: Label;
  timeLb!: Label;
  btnPlay!: Button;
  private row!: RecordRow;

  override onLoad(): void {
    this.btnPlay.node.on('click', () => void DuelPlay.RePlayDuelUrl(this.row.baturl), this);
  }

  updateData(row: RecordRow): void {
    this.row = row;
    const { head, time } = row;
    this.avatar.updateData(head);
    this.nameLb.text = head?.name ?? '';
    this.lvLb.text = head ? `LV${head.level}` : '';
    this.timeTitle.text = TextLanguage.getText(Strings.s2000009);
    this.timeLb.text = GameModel.inst.MGlobal.switchTimeInfo(time * 1000);
  }
}
