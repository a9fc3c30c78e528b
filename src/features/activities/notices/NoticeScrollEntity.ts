import { SysDefine } from '../../../base/SysDefine';
import { BindId, BindSys } from '../../../framework/ecs/Bind';
import { regClassNameSign } from '../../../framework/ecs/classSigns';
import { Entity } from '../../../framework/ecs/Entity';
import type { Message } from '../../../framework/ecs/Message';
import { MsgDefine } from '../../../framework/ecs/MsgDefine';
import { PathDefine } from '../../../framework/loader/PathDefine';
import { GameModel } from '../../../models/GameModel';
import type { UINoticeScrollMain } from './UINoticeScrollMain';

/** The banner whose texts run across the screen one after the other; filled by the chat model. */
@BindSys(SysDefine.NoticeScroll)
@regClassNameSign('NoticeScrollEntity')
export class NoticeScrollEntity extends Entity<UINoticeScrollMain, string[]> {
  override prefabPath = PathDefine.uiCommon.noticeNode_prefab;
  override isOcclusion = false;
  private queue: string[] = [];

  override onLoadBefore(): void {
    GameModel.inst.MChat.showScrollNotice = true;
  }

  override onInit(): void {
    // Uses the same array, not a copy: more texts may be added before the banner opens.
    this.queue = this.param;
    this.view.moveEnd = () => this.next();
  }

  override onEnter(): void {
    this.next();
  }

  override onDestroy(): void {
    GameModel.inst.MChat.showScrollNotice = false;
  }

  private next(): void {
    const text = this.queue.shift();
    if (text === undefined) this.dispose();
    else this.view.play(text);
  }

  @BindId(MsgDefine.addScrollNoticeContent)
  protected _onMore({ cMsg }: Message<null, { content: string[] }>): void {
    this.queue.push(...cMsg.content);
  }

  @BindId(MsgDefine.closeScrollNotice)
  protected _onClose(): void {
    this.dispose();
  }
}
