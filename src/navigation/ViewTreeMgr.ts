import { getBindSysTree } from '../framework/ecs/Bind';
import { Singleton } from '../framework/ecs/Singleton';

/** Which screen is a tab of which. */
export class ViewTreeMgr extends Singleton<ViewTreeMgr>() {
  readonly redTree = {
    /** Counts what is new under a key of `Red`; nothing shows it so far. */
    updateNodeCount(_key: number, _field: string, _count: number | boolean): void {},
    /** Switches the dot of one thing; nothing shows it so far. */
    updateFormatNodeCount(
      _key: number,
      _values: (number | string)[],
      _count: 'redOpen',
      _isOn: boolean,
    ): void {},
  };
  #links: { parent: number; child: number }[] = [];

  init(): void {
    this.#links = getBindSysTree().map((link) => {
      const [parent, child] = link.split('.').map(Number);
      return { parent: parent!, child: child! };
    });
  }

  /** From the topmost screen down to the id itself. */
  getSysIdParents(sysId: number): number[] {
    const chain = [sysId];
    for (;;) {
      // One host names itself as its first tab.
      const above = this.#links.find(({ parent, child }) => child === chain[0] && !chain.includes(parent));
      if (above === undefined) return chain;
      chain.unshift(above.parent);
    }
  }

  getChildSysIds(sysId: number): number[] {
    return this.#links.filter(({ parent }) => parent === sysId).map(({ child }) => child);
  }
}
