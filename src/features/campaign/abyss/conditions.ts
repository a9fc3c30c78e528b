import { SysDefine } from '../../../base/SysDefine';
import type { AbyssReward1Row, PassId } from '../../../base/tables';
import { type SceneNode } from '../../../engine';
import { setLabel } from '../../../framework/common/setLabel';
import { TextLanguage } from '../../../framework/common/TextLanguage';
import { GameModel } from '../../../models/GameModel';
import { HelperManager } from '../../../ui/helpers/HelperManager';
import { type AbyssType, AbyssTypeRankLong } from './AbyssDefine';
import { ABYSS_PassDivisor } from './abyssIds';

interface Condition {
  /** The name of the campaign or of a difficulty; missing for the player's level. */
  where?: string;
  text: string;
  isMet: boolean;
}

/** The conditions of a pass: player's level, harder pass, previous pass. Null for those that it doesn't have. */
export function conditionsOf(row: AbyssReward1Row | undefined): (Condition | null)[] {
  const { roleLevel = 0, preHard = 0, prePass = 0 } = row ?? {};
  const { level } = GameModel.inst.MRole;
  return [
    roleLevel === 0 ? null : { text: String(roleLevel), isMet: level >= roleLevel },
    preHard === 0 ? null : passCondition(preHard),
    prePass === 0 ? null : passCondition(prePass),
  ];
}

/** The condition to win a pass, of the campaign or of the abyss. */
function passCondition(pass: PassId): Condition {
  const { MAbyss, MMLine } = GameModel.inst;
  if (pass < ABYSS_PassDivisor) {
    const where = HelperManager.SysIcon.getSysName(SysDefine.S3);
    return { where, text: MMLine.getPassIdTitle(pass), isMet: MMLine.getLowPassedId() >= pass };
  }
  const type = Math.floor(pass / ABYSS_PassDivisor) as AbyssType;
  return {
    where: TextLanguage.getText(AbyssTypeRankLong[type]),
    text: MAbyss.getPassIdTitle(pass % ABYSS_PassDivisor),
    isMet: MAbyss.isPassEndByPassId(pass),
  };
}

/** Shows conditions in the child nodes of `lines`, each with a "where", a "conditionLb" and the tick "assetItem6". */
export function showConditions(lines: SceneNode, conditions: readonly (Condition | null)[]): void {
  lines.children.forEach((line, i) => {
    const condition = conditions[i];
    line.active = Boolean(condition);
    if (!condition) return;
    if (condition.where) setLabel(line, 'where', condition.where);
    setLabel(line, 'conditionLb', condition.text);
    line.find('assetItem6')!.active = condition.isMet;
  });
}
