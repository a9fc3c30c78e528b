import { LOG } from '../base/LOG';
import { Tree } from './ViewTree';

/** Which screen is a tab of which, by their system ids. */
export class SysIdViewTree extends Tree {
  getChildSysIds(sysId: number): number[] {
    return (this._getNode(String(sysId))?.children ?? []).map(({ name }) => Number(name));
  }

  getParentSysIds(sysId: number): number[] {
    return (this._getNode(String(sysId))?.parents ?? []).map(({ name }) => Number(name));
  }

  /** From the topmost screen down to the id itself. */
  getSysIdParents(sysId: number): number[] {
    const chain: number[] = [];
    // One host names itself as its first tab.
    for (let id = sysId; id && !chain.includes(id);) {
      chain.unshift(id);
      const parents = this.getParentSysIds(id);
      if (parents.length > 1) LOG.W(`${id} 含有多个父亲 ${parents.join(':')}`);
      id = parents[0] ?? 0;
    }
    return chain;
  }
}
