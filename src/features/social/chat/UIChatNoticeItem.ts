import { component, type Label, type SceneNode } from '../../../engine';
import { BaseComponent } from '../../../framework/ecs/BaseComponent';
import { GameModel } from '../../../models/GameModel';
import type { NoticeRecord } from './ChatList';
import type { UIDateLine } from './UIDateLine';

declare global {
  interface Components {
    'Chat/UIChatNoticeItem': UIChatNoticeItem;
  }
}

const EDGE = 28;

/** A notice from the server to all players. */
@component('Chat/UIChatNoticeItem')
export class UIChatNoticeItem extends BaseComponent {
  noticeLb!: Label;
  bg!: SceneNode;
  date!: UIDateLine;

  updateData({ noticeItem, preSendTime }: NoticeRecord): void {
    const { node, noticeLb, bg, date } = this;
    noticeLb.text = GameModel.inst.MChat.getNoticeContent(noticeItem);
    noticeLb.settle();
    bg.setSize(bg.width, noticeLb.node.height + EDGE);
    const above = date.show(noticeItem.tsp, preSendTime);
    node.setSize(node.width, bg.height + above);
    date.node.setPosition(0, node.height / 2 - above / 2);
    bg.setPosition(0, -above / 2);
    noticeLb.node.setPosition(noticeLb.node.position.x, (bg.height - EDGE - above) / 2);
  }
}
