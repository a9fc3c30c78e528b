import { component, isValid, type Label, type SceneNode } from '../../engine';
import { Newest } from '../../framework/common/Newest';
import { BaseComponent } from '../../framework/ecs/BaseComponent';
import type { AssetDefaultComp } from '../../items/AssetDefaultComp';
import { GameModel } from '../../models/GameModel';
import type { PlayerLookParm } from '../player/PlayerLookParm';
import { drawHead } from './drawHead';

declare global {
  interface Components {
    GodWarRecrodItemPit: GodWarRecrodItemPit;
  }
}

/** A player in a list of fights or guesses. */
@component('GodWarRecrodItemPit')
export class GodWarRecrodItemPit extends BaseComponent {
  head!: AssetDefaultComp;
  /** Marks the player whose victory was guessed. */
  guessTargetSign: SceneNode | null = null;
  nameLb!: Label;
  powerLb!: Label;

  private readonly looks = new Newest(this);

  /** `power` is the team's power in that fight; without it the current power is shown. */
  updateView(playerId: number, look: PlayerLookParm, power?: number): void {
    void this.showPlayer(playerId, look, power);
  }

  updateGuessView(isGuessed: boolean, playerId: number, look: PlayerLookParm, power?: number): void {
    if (!isValid(this.guessTargetSign)) return;
    this.guessTargetSign.active = isGuessed;
    this.updateView(playerId, look, power);
  }

  private async showPlayer(playerId: number, look: PlayerLookParm, power?: number): Promise<void> {
    // Rows are reused: clears the previous player, and ignores an answer that comes too late.
    const isNewest = this.looks.begin();
    this.head.node.active = false;
    this.nameLb.text = '';
    this.powerLb.text = '';
    const card = await GameModel.inst.MPInfo.getPlayerLook(playerId, look);
    if (!isNewest() || !card?.player?.intro) return;
    this.head.node.active = true;
    drawHead(this.head, card.player.intro, look);
    this.nameLb.text = card.player.intro.name;
    this.powerLb.text = String(power ?? card.player.teamPower);
  }
}
