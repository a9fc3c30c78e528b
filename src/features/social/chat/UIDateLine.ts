import { component, type Label } from '../../../engine';
import { ConfigEnum } from '../../../base/ConfigEnum';
import { RefData } from '../../../base/RefData';
import { BaseComponent } from '../../../framework/ecs/BaseComponent';
import { timeToDateNHHMM } from '../../../framework/common/timeTexts';

declare global {
  interface Components {
    'Chat/UIDateLine': UIDateLine;
  }
}

const HEIGHT = 65;

/** The date above a message that was sent some time after the one before. */
@component('Chat/UIDateLine')
export class UIDateLine extends BaseComponent {
  dateLb!: Label;

  /** Shows or hides the date, and returns the height that it needs. */
  show(tsp: number, before: number): number {
    const isShown = tsp - before > RefData.getParm(ConfigEnum.ChatTimeDis)!;
    this.node.active = isShown;
    if (isShown) this.dateLb.text = timeToDateNHHMM(tsp);
    return isShown ? HEIGHT : 0;
  }
}
