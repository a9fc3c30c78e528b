import { component } from '../../engine';
import { BaseComponent } from '../../framework/ecs/BaseComponent';
import type { TaskInfo, Type } from './TaskDefine';

declare global {
  interface Components {
    ItaskUI: ItaskUI;
  }
}

/** Base class of the rows in task lists. */
@component('ItaskUI')
export class ItaskUI extends BaseComponent {
  onClickBt: ((type: Type, id: number) => void) | null = null;

  onRender(_info: TaskInfo): void {}
}
