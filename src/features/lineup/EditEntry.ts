import type { TeamType } from '../../base/Define';
import { TextLanguage } from '../../framework/common/TextLanguage';
import { TeamName } from './EmbattleDefine';
import { EmbattleHelper } from './EmbattleHelper';

/** A team that the player can edit. */
export interface EditEntry {
  sysId: number;
  ttype: TeamType;
  tIdx: number;
  /** The team cannot be chosen now. */
  readonly lock: boolean;
  lb: string;
}

export const genEditEntries = (rows: readonly (readonly [number, TeamType, number])[]): EditEntry[] =>
  rows
    .filter(([sysId]) => EmbattleHelper.inst.editSysFilter(sysId))
    .map(([sysId, ttype, tIdx]) => ({
      sysId,
      ttype,
      tIdx,
      // Events begin and end while the list is open.
      get lock() {
        return EmbattleHelper.inst.editSysLocker(sysId);
      },
      lb: TextLanguage.getText(TeamName[`${sysId}${ttype}${tIdx}`] ?? 0),
    }));

/** View state of an entry: 2 locked, 1 selected, 0 otherwise. */
export const stateOf = ({ lock }: EditEntry, isSelected: boolean): number => (lock ? 2 : isSelected ? 1 : 0);
