import { component, type Label, type ProgressBar } from '../../../engine';
import { format } from '../../../framework/common/format';
import { BaseComponent } from '../../../framework/ecs/BaseComponent';
import { PathDefine } from '../../../framework/loader/PathDefine';
import { secodeToDHOrHMSStr } from '../../../framework/common/timeTexts';
import { Red } from '../../../navigation/Red';
import type { RedNodeComp } from '../../../navigation/RedNodeComp';
import type { SpriteLoader } from '../../../ui/display/SpriteLoader';
import type { StateView } from '../../../ui/display/StateView';
import { CourseState } from './EquipCastDefine';
import { EquipCastHelper } from './EquipCastHelper';
import { followStudy } from './followStudy';

declare global {
  interface Components {
    EquipCastBookItem: EquipCastBookItem;
  }
}

/** A course in its tab, drawn as a book. */
@component('EquipCastBookItem', { copies: ['bookId'] })
export class EquipCastBookItem extends BaseComponent {
  /** Id of the course. */
  bookId = 0;
  /** 0 idle, 1 being studied, 2 waiting, 3 never studied. */
  state!: StateView;
  iconSp!: SpriteLoader;
  timeLb!: Label;
  progBar!: ProgressBar;
  progLb!: Label;
  red!: RedNodeComp;
  onClickSelf: ((courseId: number) => void) | null = null;

  initView(): void {
    this.node.off('click');
    this.node.on('click', () => this.onClickSelf?.(this.bookId), this);
    const course = EquipCastHelper.getCourseCfg(this.bookId);
    if (!course) return;
    void this.iconSp.url(this, format(PathDefine.bookIcon, course.picId));
    this.red.setRedFormatName(Red.keys['castCourseItem{0}'], this.bookId);
  }

  updateView(state: CourseState, level: number, onEnd: () => void): void {
    const course = EquipCastHelper.getCourseCfg(this.bookId);
    if (!course) return;
    this.progBar.progress = level / course.level;
    this.progLb.text = `${level}/${course.level}`;
    this.state.CurState = state === CourseState.maxLv ? CourseState.normal : state;
    this.unscheduleAll();
    if (state !== CourseState.studing) return;
    const show = (left: number): void => void (this.timeLb.text = secodeToDHOrHMSStr(left));
    followStudy(this, EquipCastHelper.getStudyEnd(this.bookId), show, onEnd);
  }
}
