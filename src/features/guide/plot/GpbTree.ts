import type { PlotLine } from '../../../base/tables/guide';
import { TextLanguage } from '../../../framework/common/TextLanguage';
import { IS_ENTITY_NULL_OR_DESTROY } from '../../../framework/ecs/isGone';
import { BAction } from '../behavior/BAction';
import * as BehaviorTool from '../behavior/BehaviorTool';
import { openGuideScreen } from '../screens/openGuideScreen';
import { Close, Show } from '../steps/GBActions';
import * as GBTree from '../steps/GBTree';
import * as GBTool from '../steps/GBTool';
import { GuidePlotEntity } from './GuidePlotEntity';

/** Has the tree's dialogue write a line; ends when all of it is written. */
export class PlotSpeak extends BAction {
  protected readonly kind = 'PlotSpeak';

  constructor(private readonly line: PlotLine) {
    super();
  }

  protected act(): Promise<void> | void {
    const { entity: tag } = GBTool.Tags.plot;
    if (!BehaviorTool.hasParentValue(this, tag)) return undefined;
    const [slot, bubble, kind, name, scale, hidePrevious, nameId, textId] = this.line;
    const [speaker, text] = [TextLanguage.getText(nameId), TextLanguage.getText(textId)];
    const ended = this.pending();
    BehaviorTool.walkParentValue(this, tag, (value) => {
      const screen = value as GuidePlotEntity;
      if (IS_ENTITY_NULL_OR_DESTROY(screen)) return this.end();
      const end = (): void => this.end();
      void screen.speak(slot, bubble, kind, name, scale, hidePrevious, speaker, text, end);
    });
    return ended;
  }
}

/** A script for a story: the tutorial's nodes, and those of a dialogue. */
export class Tree extends GBTree.Tree {
  plotShow(): this {
    return this.append(
      new Show('PlotShow', GBTool.Tags.plot, () => openGuideScreen(GuidePlotEntity, undefined)),
    );
  }

  plotSpeak(line: PlotLine): this {
    return this.append(new PlotSpeak(line));
  }

  plotClose(): this {
    return this.append(new Close('PlotClose', GBTool.PlotClose));
  }
}

export const gpbTree = (label: string): Tree => new Tree(label);
