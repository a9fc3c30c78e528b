import type { DuelReport } from '../defs/DuelReport';

/** Makes the attackers of a report its defenders. They also change places, if the field has any (`isMirrored`). */
export function exchangeSides(report: DuelReport, isMirrored: boolean): void {
  [report.atkData, report.defData] = [report.defData, report.atkData];
  if (!isMirrored) return;
  for (const { battleInfomation = [] } of [report.atkData, report.defData])
    for (const unit of battleInfomation) unit[1] = [-unit[1][0], unit[1][1]];
}
