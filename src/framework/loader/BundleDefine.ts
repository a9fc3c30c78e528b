import { bundleRoots } from '../../../assets/bundles';

/** The bundles, by the folder that each of them contains. */
export const BundleDefine: Readonly<Record<string, { readonly isRemoteBundle: boolean }>> =
  Object.fromEntries(bundleRoots.map((root) => [root, { isRemoteBundle: false }]));
