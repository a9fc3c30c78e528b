import { type Button, component, type Label } from '../../../engine';
import { BaseComponent } from '../../../framework/ecs/BaseComponent';
import type { UIAvatarComp } from '../../../ui/composite/UIAvatarComp';
import type { StateView } from '../../../ui/display/StateView';
import type { OwnRecord } from './ArenaPeakDefine';
import { replay } from './replay';
import type { UIArenaPeakPower } from './UIArenaPeakPower';

declare global {
  interface Components {
    'arenaPeak/UIArenaPeakRecordMySelfItem': UIArenaPeakRecordMySelfItem;
  }
}

/** One of the player's fights in the peak arena or the merged arena. */
@component('arenaPeak/UIArenaPeakRecordMySelfItem')
export class UIArenaPeakRecordMySelfItem extends BaseComponent {
  resoult!: Label;
  /** 0 for a victory. */
  state!: StateView;
  score!: Label;
  avatar!: UIAvatarComp;
  uiPower!: UIArenaPeakPower;
  playName!: Label;
  serverName!: Label;
  time!: Label;
  btnReplay!: Button;
  private record: OwnRecord | null = null;

  override onLoad(): void {
    this.btnReplay.node.on('click', () => replay(this.record));
  }

  updateData(record: OwnRecord): void {
    const { resoult, isWin, score, playerIntro, showTime } = record;
    this.record = record;
    this.resoult.text = resoult;
    this.state.CurState = isWin ? 0 : 1;
    this.score.text = score;
    this.avatar.updateData(playerIntro);
    this.uiPower.updateData(playerIntro?.apPower ?? 0);
    this.playName.text = playerIntro?.name ?? '';
    this.serverName.text = playerIntro?.snAddr ?? '';
    this.time.text = showTime;
  }
}
