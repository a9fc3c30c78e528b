import type { SceneNode } from '../engine';
import { getDuelUINode, getFullScreenUINode } from '../framework/common/uiNodes';

/** Layers that move and shake with the battlefield, from back to front */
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

/** Layers above the battlefield that stand still: the top view, the board, panels, banners and results */
const SCREEN_LAYERS = [
  'dataNode1',
  'xiaoXiaoNode',
  'dataNode1_9',
  'dataNode2',
  'dataNode3',
  'resultNode',
] as const;

export type DuelLayer = (typeof FIELD_LAYERS)[number] | (typeof SCREEN_LAYERS)[number];

/** The layers of a battle. The camera moves and sizes `_layoutNode`, blows shake `_dynamicNode`. */
export class DuelNodes {
  readonly _duelNode = getFullScreenUINode('duelView');
  readonly _layoutNode = getDuelUINode('layoutNode');
  readonly _dynamicNode = getDuelUINode('dynamicNode');
  readonly _staticNode = getDuelUINode('staticNode');
  readonly layers = {} as Record<DuelLayer, SceneNode>;

  constructor() {
    this._duelNode.addChild(this._layoutNode);
    this._layoutNode.addChild(this._dynamicNode);
    this._duelNode.addChild(this._staticNode);
    for (const name of FIELD_LAYERS) this.add(name, this._dynamicNode);
    for (const name of SCREEN_LAYERS) this.add(name, this._staticNode);
  }

  private add(name: DuelLayer, parent: SceneNode): void {
    const layer = getDuelUINode(name);
    parent.addChild(layer);
    this.layers[name] = layer;
  }
}
