import { bundleOf } from '../../../assets/bundles';
import { type Asset, type AssetType, isValid } from '../../engine';
import { Bundle } from '../../engine/bundles';
import { IS_STR_VALUE } from '../common/values';
import { getCtorCCClassName } from '../ecs/engineClassNames';

/** What all parts of the loader share. */
export class LoadUtils {
  private static readonly _subUrlToBundleUrl = new Map<string, string>();

  /** The load key of a resource. For the type `Bundle`, every path in a bundle gives the key of that bundle. */
  static genKey(path: string, type: AssetType): string {
    const target = type === Bundle ? LoadUtils.parseBundleUrl(path) : path;
    return `${target}_${getCtorCCClassName(type)}`;
  }

  /** The bundle that contains this path; "" when there is none. */
  static parseBundleUrl(path: string | null | undefined): string {
    if (!IS_STR_VALUE(path)) return '';
    const known = LoadUtils._subUrlToBundleUrl.get(path);
    if (known !== undefined) return known;
    const root = bundleOf(path) ?? '';
    if (root !== '') LoadUtils._subUrlToBundleUrl.set(path, root);
    return root;
  }

  static addAssetRef(asset: Asset | null | undefined): void {
    if (isValid(asset)) asset.hold();
  }

  /** Releases the asset, but does not free it: that is up to the bundle. */
  static decAssetRef(asset: Asset | null | undefined): void {
    if (isValid(asset)) asset.letGo();
  }
}
