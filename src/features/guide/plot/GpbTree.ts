import type { PlotLine } from '../../../base/tables/guide';
import * as GBTree from '../steps/GBTree';
import * as GpbActions from './GpbActions';

/** A script for a story: the tutorial's nodes, and those of a dialogue. */
export class Tree extends GBTree.Tree {
  plotShow(): this {
    return this.append(new GpbActions.PlotShow());
  }

  plotSpeak([slot, bubble, kind, name, scale, hidePrevious, nameText, lineText]: PlotLine): this {
    return this.append(
      new GpbActions.PlotSpeak()
        .setModelPos(slot)
        .setSpeakPos(bubble)
        .setModelType(kind)
        .setModelName(name)
        .setModelScl(scale)
        .setHidePreModel(hidePrevious)
        .setNameLid(nameText)
        .setContentLid(lineText),
    );
  }

  plotClose(): this {
    return this.append(new GpbActions.PlotClose());
  }
}

export const gpbTree = (label: string): Tree => new Tree(label);
