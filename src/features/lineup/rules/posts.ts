import { Ref } from '../../../base/Ref';
import { RefData } from '../../../base/RefData';
import { SysDefine } from '../../../base/SysDefine';

/** Where a hero is needed, so that he cannot go. */
export interface Post {
  sysId: number;
  /** Others may attack him there at any time. */
  isDefence: boolean;
}

/** The wars are fought without the player: there, attackers are needed, too. */
const WARS: readonly number[] = [SysDefine.S57, SysDefine.S99, SysDefine.S60, SysDefine.S100];

function postIn(teamId: number): Post | undefined {
  const row = (RefData.getRefData(Ref.TeamArray) ?? []).find(
    ({ att, def }) => att.includes(teamId) || def.includes(teamId),
  );
  if (!row) return undefined;
  const isDefence = row.def.includes(teamId);
  return isDefence || WARS.includes(row.sysId) ? { sysId: row.sysId, isDefence } : undefined;
}

/** What a hero must leave first, a defence before all others. A system that is closed holds nobody. */
export function postOf(
  eid: number,
  teams: Iterable<{ teamId: number; team: readonly number[] }>,
  isOpen: (sysId: number) => boolean,
): Post | undefined {
  const posts = [...teams]
    .filter(({ team }) => team.includes(eid))
    .flatMap(({ teamId }) => postIn(teamId) ?? [])
    .filter(({ sysId }) => isOpen(sysId));
  return (
    posts.find(({ isDefence }) => isDefence) ??
    posts.toSorted((a, b) => WARS.indexOf(a.sysId) - WARS.indexOf(b.sysId))[0]
  );
}
