import { Button, component, Layout, type Prefab, ResizeMode, type SceneNode, ScrollView } from '../../engine';
import { recoverUseNode } from '../../framework/common/reuse';
import { BaseComponent } from '../../framework/ecs/BaseComponent';

declare global {
  interface Components {
    PageMenusComp: PageMenusComp;
  }
}

type OnButton = ((button: SceneNode, index: number) => void) | null;

/**
 * A row of buttons with separators between them. It is on the node of a `ScrollView` and scrolls if there is no room.
 */
@component('PageMenusComp')
export class PageMenusComp extends BaseComponent {
  /** The parent of the buttons, with a `Layout`. */
  content!: SceneNode;
  splitPfb!: Prefab;
  btnPfb!: Prefab;

  /** Called with a button and its index from 0: to draw it, when it is tapped, and once when it is created. */
  listRenderer: OnButton = null;
  listSelector: OnButton = null;
  onBtnCreate: OnButton = null;

  setPageNum(count: number): void {
    // Buttons and separators alternate; a button is at both ends.
    const places = Math.max(2 * count - 1, 0);
    const draw = (node: SceneNode, place: number): void => {
      if (place % 2 === 0) this.listRenderer?.(node, place / 2);
    };
    recoverUseNode(this.content, places, draw, (place) => this.make(place));
    this.fit(places === 0);
  }

  /** Taps the button and scrolls to it. */
  clickPage(index: number): void {
    const button = this.content.children[2 * index];
    if (!button) return;
    button.getComponent(Button)?.click();
    const scroll = this.scroll;
    if (scroll.horizontal) scroll.scrollToShare({ x: button.x / this.content.width, y: 0 });
  }

  private get scroll(): ScrollView {
    return this.node.getComponent(ScrollView)!;
  }

  private make(place: number): SceneNode {
    const isButton = place % 2 === 0;
    const node = (isButton ? this.btnPfb : this.splitPfb).instantiate();
    this.content.addChild(node);
    if (!isButton) return node;
    this.onBtnCreate?.(node, place / 2);
    node.on('click', () => this.listSelector?.(node, place / 2));
    return node;
  }

  private fit(isEmpty: boolean): void {
    const scroll = this.scroll;
    const layout = this.content.getComponent(Layout)!;
    if (isEmpty) {
      this.content.width = 0;
      return;
    }
    layout.resizeMode = ResizeMode.CONTAINER;
    layout.layOut();
    const room = scroll.view.width;
    scroll.horizontal = this.content.width > room;
    if (scroll.horizontal) return;
    layout.resizeMode = ResizeMode.NONE;
    this.content.width = room;
  }
}
