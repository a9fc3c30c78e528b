import { SysDefine } from '../../../base/SysDefine';

/** The systems for fights against other players, in the order in which the hub lists them. */
export const ArenaEntry_CHILD_SYSIDS: readonly number[] = [
  SysDefine.S25,
  SysDefine.S26,
  SysDefine.S101,
  SysDefine.S57,
  SysDefine.S99,
];

/** The background picture of each entry. */
export const SysIdToBg: Readonly<Record<number, string>> = {
  [SysDefine.S25]: 'cw_jj_jjc',
  [SysDefine.S26]: 'cw_jj_dfjj',
  [SysDefine.S57]: 'cw_jj_zszz',
  [SysDefine.S99]: 'cw_jj_zszzs',
  [SysDefine.S101]: 'cw_jj_hcjjc',
};
