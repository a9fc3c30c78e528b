import { LOG } from '../base/LOG';
import { Tree } from './ViewTree';

/** The tree of screens and their tabs, by system id */
export class SysIdViewTree extends Tree {
  getChildSysIds(sysId: number): number[] {
    return (this._getNode(String(sysId))?.children ?? []).map(({ name }) => Number(name));
  }

  getParentSysIds(sysId: number): number[] {
    return (this._getNode(String(sysId))?.parents ?? []).map(({ name }) => Number(name));
  }

  /** The chain from the topmost screen down to this system id */
  getSysIdParents(sysId: number): number[] {
    const chain: number[] = [];
    // One screen names itself as its first tab.
    for (let id = sysId; id && !chain.includes(id);) {
      chain.unshift(id);
      const parents = this.getParentSysIds(id);
      if (parents.length > 1) LOG.W(`${id} 含有多个父亲 ${parents.join(':')}`);
      id = parents[0] ?? 0;
    }
    return chain;
  }
}
