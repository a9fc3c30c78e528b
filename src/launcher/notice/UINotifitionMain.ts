import { type Button, Component, component, type Label, type SceneNode, type WebView } from '../../engine';
import type { UINotifitionBtn } from './UINotifitionBtn';

declare global {
  interface Components {
    'login/UINotifitionMain': UINotifitionMain;
  }
}

/** The nodes and components that the prefab of the notice board provides */
@component('login/UINotifitionMain')
export class UINotifitionMain extends Component {
  wb!: WebView;
  richTx!: Label;
  contentNode!: SceneNode;
  scrollNode!: SceneNode;
  btn: UINotifitionBtn[] = [];
  btnClose!: Button;
  title!: Label;

  /** A web page lies above the whole game, so it gives way to a window that opens later. */
  override update(): void {
    this.wb.enabled = this.node.parent?.children.at(-1) === this.node;
  }
}
