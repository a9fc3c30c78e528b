import { TextLanguage } from '../../framework/common/TextLanguage';
import { BindSys } from '../../framework/ecs/Bind';
import { regClassNameSign } from '../../framework/ecs/classSigns';
import { Entity } from '../../framework/ecs/Entity';
import { PathDefine } from '../../framework/loader/PathDefine';
import { SysDefine } from '../../net/defs/SysDefine';
import type { HelpMainView } from './HelpMainView';

/** The text ids of the title and of the content, whose paragraphs are parted by "<n>". */
type HelpParam = readonly [title: number, content: number];

/** The page that explains a feature. */
@BindSys(SysDefine.Help)
@regClassNameSign('HelpMainEntity')
export class HelpMainEntity extends Entity<HelpMainView, HelpParam | undefined> {
  override prefabPath = PathDefine.helpMain;
  #shown: HelpParam | undefined;

  /** Also when another button opens the page that stands already. */
  override onEnable(): void {
    const { param, view } = this;
    if (!param || param === this.#shown) return;
    this.#shown = param;
    const [title, content] = param;
    view.titleLb.languageID = title;
    view.updateListData(TextLanguage.getText(content).split('<n>'));
  }
}
