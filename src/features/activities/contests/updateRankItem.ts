import { RankTid } from '../../../base/RankTid';
import { Label, type SceneNode, Sprite } from '../../../engine';
import { Strings } from '../../../framework/common/Strings';
import { TextLanguage } from '../../../framework/common/TextLanguage';
import type { Entity } from '../../../framework/ecs/Entity';
import { getRankBgUrl, getRankUrl } from '../../../ui/helpers/Rank';
import { GameModel } from '../../../models/GameModel';
import type { RankedRow } from '../../social/ranking/RankDefine';
import { UIAvatarComp } from '../../../ui/composite/UIAvatarComp';
import { StateView } from '../../../ui/display/StateView';
import { isCrossContest } from './contestKinds';

const LAST_MEDAL = 3;

/** Value of a place as text; in the campaign's contest the title of the pass. */
export const contestValue = (rankId: RankTid, value: number): string =>
  rankId === RankTid.R13 ? GameModel.inst.MMLine.getPassIdTitle(value) : String(value);

/** Draws a row of a contest's ranking, also the player's own. */
export function updateRankItem(
  owner: Entity,
  node: SceneNode,
  { RankPlayer: { rank, v1 }, playerIntro }: Pick<RankedRow, 'RankPlayer' | 'playerIntro'>,
  rankId: RankTid,
  isOwn = false,
): void {
  const write = (name: string, text: string): void => {
    const label = node.find(name)?.getComponent(Label);
    if (label) label.text = text;
  };
  void node.getComponent(Sprite)!.url(owner, getRankBgUrl(rank, isOwn));
  node.getComponent(StateView)!.CurState = playerIntro ? 1 : 0;
  const hasMedal = rank >= 1 && rank <= LAST_MEDAL;
  const medal = node.find('num')!;
  node.find('mcLabel')!.active = playerIntro !== null && !hasMedal;
  medal.active = playerIntro !== null && hasMedal;
  if (!playerIntro) return;
  write('mcLabel', rank === 0 ? TextLanguage.getText(Strings.s3020014) : String(rank));
  if (hasMedal) void medal.getComponent(Sprite)!.url(owner, getRankUrl(rank));
  write('nameLb', playerIntro.name);
  write('serverLb', (isCrossContest(rankId) && playerIntro.snAddr) || '');
  write('valLb', contestValue(rankId, v1));
  node.find('avatarComp')!.getComponent(UIAvatarComp)!.updateData(playerIntro);
}
