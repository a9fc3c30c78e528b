import { component } from '../../engine';
import { BaseComponent } from '../../framework/ecs/BaseComponent';
import type { EndedBattle, ResultRecord } from './ResultDefine';

declare global {
  interface Components {
    ResultComp: ResultComp;
  }
}

/** The panel below the hero of a result; battle types may have their own. */
@component('ResultComp')
export class ResultComp extends BaseComponent {
  setParams(_record: ResultRecord): void {}

  /** Called when the server's reply has brought the rewards */
  updateCompWaitServerMsg(_battle: EndedBattle): void {}
}
