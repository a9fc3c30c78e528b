import { Label, ProgressBar } from '../engine';
import { formats } from '../framework/common/format';
import { LoadingHelper, type loadingType } from '../ui/helpers/LoadingHelper';
import { PathDefine } from '../framework/loader/PathDefine';
import type { LoadingEntityBox } from './LoadingEntityBox';
import { LoadingMode } from './LoadingMode';

/** Shows a tip about the game, and the progress of the loading. */
export class DefaultLoadingMode extends LoadingMode {
  readonly isOcclusion: boolean = true;
  protected readonly prefab = PathDefine.uiHead.loading.defaultLoading_prefab;

  constructor(
    box: LoadingEntityBox,
    private readonly _loadingType: loadingType,
  ) {
    super(box);
  }

  override onInit(): void {
    super.onInit();
    const tip = this._viewNode?.find('Node1/Label2')?.getComponent(Label);
    if (tip) tip.text = LoadingHelper.getLoadingText(this._loadingType);
  }

  override onLoading(done: number, total: number): void {
    const ratio = done / total;
    const bar = this._viewNode?.find('ProgressBar')?.getComponent(ProgressBar);
    if (bar) bar.progress = ratio;
    const percent = this._viewNode?.find('Node/Label')?.getComponent(Label);
    if (percent) percent.text = formats('%d', Math.floor(ratio * 100));
  }
}
