import { PathDefine } from '../framework/loader/PathDefine';
import { LoadingMode } from './LoadingMode';

/** Shows that something is loading, above the screen that was open before. */
export class ViewLoadingMode extends LoadingMode {
  readonly isOcclusion = false;
  protected readonly prefab = PathDefine.uiHead.loading.viewLoading_prefab;
}
