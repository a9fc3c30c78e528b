import { component, type Label, Layout, type List, type SceneNode } from '../../engine';
import { EntityView } from '../../framework/ecs/EntityView';

declare global {
  interface Components {
    GodWarCrossDisplayView: GodWarCrossDisplayView;
  }
}

@component('GodWarCrossDisplayView')
export class GodWarCrossDisplayView extends EntityView {
  /** Place for the figure of the champion's hero. */
  firstSkel!: SceneNode;
  firstNameLb!: Label;
  firstSnAddLb!: Label;
  /** One row for each rank, with a `GodWarDisplayPit` for each player. */
  list!: List;
  likeNode!: SceneNode;

  onListRender: (node: SceneNode, index: number) => void = () => {};
  onClickClose(): void {}
  onClickFirst(): void {}
  onClickLike(): void {}

  override onLoad(): void {
    this.list.renderEvent = (node, i) => {
      arrange(node, i === 0);
      this.onListRender(node, i);
    };
  }

  setFirst(name: string, server: string): void {
    this.firstNameLb.text = name;
    this.firstSnAddLb.text = server;
  }

  setListNum(count: number): void {
    this.list.numItems = count;
  }
}

const GAPS = { first: 36, others: 25 } as const;
const SIZES = { first: [229, 239], others: [209, 219] } as const;

/** The first row holds only the runner-up: it is larger and has no title. */
function arrange(row: SceneNode, isFirst: boolean): void {
  const kind = isFirst ? 'first' : 'others';
  row.find('top')!.active = !isFirst;
  const layout = row.find('layout')!;
  layout.getComponent(Layout)!.spacingX = GAPS[kind];
  const [width, height] = SIZES[kind];
  for (const place of layout.children) place.setSize(width, height);
}
