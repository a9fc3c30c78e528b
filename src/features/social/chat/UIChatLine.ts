import { component, Label, type SceneNode } from '../../../engine';
import { timeToDateHHMM } from '../../../framework/common/timeTexts';
import { BaseComponent } from '../../../framework/ecs/BaseComponent';
import type { UIAvatarComp } from '../../../ui/composite/UIAvatarComp';
import type { ChatRecord } from './ChatList';

declare global {
  interface Components {
    'Chat/UIChatLine': UIChatLine;
  }
}

/** Space between the text and its bubble, horizontally and vertically, as the sum of both sides. */
const [ACROSS, ALONG] = [42.5, 28.25];
/** Texts below this height have a single line. */
const SINGLE = 40;

/** A message: those of other players are on the left, the player's own on the right. */
@component('Chat/UIChatLine')
export class UIChatLine extends BaseComponent {
  avatar!: UIAvatarComp;
  nameLb!: Label;
  timeLb!: Label;
  msgLb!: Label;
  /** The bubble. */
  content!: SceneNode;
  /** How wide a text may be. */
  widest = 468;

  /** Draws a message and returns the height of its bubble. */
  show({ chatItem, playInfo }: ChatRecord): number {
    const { nameLb, timeLb, msgLb, content } = this;
    const server = chatItem.sn ? `-[${chatItem.sn}]` : '';
    nameLb.text = `${playInfo?.name ?? ''}${server}`;
    timeLb.text = timeToDateHHMM(chatItem.tsp);
    this.avatar.updateData(playInfo);
    msgLb.text = chatItem.msg;
    msgLb.node.width = this.widest;
    msgLb.settle();
    const { height } = msgLb.node;
    const width = height < SINGLE ? Math.ceil(Label.measure?.(msgLb).x ?? this.widest) : this.widest;
    msgLb.node.width = width;
    content.setSize(width + ACROSS, height + ALONG);
    return content.height;
  }
}
