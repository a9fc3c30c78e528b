import { SysDefine } from '../../../base/SysDefine';

/** The team for a system's boards: the system's own, or the campaign's if that is empty. */
export function boardTeam<Member>(
  teamOf: (sysId: number) => readonly Member[],
  sysId: number,
): readonly Member[] {
  const own = teamOf(sysId);
  return own.some(Boolean) ? own : teamOf(SysDefine.S3);
}
