import { Component } from '../scene/Component';
import { component } from '../scene/registry';
import { watched } from '../scene/watched';

declare global {
  interface Components {
    WebView: WebView;
  }
}

/** Shows a web page in the rectangle of its node. */
@component('WebView')
export class WebView extends Component {
  /** Shows the page and returns a function that closes it. Null when the platform has no web views. */
  static open: ((view: WebView) => () => void) | null = null;

  @watched url = '';
  private close: (() => void) | null = null;

  override onEnable(): void {
    this.changed();
  }

  override onDisable(): void {
    this.close?.();
    this.close = null;
  }

  changed(): void {
    if (!this.enabledInHierarchy) return;
    this.close?.();
    this.close = this.url && WebView.open ? WebView.open(this) : null;
  }
}
