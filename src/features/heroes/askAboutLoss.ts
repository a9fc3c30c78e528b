import { TextLanguage } from '../../framework/common/TextLanguage';
import { Global } from '../../framework/hub/Global';
import type { AssetInfo } from '../../framework/hub/AssetInfo';
import { GameModel } from '../../models/GameModel';

/** Whether a hero is in one of the player's teams, even in a team whose system is closed at the moment. */
export const isFighter = ({ eid }: AssetInfo): boolean =>
  GameModel.inst.MEmbattle.getInAllTeamEids().includes(eid!);

/** A question, and the heroes whose names it contains. */
export type Worry = readonly [question: number, heroes: readonly AssetInfo[]];

/**
 * Asks all questions in one dialog: in separate ones, a quick second tap would confirm the next before it is read.
 * Questions without heroes are left out; without any question, `confirm` is called at once.
 */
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
