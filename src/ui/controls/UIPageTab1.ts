import {
  Button,
  component,
  Layout,
  type Prefab,
  type SceneNode,
  type ScrollView,
  Widget,
} from '../../engine';
import { recoverUseNode } from '../../framework/common/reuse';
import { IS_NULL } from '../../framework/common/values';
import { BaseComponent } from '../../framework/ecs/BaseComponent';
import { UIPageTabItem1 } from './UIPageTabItem1';

declare global {
  interface Components {
    UIPageTab1: UIPageTab1;
  }
}

/** The most tabs that fit without scrolling. */
const FEW = 4;
/** How far the bar's left edge moves to the right if there are more tabs. */
const SHIFT = 30;
/** Seconds in which a tab scrolls into view. */
const REVEAL = 0.2;

/** A bar of tabs for switching pages. It scrolls sideways. */
@component('UIPageTab1')
export class UIPageTab1 extends BaseComponent {
  /** A tab: a button with a `UIPageTabItem1`. */
  itemPfb!: Prefab;
  scroll!: ScrollView;

  /** Called once for each newly created node. */
  onItemCreator: ((node: SceneNode, i: number) => void) | null = null;
  /** Draws a tab and may mark it as selected. */
  itemBtnRender: ((tab: UIPageTabItem1, i: number) => void) | null = null;
  /**
   * Called on a tap; if it returns false, the screen itself updates the selection. A promise tells later whether the page
   * has come; if it is null, the tab is no longer selected, and the next tap on it asks for the page again.
   */
  itemBtnSelector: ((tab: UIPageTabItem1, i: number) => unknown) | null = null;

  private selected: UIPageTabItem1 | null = null;
  private isShifted = false;

  /** Draws `count` tabs; afterwards no tab is selected. */
  updateBtnNum(count: number): void {
    this.select(null);
    this.shift(count > FEW);
    recoverUseNode(
      this.scroll.content,
      count,
      (node, i) => this.itemBtnRender?.(tabOn(node), i),
      (i) => this.makeTab(i),
    );
  }

  /** Scrolls to a tab and taps it. */
  clickIdxBtn(i: number): void {
    this.moveToIdx(i);
    this.scroll.content.children[i]?.getComponent(Button)?.click();
  }

  /** Scrolls a tab to the left edge, as far as the bar can scroll. */
  moveToIdx(i: number): void {
    const { content } = this.scroll;
    const tab = content.children[i];
    if (!tab) return;
    // New tabs get their positions only now.
    content.getComponent(Layout)?.layOut();
    this.scroll.scrollToOffset({ x: tab.x - tab.width / 2, y: tab.y });
  }

  /** Scrolls until a tab that an edge cuts is completely visible. */
  private reveal({ x, width }: SceneNode): void {
    const { scroll } = this;
    const [from, to] = [x + width / 2 - scroll.view.width, x - width / 2];
    const seen = Math.min(Math.max(scroll.offset.x, from), to);
    if (seen !== scroll.offset.x) scroll.scrollToOffset({ x: seen, y: 0 }, REVEAL);
  }

  private makeTab(i: number): SceneNode {
    const node = this.itemPfb.instantiate();
    this.scroll.content.addChild(node);
    node.on('click', () => this.tap(tabOn(node), i), this);
    this.onItemCreator?.(node, i);
    return node;
  }

  private tap(tab: UIPageTabItem1, i: number): void {
    this.reveal(tab.node);
    if (tab === this.selected) return;
    const answer = this.itemBtnSelector?.(tab, i);
    if (IS_NULL(answer) || answer) this.select(tab);
    if (answer instanceof Promise) void answer.then((page) => this.forget(tab, page));
  }

  private forget(tab: UIPageTabItem1, page: unknown): void {
    if (page !== null || this.selected !== tab) return;
    // The screen marks the page that it still shows.
    this.updateBtnNum(this.scroll.content.children.filter(({ active }) => active).length);
  }

  private select(tab: UIPageTabItem1 | null): void {
    this.selected = tab;
    // The screen itself may have marked another tab.
    for (const node of this.scroll.content.children) tabOn(node).selected = tabOn(node) === tab;
  }

  private shift(on: boolean): void {
    if (on === this.isShifted) return;
    this.isShifted = on;
    const widget = this.scroll.node.getComponent(Widget);
    if (widget) widget.left += on ? SHIFT : -SHIFT;
  }
}

const tabOn = (node: SceneNode): UIPageTabItem1 => node.getComponent(UIPageTabItem1)!;
