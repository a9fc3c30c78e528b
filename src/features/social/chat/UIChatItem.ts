import { component, type SceneNode, tween } from '../../../engine';
import { BaseComponent } from '../../../framework/ecs/BaseComponent';
import { GameModel } from '../../../models/GameModel';
import type { StateView } from '../../../ui/display/StateView';
import type { ChatRecord } from './ChatList';
import type { UIChatLine } from './UIChatLine';
import type { UIDateLine } from './UIDateLine';

declare global {
  interface Components {
    'Chat/UIChatItem': UIChatItem;
  }
}

/** Seconds in which the player's own message appears. */
const APPEARS = 0.16;
const LOWEST = 100;
/** Height of the name above the bubble. */
const ABOVE = 45;

/** A message, below the date if some time has passed since the one before. */
@component('Chat/UIChatItem')
export class UIChatItem extends BaseComponent {
  /** 1 for the player's own messages. */
  stateView!: StateView;
  lineOther!: UIChatLine;
  lineOwn!: UIChatLine;
  /** Contains both kinds of messages, which hang from its upper edge. */
  body!: SceneNode;
  date!: UIDateLine;

  updateData(record: ChatRecord): void {
    const { chatItem, preSendTime } = record;
    const isOwn = chatItem.playerId === GameModel.inst.MRole.playerId;
    this.stateView.CurState = isOwn ? 1 : 0;
    const bubble = (isOwn ? this.lineOwn : this.lineOther).show(record);
    const above = this.date.show(chatItem.tsp, preSendTime);
    const { node } = this;
    node.setSize(node.width, Math.max(LOWEST, bubble + ABOVE) + above);
    this.date.node.setPosition(0, node.height / 2 - above / 2);
    this.body.setPosition(0, node.height / 2 - above);
  }

  /** Lets the player's own new message grow out of its bubble's tail. */
  appear(): void {
    const { content } = this.lineOwn;
    content.scale = { x: 0, y: 0 };
    tween(content)
      .to(APPEARS, { scale: { x: 1, y: 1 } }, 'backOut')
      .start();
  }
}
