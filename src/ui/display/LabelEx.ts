import { Component, component, isValid, Label, RichText } from '../../engine';
import { TextLanguage } from '../../framework/common/TextLanguage';

declare global {
  interface Components {
    LabelEx: LabelEx;
  }
}

/**
 * Shows a text of the text tables in the label or rich text on its node. A prefab sets it after those: the text is set
 * as soon as the node is created, so that it never replaces a text that a screen sets later.
 */
@component('LabelEx', { copies: ['_languageID'] })
export class LabelEx extends Component {
  _languageID = 0;
  private text: Label | RichText | null = null;

  get label(): Label | null {
    const text = this.shown;
    return text instanceof Label ? text : null;
  }

  get richText(): RichText | null {
    const text = this.shown;
    return text instanceof RichText ? text : null;
  }

  /** The visible text. Code can set a text here that is not in the tables. */
  get string(): string {
    return this.shown?.text ?? '';
  }

  set string(text: string) {
    if (this.shown) this.shown.text = text;
  }

  /** The id of the text; 0 keeps the text of the prefab. */
  get languageID(): number {
    return this._languageID;
  }

  set languageID(id: number) {
    if (id === 0 && this._languageID === 0) return;
    this._languageID = id;
    this.string = TextLanguage.getText(id);
  }

  private get shown(): Label | RichText | null {
    if (!isValid(this.text)) this.text = this.node.getComponent(Label) ?? this.node.getComponent(RichText);
    return this.text;
  }
}
