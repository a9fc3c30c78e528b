import { component } from '../../../engine';
import { BaseComponent } from '../../../framework/ecs/BaseComponent';
import { Goto } from '../../../navigation/GotoSystem';

declare global {
  interface Components {
    MailContentListener: MailContentListener;
  }
}

/** Handles links in letters: `<on click="ck" param="12">` opens the target with the id 12. */
@component('MailContentListener')
export class MailContentListener extends BaseComponent {
  ck(wayId?: string): void {
    const id = wayId?.trim() ? Number(wayId) : NaN;
    if (!Number.isNaN(id)) void Goto.gotoSysByWid(id);
  }
}
