import {
  type Button,
  Component,
  component,
  type Label,
  type RichText,
  type Sprite,
  storage,
  type Toggle,
} from '../../engine';
import { Switch } from '../Switch';
import { MainTextDic } from '../tips/MainTextDic';
import { LoginTool } from './LoginTool';

declare global {
  interface Components {
    LoginUI: LoginUI;
  }
}

const GUIDE_KEY = 'GUIDEOPEN';
const { s51, s52, s53, s54 } = MainTextDic;
const CAPTIONS = [s51, s53, s52, s54];

/** The nodes and components that the prefab of the login screen provides */
@component('LoginUI')
export class LoginUI extends Component {
  btnStart!: Button;
  btnServer!: Button;
  btnAccount!: Button;
  btnNotice!: Button;
  btnClear!: Button;
  btnAgeTips!: Button;
  btnSDK!: Button;
  btnGm!: Button;
  btnGuide!: Button;
  startLb!: Label;
  serverLb!: Label;
  verLb!: Label;
  lbHealth!: Label;
  lbBanhao!: Label;
  lbLoginST!: Label;
  txSDK!: Label;
  gmLb!: Label;
  guideBtnLb!: Label;
  /** Captions, in the order of `CAPTIONS`. */
  lbs: Label[] = [];
  statusSp!: Sprite;
  bgSp!: Sprite;
  logoSp!: Sprite;
  toAgree!: Toggle;
  rtAgree!: RichText;
  DebugBtns: Button[] = [];

  override onLoad(): void {
    this.showGuide();
    this.toAgree.setSilently(LoginTool.isAgree());
    this.toAgree.node.on('toggle', ({ checked }) => LoginTool.setAgree(checked));
    for (const [i, label] of this.lbs.entries()) label.text = CAPTIONS[i] ?? '';
    this.btnGm.node.on('click', () => {
      Switch.GM = !Switch.GM;
      this.gmLb.text = Switch.GM ? '关闭gm' : '开启gm';
    });
    this.btnGuide.node.on('click', () => {
      storage.set(GUIDE_KEY, this.isGuideOn ? 'OFF' : 'ON');
      this.showGuide();
    });
  }

  private get isGuideOn(): boolean {
    const choice = Switch.DEBUG ? storage.get(GUIDE_KEY) : null;
    return choice ? choice === 'ON' : Switch.GUI;
  }

  private showGuide(): void {
    const isOn = this.isGuideOn;
    if (Switch.DEBUG) Switch.GUI = isOn;
    this.guideBtnLb.text = `指引${isOn ? 'ON' : 'OFF'}`;
  }
}
