import { TextLanguage } from '../../framework/common/TextLanguage';
import { BindSys } from '../../framework/ecs/Bind';
import { regClassNameSign } from '../../framework/ecs/classSigns';
import { PathDefine } from '../../framework/loader/PathDefine';
import { SysDefine } from '../../base/SysDefine';
import { DrawnEntity } from '../common/DrawnEntity';
import type { HelpMainView } from './HelpMainView';

/** The text ids of the title and of the content. In the content, "<n>" separates paragraphs. */
type HelpParam = readonly [title: number, content: number];

/** A page that explains a feature. */
@BindSys(SysDefine.Help)
@regClassNameSign('HelpMainEntity')
export class HelpMainEntity extends DrawnEntity<HelpMainView, HelpParam | undefined> {
  override prefabPath = PathDefine.helpMain;

  protected override draw(param: HelpParam | undefined): void {
    if (!param) return;
    const { view } = this;
    const [title, content] = param;
    view.titleLb.languageID = title;
    view.updateListData(TextLanguage.getText(content).split('<n>'));
  }
}
