import {
  type Button,
  component,
  display,
  Layout,
  type List,
  type SceneNode,
  type ScrollView,
} from '../../engine';
import { EntityView } from '../../framework/ecs/EntityView';

declare global {
  interface Components {
    MainActListUI: MainActListUI;
  }
}

/** Most icons visible side by side. */
const ACROSS = 5;
/** From this screen height on there is space for a second row. */
const TALL = 1500;
/** Seconds to scroll to the next icons, and between two updates of the marks. */
const GLIDE = 0.25;
const BETWEEN_LOOKS = 0.3;

@component('MainActListUI', { single: true })
export class MainActListUI extends EntityView {
  /** Folds both lists, and unfolds them. */
  btnToggle!: Button;
  arrow!: SceneNode;
  /** Shown when the folded lists contain a red dot. */
  foldedDot!: SceneNode;
  topParent!: SceneNode;
  topScroll!: ScrollView;
  /** Scrolls to the icons hidden on the left; `moreDot` is shown when one of them has a red dot. */
  btnMore!: Button;
  moreDot!: SceneNode;
  rightList!: List;

  override onLoad(): void {
    this.btnMore.node.on('click', this.showMore, this);
    this.topScroll.node.on('scrolling', this.updateMarks, this);
    this.topScroll.node.on('scroll-ended', this.showWholeIcons, this);
    // Checked regularly, because red dots can change at any time.
    this.schedule(this.updateMarks, BETWEEN_LOOKS);
  }

  /** Sets the number of rows and the width, according to the number of icons and the screen's height. */
  fitTop(): void {
    const { topParent, topScroll } = this;
    const count = topParent.children.filter(({ active }) => active).length;
    const layout = topParent.getComponent(Layout)!;
    layout.constraintNum = Math.min(display.height < TALL ? 1 : 2, Math.ceil(count / ACROSS)) || 1;
    layout.layOut();
    const [icon] = topParent.children;
    const widest = icon ? ACROSS * (icon.width + layout.spacingX) - layout.spacingX : 0;
    for (const frame of [topScroll.view, topScroll.node])
      frame.setSize(Math.min(topParent.width, widest), topParent.height);
    this.updateMarks();
  }

  private updateMarks(): void {
    const { topParent, topScroll } = this;
    const isOpen = topParent.active;
    const { x } = topScroll.offset;
    const isLit = (icon: SceneNode): boolean => icon.active && icon.find('redPoint')?.active === true;
    this.btnMore.node.active = isOpen && x > 1;
    this.moreDot.active = topParent.children.some((icon) => isLit(icon) && icon.x + topParent.width < x);
    this.foldedDot.active = !isOpen && topParent.children.some(isLit);
    this.arrow.angle = isOpen ? 0 : 180;
  }

  /** Scrolls on to the nearest place where no icon is cut off. */
  private showWholeIcons(): void {
    const { topParent, topScroll } = this;
    const step = (topParent.children[0]?.width ?? 0) + topParent.getComponent(Layout)!.spacingX;
    const { x } = topScroll.offset;
    const to = Math.round(x / step) * step;
    if (Math.abs(to - x) > 1) topScroll.scrollToOffset({ x: to, y: 0 }, GLIDE);
  }

  private showMore(): void {
    const { topScroll } = this;
    topScroll.scrollToOffset({ x: topScroll.offset.x - topScroll.view.width, y: 0 }, GLIDE);
  }
}
