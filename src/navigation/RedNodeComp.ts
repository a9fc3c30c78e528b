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

/** Shows the red dot on its node while the dot of this name is lit in the tree of red dots. */
@component('RedNodeComp')
export class RedNodeComp extends BaseComponent {
  redName = '';

  override onLoad(): void {
    // A screen may have set the dot before its node was first shown.
    if (!this.life.atEnd) this.setRedName(this.redName);
  }

  /** Stops listening to the tree. Also runs for a hidden dot whose component never loads. */
  private readonly letGo = (): void => ViewTreeMgr.inst.redTree.removeOneNotifies(this.redName, this);

  setRedName(name: string): void {
    this.letGo();
    this.redName = name;
    ViewTreeMgr.inst.redTree.addNotify(name, this.show, this);
    this.life.atEnd = this.letGo;
  }

  /** Shows a member of a family, given as `Red.keys['system{0}']` or by its name. */
  setRedFormatName(key: number | string, ...values: (number | string)[]): void {
    const family = typeof key === 'number' ? Red.getRedName(key) : key;
    this.letGo();
    this.redName = Tool.formatName(family, values);
    ViewTreeMgr.inst.redTree.addFormatNotify(family, values, this.show, this);
    this.life.atEnd = this.letGo;
  }

  private show({ redOpen = false }: ViewTreeState): void {
    if (this.valid) this.node.active = redOpen;
    else ViewTreeMgr.inst.redTree.removeNotifies(this);
  }
}
