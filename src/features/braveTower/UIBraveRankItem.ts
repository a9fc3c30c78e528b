import { component, type Label } from '../../engine';
import { BaseComponent } from '../../framework/ecs/BaseComponent';
import type { RankedRow } from '../social/ranking/RankDefine';
import type { UIAvatarComp } from '../../ui/composite/UIAvatarComp';
import type { StateView } from '../../ui/display/StateView';
import { partsOf } from './rules/tower';
import type { UIBraveRankNode } from './UIBraveRankNode';

declare global {
  interface Components {
    'BraveTower/UIBraveRankItem': UIBraveRankItem;
  }
}

const [PLAYER, NOBODY] = [0, 1];

@component('BraveTower/UIBraveRankItem')
export class UIBraveRankItem extends BaseComponent {
  uiRank!: UIBraveRankNode;
  uiAvatar!: UIAvatarComp;
  playerName!: Label;
  serverName!: Label;
  starValue!: Label;
  scoreValue!: Label;
  state!: StateView;

  updateData({ RankPlayer: { rank, v1 }, playerIntro }: RankedRow, isOwn: boolean): void {
    this.uiRank.updateRank(rank, isOwn);
    this.state.CurState = playerIntro ? PLAYER : NOBODY;
    this.uiAvatar.updateData(playerIntro);
    if (!playerIntro) return;
    const { star, score } = partsOf(v1);
    this.playerName.text = playerIntro.name;
    this.serverName.text = playerIntro.snAddr ?? '';
    this.starValue.text = String(star);
    this.scoreValue.text = String(score);
  }
}
