import { component, Label, type Prefab, type SceneNode } from '../../engine';
import { BaseComponent } from '../../framework/ecs/BaseComponent';
import { ComboxItem } from './ComboxItem';

declare global {
  interface Components {
    Combox: Combox;
  }
}

/** A button that opens a list of texts to choose from. */
@component('Combox')
export class Combox extends BaseComponent {
  /** The list, shown while it is open. */
  scrollView!: SceneNode;
  /** The chosen text. */
  label!: Label;
  /** A row of the list: a button with a `ComboxItem` and a label on its child "Label". */
  item!: Prefab;
  content!: SceneNode;
  /** The parent of the rows. */
  layout!: SceneNode;

  private isOpen = false;
  private onChoose: ((text: string) => void) | null = null;

  override onLoad(): void {
    this.node.on('click', this.comboxClicked, this);
  }

  /** Replaces the entries. `onChoose` is called at once with the default entry. */
  initItems(entries: readonly string[], onChoose?: ((text: string) => void) | null, defaultIndex = 0): void {
    this.onChoose = onChoose ?? null;
    this.layout.destroyChildren();
    let height = 0;
    for (const text of entries) height += this.addRow(text).height;
    this.content.height = height;
    const first = entries[defaultIndex];
    if (first !== undefined) this.choose(first);
  }

  setLabelStr(text: string): void {
    this.label.text = text;
  }

  comboxClicked(): void {
    this.showHideDropDownBox();
  }

  /** Opens the list, or closes it if it is open. */
  showHideDropDownBox(): void {
    this.setDropBoxState(this.isOpen);
  }

  setDropBoxState(closed: boolean): void {
    this.scrollView.active = !closed;
    this.isOpen = !closed;
  }

  private addRow(text: string): SceneNode {
    const row = this.item.instantiate();
    row.find('Label')!.getComponent(Label)!.text = text;
    row.getComponent(ComboxItem)!.onClickItem = () => {
      this.showHideDropDownBox();
      this.choose(text);
    };
    this.layout.addChild(row);
    return row;
  }

  private choose(text: string): void {
    this.setLabelStr(text);
    this.onChoose?.(text);
  }
}
