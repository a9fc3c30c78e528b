import { Ref } from '../../../base/Ref';
import { RefData } from '../../../base/RefData';
import { SysDefine } from '../../../base/SysDefine';

/** A team that needs a hero, so that he cannot be given away. */
export interface Post {
  sysId: number;
  /** True for a defence, which other players may attack at any time. */
  isDefence: boolean;
}

/** In these wars teams fight without the player, so that attack teams need their heroes, too. */
const WARS: readonly number[] = [SysDefine.S57, SysDefine.S99, SysDefine.S60, SysDefine.S100];

function postIn(teamId: number): Post | undefined {
  const row = (RefData.getRefData(Ref.TeamArray) ?? []).find(
    ({ att, def }) => att.includes(teamId) || def.includes(teamId),
  );
  if (!row) return undefined;
  const isDefence = row.def.includes(teamId);
  return isDefence || WARS.includes(row.sysId) ? { sysId: row.sysId, isDefence } : undefined;
}

/**
 * The team that a hero must leave before he can be given away, defences first; closed systems don't count.
 */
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
