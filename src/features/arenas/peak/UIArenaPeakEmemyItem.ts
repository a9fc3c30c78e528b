import { type Button, component, type Label } from '../../../engine';
import { Strings } from '../../../framework/common/Strings';
import { TextLanguage } from '../../../framework/common/TextLanguage';
import { BaseComponent } from '../../../framework/ecs/BaseComponent';
import type { CostItemComp } from '../../../items/CostItemComp';
import { GameModel } from '../../../models/GameModel';
import type { PlayerIntro } from '../../player/ModelPlayerInfo';
import type { UIAvatarComp } from '../../../ui/composite/UIAvatarComp';
import type { UIArenaPeakPower } from './UIArenaPeakPower';

declare global {
  interface Components {
    'arenaPeak/UIArenaPeakEmemyItem': UIArenaPeakEmemyItem;
  }
}

/** A rival whom the player can challenge, and the score for a victory. */
export interface PeakRival {
  winScore: number;
  playerIntro: PlayerIntro;
}

@component('arenaPeak/UIArenaPeakEmemyItem')
export class UIArenaPeakEmemyItem extends BaseComponent {
  namePlay!: Label;
  UIAvatar!: UIAvatarComp;
  UIPower!: UIArenaPeakPower;
  score!: Label;
  winScoreTip!: Label;
  winScore!: Label;
  freeBtn!: Button;
  /** Starts the challenge; shows its price. */
  btn!: Button;
  uiCost!: CostItemComp;

  onChallenge: (rival: PeakRival, isFree: boolean) => void = () => {};
  private rival: PeakRival | null = null;
  private isFree = false;

  override onLoad(): void {
    this.freeBtn.node.on('click', this.challenge, this);
    this.btn.node.on('click', this.challenge, this);
  }

  updateData(rival: PeakRival): void {
    const { MArenaPeak } = GameModel.inst;
    const { winScore, playerIntro } = rival;
    this.rival = rival;
    this.namePlay.text = playerIntro.name;
    this.UIAvatar.updateData(playerIntro);
    this.UIPower.updateData(playerIntro.apPower ?? 0);
    this.score.text = String(playerIntro.apScore ?? 0);
    this.winScoreTip.text = TextLanguage.getText(Strings.s2220020, '');
    this.winScore.text = String(winScore);
    this.isFree = MArenaPeak.getFreeBattleNum() > 0;
    this.freeBtn.node.active = this.isFree;
    this.btn.node.active = !this.isFree;
    const cost = MArenaPeak.getExpendBattleRes();
    if (!this.isFree && cost) this.uiCost.updateAsset(cost);
  }

  private challenge(): void {
    if (this.rival) this.onChallenge(this.rival, this.isFree);
  }
}
