import { TextLanguage } from '../../framework/common/TextLanguage';
import { Global } from '../../framework/hub/Global';
import type { AssetInfo } from '../../framework/hub/AssetInfo';
import { GameModel } from '../../models/GameModel';

/** Whether a hero stands in one of the player's teams: also in one that waits until its system opens again. */
export const isFighter = ({ eid }: AssetInfo): boolean =>
  GameModel.inst.MEmbattle.getInAllTeamEids().includes(eid!);

/** A question, and the heroes whom it names. */
export type Worry = readonly [question: number, heroes: readonly AssetInfo[]];

/** All at once: a hasty finger would answer a second question before it is read. Without heroes nothing is asked. */
export function askAboutLoss(worries: readonly Worry[], confirm: () => void): void {
  const questions = worries
    .filter(([, heroes]) => heroes.length > 0)
    .map(([question, heroes]) => {
      const names = [...new Set(heroes.map(({ name }) => name))].join('、');
      return TextLanguage.getText(question, names);
    });
  if (questions.length === 0) return confirm();
  Global.ask(questions.join('\n'), confirm);
}
