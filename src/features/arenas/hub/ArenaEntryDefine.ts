import { SysDefine } from '../../../base/SysDefine';

/** The ways to fight other players, behind one portal: the order of the hub's gates. */
export const ArenaEntry_CHILD_SYSIDS: readonly number[] = [
  SysDefine.S25,
  SysDefine.S26,
  SysDefine.S101,
  SysDefine.S57,
  SysDefine.S99,
];

/** The storey of each gate. */
export const SysIdToBg: Readonly<Record<number, string>> = {
  [SysDefine.S25]: 'cw_jj_jjc',
  [SysDefine.S26]: 'cw_jj_dfjj',
  [SysDefine.S57]: 'cw_jj_zszz',
  [SysDefine.S99]: 'cw_jj_zszzs',
  [SysDefine.S101]: 'cw_jj_hcjjc',
};
