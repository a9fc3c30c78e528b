import { ClipPlayer, Label } from '../../engine';
import { ViewImpl } from '../view/ViewImpl';

/** Shows one short message at a time; a new one replaces the previous one. */
export class TipImpl extends ViewImpl<undefined> {
  static readonly NAME = 'tipImpl';
  readonly prefab = 'assets/resources/front/tipItem';
  private player!: ClipPlayer;
  private label!: Label;
  private finish: (() => void) | null = null;

  override onInit(): void {
    const ground = this.node!.find('img_bg')!;
    ground.active = true;
    this.label = ground.find('label_desc')!.getComponent(Label)!;
    this.player = this.node!.getComponent(ClipPlayer)!;
    // Also emitted when the layer is removed together with the tip.
    this.player.events.on('stop', this.end, this);
  }

  addMsgTip(text: string, finish: () => void): void {
    this.finish?.();
    this.finish = finish;
    this.label.text = text;
    this.player.play();
  }

  private end(): void {
    const finish = this.finish;
    this.finish = null;
    finish?.();
    this.node?.destroy();
    // The next tip creates a new view.
    this.onDestory();
  }
}
