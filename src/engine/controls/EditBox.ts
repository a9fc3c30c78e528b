import type { Label } from '../drawing/Label';
import { Component } from '../scene/Component';
import { component } from '../scene/registry';
import { watched } from '../scene/watched';
import type { SceneTouch } from '../touch/SceneTouch';
import { typing } from './typing';

declare global {
  interface Components {
    EditBox: EditBox;
  }
  interface NodeEvents {
    /** Sent when the player changed the text of the node's edit box. */
    'text-changed': [box: EditBox];
    'editing-ended': [box: EditBox];
  }
}

/** A text that the player can edit. A tap on the node begins the editing; a tap elsewhere or enter ends it. */
@component('EditBox', { copies: ['maxLength', 'multiline'] })
export class EditBox extends Component {
  @watched textLabel: Label | null = null;
  @watched placeholderLabel: Label | null = null;
  /** The current text. Setting it by code sends no event. */
  @watched text = '';
  /** The text shown while the box is empty. */
  @watched placeholder = '';
  /** True: dots are shown instead of the letters. */
  @watched password = false;
  multiline = false;
  /** The maximum length in characters; 0 means no limit. */
  maxLength = 0;

  override onLoad(): void {
    this.changed();
  }

  override onEnable(): void {
    this.node.on('touch-end', this.tapped, this);
  }

  override onDisable(): void {
    this.node.off('touch-end', this.tapped, this);
    this.blur();
  }

  get focused(): boolean {
    return typing.box === this;
  }

  focus(): void {
    if (!this.enabledInHierarchy || this.focused) return;
    typing.box?.blur();
    typing.box = this;
    typing.field?.open(this);
    this.changed();
  }

  /** Ends the editing. */
  blur(): void {
    if (!this.focused) return;
    typing.box = null;
    typing.field?.close();
    this.changed();
    this.node.emit('editing-ended', this);
  }

  /** Called when the player types, with the whole new text. What exceeds `maxLength` is cut off. */
  type(text: string): void {
    const kept = this.maxLength > 0 ? [...text].slice(0, this.maxLength).join('') : text;
    if (kept === this.text) return;
    this.text = kept;
    this.node.emit('text-changed', this);
  }

  /** Updates the labels. */
  changed(): void {
    if (!this.life.loaded) return;
    const { textLabel, placeholderLabel, text } = this;
    // The page's text field shows the letters itself.
    const isCovered = this.focused && typing.field !== null;
    if (textLabel !== null) {
      textLabel.text = this.password ? '•'.repeat([...text].length) : text;
      textLabel.enabled = !isCovered;
    }
    if (placeholderLabel !== null) {
      placeholderLabel.text = this.placeholder;
      placeholderLabel.enabled = text === '' && !isCovered;
    }
  }

  private tapped(touch: SceneTouch): void {
    touch.stop();
    this.focus();
  }
}
