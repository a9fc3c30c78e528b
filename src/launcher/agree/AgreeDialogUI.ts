import { type Button, Component, component, type Label, type RichText } from '../../engine';
import { MainTextDic } from '../tips/MainTextDic';

declare global {
  interface Components {
    AgreeDialogUI: AgreeDialogUI;
  }
}

@component('AgreeDialogUI')
export class AgreeDialogUI extends Component {
  btAgree!: Button;
  unBtAgree!: Button;
  btClose!: Button;
  lbConfirm!: Label;
  lbCancle!: Label;
  lbTitle!: Label;
  rtContent!: RichText;

  onAgree: (() => void) | null = null;
  onUnAgree: (() => void) | null = null;
  onClose: (() => void) | null = null;

  override onLoad(): void {
    this.lbConfirm.text = MainTextDic.s26;
    this.lbCancle.text = MainTextDic.s23;
    this.btAgree.node.on('click', () => this.onAgree?.());
    this.unBtAgree.node.on('click', () => this.onUnAgree?.());
    this.btClose.node.on('click', () => this.onClose?.());
  }

  setTitle(text: string): void {
    this.lbTitle.text = text;
  }
}
