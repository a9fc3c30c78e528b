import type { AbyssReward1Row, PassId } from '../../../base/tables';
import { type SceneNode } from '../../../engine';
import { setLabel } from '../../../framework/common/setLabel';
import { GameModel } from '../../../models/GameModel';
import { ABYSS_PassDivisor } from './abyssIds';

interface Condition {
  text: string;
  isMet: boolean;
}

/** What opens a pass: the player's level, a harder pass and the pass before. Null for what it does not ask. */
export function conditionsOf(row: AbyssReward1Row | undefined): (Condition | null)[] {
  const { roleLevel = 0, preHard = 0, prePass = 0 } = row ?? {};
  const { level } = GameModel.inst.MRole;
  return [
    roleLevel === 0 ? null : { text: String(roleLevel), isMet: level >= roleLevel },
    preHard === 0 ? null : passCondition(preHard),
    prePass === 0 ? null : passCondition(prePass),
  ];
}

/** A pass of the campaign, or one of the abyss. */
function passCondition(pass: PassId): Condition {
  const { MAbyss, MMLine } = GameModel.inst;
  if (pass < ABYSS_PassDivisor)
    return { text: MMLine.getPassIdTitle(pass), isMet: MMLine.getLowPassedId() >= pass };
  return { text: MAbyss.getPassIdTitle(pass % ABYSS_PassDivisor), isMet: MAbyss.isPassEndByPassId(pass) };
}

/** Fills the lines below a node, each with a "conditionLb" and the tick "assetItem6". */
export function showConditions(lines: SceneNode, conditions: readonly (Condition | null)[]): void {
  lines.children.forEach((line, i) => {
    const condition = conditions[i];
    line.active = Boolean(condition);
    if (!condition) return;
    setLabel(line, 'conditionLb', condition.text);
    line.find('assetItem6')!.active = condition.isMet;
  });
}
