import { component } from '../engine';
import { BaseComponent } from '../framework/ecs/BaseComponent';
import { Red } from './Red';
import { Tool } from './ViewTree';
import { ViewTreeMgr } from './ViewTreeMgr';
import type { ViewTreeState } from './ViewTreeNode';

declare global {
  interface Components {
    RedNodeComp: RedNodeComp;
  }
}

/** The red dot on its node: shown while its name in the tree of red dots counts something. */
@component('RedNodeComp')
export class RedNodeComp extends BaseComponent {
  redName = '';

  override onLoad(): void {
    this.setRedName(this.redName);
  }

  override onDestroy(): void {
    super.onDestroy();
    ViewTreeMgr.inst.redTree.removeOneNotifies(this.redName, this);
  }

  setRedName(name: string): void {
    const { redTree } = ViewTreeMgr.inst;
    redTree.removeOneNotifies(this.redName, this);
    this.redName = name;
    redTree.addNotify(name, this.show, this);
  }

  /** Shows one member of a family, such as `Red.keys['system{0}']` or its name. */
  setRedFormatName(key: number | string, ...values: (number | string)[]): void {
    const { redTree } = ViewTreeMgr.inst;
    const family = typeof key === 'number' ? Red.getRedName(key) : key;
    redTree.removeOneNotifies(this.redName, this);
    this.redName = Tool.formatName(family, values);
    redTree.addFormatNotify(family, values, this.show, this);
  }

  private show({ redOpen = false }: ViewTreeState): void {
    if (this.valid) this.node.active = redOpen;
    else ViewTreeMgr.inst.redTree.removeNotifies(this);
  }
}
