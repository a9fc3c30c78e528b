import { clock, Component, component, isValid, Label, type SceneNode } from '../../engine';
import { TextLanguage } from '../../framework/common/TextLanguage';
import { clamp } from '../../framework/common/values';
import { regClassNameSign } from '../../framework/ecs/classSigns';
import { PathDefine } from '../../framework/loader/PathDefine';
import { DuelType } from '../engine/defs/DuelEnums';
import { DuelBaseNode } from '../figures/DuelBaseNode';
import { DuelNodePool } from '../figures/DuelNodePool';

const KEY = 'DuelAssistHeroDialog';
const LETTER = 26;
const LINE = 12;
const HEIGHT = 50.4;
/** The largest distance of a bubble's side from the middle of the screen. */
const ROOM = 352;

declare global {
  interface Components {
    DuelBubblePlace: DuelBubblePlace;
  }
}

/**
 * Keeps a bubble on the screen while its speaker moves, and in front of the words that blows leave. Near an edge only the
 * arrow stays above him.
 */
@component('DuelBubblePlace')
class DuelBubblePlace extends Component {
  override lateUpdate(): void {
    const { x, parent, _prefabNode } = this.node as DuelAssistHeroDialog;
    if (parent) this.node.siblingIndex = parent.children.length - 1;
    const box = _prefabNode?.find('Node');
    const paper = box?.find('zd_pop_bg');
    if (!box || !paper) return;
    const at = x + box.x;
    const room = ROOM - paper.width / 2;
    paper.x = box.find('Label')!.x = clamp(-room, room, at) - at;
  }
}

/** The speech bubble of a unit */
@regClassNameSign(KEY)
export class DuelAssistHeroDialog extends DuelBaseNode {
  constructor(prefab: string) {
    super(prefab);
    this.addComponent(DuelBubblePlace);
  }

  static create(
    textId: number,
    parent: SceneNode,
    side = DuelType.atkDuel,
    done?: () => void,
  ): DuelAssistHeroDialog {
    const prefab = PathDefine.duelPath.duelAssistHeroDialog_prefab;
    const bubble = DuelNodePool.take(KEY, () => new DuelAssistHeroDialog(prefab));
    parent.addChild(bubble);
    bubble.write(TextLanguage.getText(textId));
    void bubble.play(side === DuelType.atkDuel ? KEY_CLIP : `${KEY_CLIP}2`).then(() => {
      DuelNodePool.add_obj_to_pool(KEY, bubble);
      done?.();
    });
    return bubble;
  }

  protected write(text: string): void {
    const label = this._prefabNode?.find('Node')?.findComponents(Label)[0];
    const paper = this._prefabNode?.find('Node/zd_pop_bg');
    if (!label || !paper) return;
    label.node.setSize(LETTER * Math.min(text.length, LINE), HEIGHT);
    label.text = text;
    // The label's size is known only a moment later.
    clock.after(1, () => {
      if (isValid(paper)) paper.setSize(label.node.width + 30, label.node.height + 20);
    });
  }
}

const KEY_CLIP = 'duelAssistHeroDialog';
