import { type Button, Component, component, Label, type List, type SceneNode } from '../../engine';
import { MainTextDic } from '../tips/MainTextDic';

declare global {
  interface Components {
    AgreeUI: AgreeUI;
  }
}

const WIDTH = 640;

/** The window in which an agreement can be read. */
@component('AgreeUI')
export class AgreeUI extends Component {
  /** A line of the text a row. */
  list!: List;
  btAgree!: Button;
  unBtAgree!: Button;
  btClose!: Button;
  tranList!: SceneNode;
  tranMask!: SceneNode;
  lbConfirm!: Label;
  lbCancle!: Label;
  lbTitle!: Label;
  listContent!: SceneNode;

  onAgree: (() => void) | null = null;
  onUnAgree: (() => void) | null = null;
  onClose: (() => void) | null = null;
  #lines: readonly string[] = [];

  override onLoad(): void {
    this.lbConfirm.text = MainTextDic.s26;
    this.lbCancle.text = MainTextDic.s23;
    this.btAgree.node.on('click', () => this.onAgree?.());
    this.unBtAgree.node.on('click', () => this.onUnAgree?.());
    this.btClose.node.on('click', () => this.onClose?.());
    this.list.renderEvent = (row, index) => this.#draw(row, index);
  }

  /** With buttons to agree and disagree, or just to be closed. */
  setST(withButtons: boolean): void {
    const height = withButtons ? 700 : 830;
    for (const node of [this.tranList, this.tranMask]) node.setSize(WIDTH, height);
    this.btAgree.node.active = this.unBtAgree.node.active = withButtons;
    this.btClose.node.active = !withButtons;
  }

  setTitle(text: string): void {
    this.lbTitle.text = text;
  }

  setContent(lines: readonly string[]): void {
    this.#lines = lines;
    this.list.numItems = lines.length;
  }

  #draw(row: SceneNode, index: number): void {
    row.getComponent(Label)!.text = this.#lines[index]!;
  }
}
