import { TextLanguage } from '../../../framework/common/TextLanguage';
import { IS_ENTITY_NULL_OR_DESTROY } from '../../../framework/ecs/isGone';
import { BAction } from '../behavior/BAction';
import * as BehaviorTool from '../behavior/BehaviorTool';
import { openGuideScreen } from '../screens/openGuideScreen';
import { Close, Show } from '../steps/GBActions';
import * as GpbTool from './GpbTool';
import { GuidePlotEntity } from './GuidePlotEntity';

/* Nodes that only stories use. */

export class PlotShow extends Show {
  constructor() {
    super('PlotShow', GpbTool.PLOT, () => openGuideScreen(GuidePlotEntity, undefined));
  }
}

export class PlotClose extends Close {
  constructor() {
    super('PlotClose', GpbTool.PlotClose);
  }
}

/** Has the tree's dialogue write a line; ends when all of it is written. */
export class PlotSpeak extends BAction {
  protected readonly kind = 'PlotSpeak';
  /** Place of the figure: 0 left, 1 right, 2 in the middle. */
  private modelPos = 0;
  /** State that places the name and the text. */
  private speakPos = 0;
  /** 0 for a picture, 1 for a moving figure. */
  private modelType = 0;
  private modelName = '';
  private modelScl = 1;
  /** 1 removes the last speaker, 0 shows him in grey. */
  private hidePreModel = 0;
  /** Text ids of the name and of the line. */
  private nameLid = 0;
  private contentLid = 0;

  setModelPos(modelPos: number): this {
    this.modelPos = modelPos;
    return this;
  }

  setSpeakPos(speakPos: number): this {
    this.speakPos = speakPos;
    return this;
  }

  setModelType(modelType: number): this {
    this.modelType = modelType;
    return this;
  }

  setModelName(modelName: string): this {
    this.modelName = modelName;
    return this;
  }

  setModelScl(modelScl: number): this {
    this.modelScl = modelScl;
    return this;
  }

  setHidePreModel(hidePreModel: number): this {
    this.hidePreModel = hidePreModel;
    return this;
  }

  setNameLid(nameLid: number): this {
    this.nameLid = nameLid;
    return this;
  }

  setContentLid(contentLid: number): this {
    this.contentLid = contentLid;
    return this;
  }

  protected act(): Promise<void> | void {
    const { entity: tag } = GpbTool.PLOT;
    if (!BehaviorTool.hasParentValue(this, tag)) return undefined;
    const ended = this.pending();
    BehaviorTool.walkParentValue(this, tag, (screen) => this.speak(screen as GuidePlotEntity));
    return ended;
  }

  private speak(screen: GuidePlotEntity): void {
    const end = (): void => this.end();
    if (IS_ENTITY_NULL_OR_DESTROY(screen)) return end();
    void screen.speak(
      this.modelPos,
      this.speakPos,
      this.modelType,
      this.modelName,
      this.modelScl,
      this.hidePreModel,
      TextLanguage.getText(this.nameLid),
      TextLanguage.getText(this.contentLid),
      end,
    );
  }
}
