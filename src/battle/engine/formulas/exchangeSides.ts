import type { DuelReport } from '../defs/DuelReport';

/** Swaps the attackers and defenders of a report. `isMirrored` also mirrors their positions, for battles on a field. */
export function exchangeSides(report: DuelReport, isMirrored: boolean): void {
  [report.atkData, report.defData] = [report.defData, report.atkData];
  if (!isMirrored) return;
  for (const { battleInfomation = [] } of [report.atkData, report.defData])
    for (const unit of battleInfomation) unit[1] = [-unit[1][0], unit[1][1]];
}
