import { PathDefine } from '../framework/loader/PathDefine';
import { LoadingMode } from './LoadingMode';

/** Says that something loads, above the screen that the player comes from. */
export class ViewLoadingMode extends LoadingMode {
  readonly isOcclusion = false;
  protected readonly prefab = PathDefine.uiHead.loading.viewLoading_prefab;
}
