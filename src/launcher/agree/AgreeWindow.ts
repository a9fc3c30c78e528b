import { type Button, Component, type Label } from '../../engine';
import { MainTextDic } from '../tips/MainTextDic';

/** What both windows about agreements have: a title, and buttons to agree, to disagree and to close. */
export abstract class AgreeWindow extends Component {
  btAgree!: Button;
  unBtAgree!: Button;
  btClose!: Button;
  lbConfirm!: Label;
  lbCancle!: Label;
  lbTitle!: Label;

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
