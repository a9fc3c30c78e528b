import { component } from '../../../engine';
import { BaseComponent } from '../../../framework/ecs/BaseComponent';
import { Goto } from '../../../navigation/GotoSystem';

declare global {
  interface Components {
    MailContentListener: MailContentListener;
  }
}

/** Follows the links of letters: `<on click="ck" param="12">` leads to where that way leads. */
@component('MailContentListener')
export class MailContentListener extends BaseComponent {
  ck(wayId?: string): void {
    const id = wayId?.trim() ? Number(wayId) : NaN;
    if (!Number.isNaN(id)) void Goto.gotoSysByWid(id);
  }
}
