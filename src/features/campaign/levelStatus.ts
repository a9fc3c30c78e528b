/** Whether a pass on a map is won, next or locked. */
export enum LevelStatus {
  Passed = 1,
  SoonPass = 2,
  Stop = 3,
}

/** Scale of the next pass on the map. */
export const NEXT_SCALE = 1.2;

/** The picture of a pass on the map of the campaign ("simple") or of the abyss ("hard"). */
export function levelPicture(map: 'simple' | 'hard', status: LevelStatus, isBoss: boolean): string {
  if (status === LevelStatus.Passed) return 'zy_stage_clean';
  const lock = status === LevelStatus.Stop ? '_lock' : '';
  return `zy_stage_${map}${isBoss ? '_boss' : ''}${lock}`;
}
