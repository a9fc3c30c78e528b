import { type Button, component, type Sprite } from '../../../engine';
import { BaseComponent } from '../../../framework/ecs/BaseComponent';
import { Global } from '../../../framework/hub/Global';
import type { GradeData } from '../../social/ranking/RankDefine';

declare global {
  interface Components {
    'arenaPeak/UIArenaPeakGradeNo': UIArenaPeakGradeNo;
  }
}

/** The pictures of an emblem. `showData` is the message that a tap sends. */
export type GradeBadgeData = Pick<GradeData, 'gradeUrl' | 'lvUrl'> & {
  showData?: { msgId: number; args?: unknown };
};

/** The emblem of a grade, with its step. */
@component('arenaPeak/UIArenaPeakGradeNo')
export class UIArenaPeakGradeNo extends BaseComponent {
  icon!: Sprite;
  num!: Sprite;
  btn!: Button;
  private data: GradeBadgeData | null = null;

  override onLoad(): void {
    this.btn.node.on('click', this.open, this);
  }

  updateData(data: GradeBadgeData | null): void {
    this.data = data;
    void this.icon.url(this, data?.gradeUrl ?? '');
    void this.num.url(this, data?.lvUrl ?? '');
  }

  private open(): void {
    const target = this.data?.showData;
    if (target) Global.open(target.msgId, target.args);
  }
}
