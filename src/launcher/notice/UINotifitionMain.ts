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
}
