import type { SceneNode } from '../engine';
import { getDuelUINode, getFullScreenUINode } from '../framework/common/uiNodes';

/** What shakes and moves with the field, from back to front. */
const FIELD_LAYERS = [
  'sceneNode',
  'shadowNode',
  'blackBgNodePvP',
  'skillBottomNode',
  'heroNode',
  'otherBuffNode',
  'LineNodePvp',
  'localNode1',
  'heroNodePvP',
  'bloodNodePvP',
  'bloodNode',
  'petNode',
  'skillTopNode',
  'hurtNumNode',
  'skillPicNode',
  'dieTxNode1',
] as const;

/** What stands still above it: the top view, the board, panels, banners and results. */
const SCREEN_LAYERS = [
  'dataNode1',
  'xiaoXiaoNode',
  'dataNode1_9',
  'dataNode2',
  'dataNode3',
  'resultNode',
] as const;

export type DuelLayer = (typeof FIELD_LAYERS)[number] | (typeof SCREEN_LAYERS)[number];

/** The layers of a battle. The camera moves and sizes `layout`, blows shake `dynamic`. */
export class DuelNodes {
  readonly root = getFullScreenUINode('duelView');
  readonly layout = getDuelUINode('layoutNode');
  readonly dynamic = getDuelUINode('dynamicNode');
  readonly static = getDuelUINode('staticNode');
  readonly layers = {} as Record<DuelLayer, SceneNode>;

  constructor() {
    this.root.addChild(this.layout);
    this.layout.addChild(this.dynamic);
    this.root.addChild(this.static);
    for (const name of FIELD_LAYERS) this.#add(name, this.dynamic);
    for (const name of SCREEN_LAYERS) this.#add(name, this.static);
  }

  #add(name: DuelLayer, parent: SceneNode): void {
    const layer = getDuelUINode(name);
    parent.addChild(layer);
    this.layers[name] = layer;
  }
}
