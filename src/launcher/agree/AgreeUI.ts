import { component, Label, type List, type SceneNode } from '../../engine';
import { AgreeWindow } from './AgreeWindow';

declare global {
  interface Components {
    AgreeUI: AgreeUI;
  }
}

const WIDTH = 640;

/** The window in which an agreement can be read. */
@component('AgreeUI')
export class AgreeUI extends AgreeWindow {
  /** Each row shows one line of the text. */
  list!: List;
  tranList!: SceneNode;
  tranMask!: SceneNode;
  listContent!: SceneNode;

  private lines: readonly string[] = [];

  override onLoad(): void {
    super.onLoad();
    this.list.renderEvent = (row, index) => this.draw(row, index);
  }

  /** Shows either the buttons to agree and disagree, or only a button to close the window. */
  setST(withButtons: boolean): void {
    const height = withButtons ? 700 : 830;
    for (const node of [this.tranList, this.tranMask]) node.setSize(WIDTH, height);
    this.btAgree.node.active = this.unBtAgree.node.active = withButtons;
    this.btClose.node.active = !withButtons;
  }

  setContent(lines: readonly string[]): void {
    this.lines = lines;
    this.list.numItems = lines.length;
  }

  private draw(row: SceneNode, index: number): void {
    row.getComponent(Label)!.text = this.lines[index]!;
  }
}
