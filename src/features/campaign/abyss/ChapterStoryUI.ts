import { component, type List } from '../../../engine';
import { EntityView } from '../../../framework/ecs/EntityView';

declare global {
  interface Components {
    ChapterStoryUI: ChapterStoryUI;
  }
}

@component('ChapterStoryUI', { single: true })
export class ChapterStoryUI extends EntityView {
  /** Rows have "zy_fonts_img2", "cm_frame_zy_4/titleLb" and "descLb". */
  listChapter!: List;
}
