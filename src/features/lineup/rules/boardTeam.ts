import { SysDefine } from '../../../base/SysDefine';

/** Who plays the boards of a system: its own team, or that of the campaign while it has none. */
export function boardTeam<Member>(
  teamOf: (sysId: number) => readonly Member[],
  sysId: number,
): readonly Member[] {
  const own = teamOf(sysId);
  return own.some(Boolean) ? own : teamOf(SysDefine.S3);
}
