import { Component, component, isValid, Label, RichText } from '../../engine';
import { TextLanguage } from '../../framework/common/TextLanguage';

declare global {
  interface Components {
    LabelEx: LabelEx;
  }
}

/** Shows a text of the text tables in the label or rich text on its node. */
@component('LabelEx', { copies: ['_languageID'] })
export class LabelEx extends Component {
  private _languageID = 0;
  #text: Label | RichText | null = null;

  /** Early, so that a text that a screen writes as it opens stays. */
  override onLoad(): void {
    if (this._languageID !== 0) this.languageID = this._languageID;
  }

  get label(): Label | null {
    const text = this.#shown;
    return text instanceof Label ? text : null;
  }

  get richText(): RichText | null {
    const text = this.#shown;
    return text instanceof RichText ? text : null;
  }

  /** What is shown now; code writes texts here that it has put together itself. */
  get string(): string {
    return this.#shown?.text ?? '';
  }

  set string(text: string) {
    if (this.#shown) this.#shown.text = text;
  }

  /** The id of the text; 0 leaves the text that the prefab has. */
  get languageID(): number {
    return this._languageID;
  }

  set languageID(id: number) {
    this._languageID = id;
    this.string = TextLanguage.getText(id);
  }

  get #shown(): Label | RichText | null {
    if (!isValid(this.#text)) this.#text = this.node.getComponent(Label) ?? this.node.getComponent(RichText);
    return this.#text;
  }
}
