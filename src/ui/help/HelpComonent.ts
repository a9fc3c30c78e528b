import { component } from '../../engine';
import { Strings } from '../../framework/common/Strings';
import { BaseComponent } from '../../framework/ecs/BaseComponent';
import { Global } from '../../framework/hub/Global';
import { HelpDescId } from '../../base/HelpIdDefine';
import { SysDefine } from '../../base/SysDefine';

declare global {
  interface Components {
    HelpComonent: HelpComonent;
  }
}

/** Makes the button on its node open a help page. */
@component('HelpComonent')
export class HelpComonent extends BaseComponent {
  /** The id of the page's text. */
  sysId = HelpDescId.H3140001;
  titleId = Strings.s70020;

  override start(): void {
    this.node.on('click', this.open, this);
  }

  private open(): void {
    Global.open(SysDefine.Help, [this.titleId, this.sysId]);
  }
}
