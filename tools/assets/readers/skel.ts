import type { Picture } from '../../../assets/art';
import { asset } from '../../../assets/prefab';
import type { SkeletonSource } from '../../../assets/sources';
import type { Reader } from '../Made';
import { read as readPictures } from './art';

export const read: Reader = (sources: Readonly<Record<string, SkeletonSource>>, folder) => {
  const pictures: Record<string, Picture> = {};
  const data = Object.entries(sources).map(([name, { skeleton, animations, parts }]) => {
    // each figure is loaded separately, so the parts of a figure do not share a page with others
    for (const [part, picture] of Object.entries(parts)) pictures[part] = { ...picture, apart: true };
    const frames = Object.keys(parts).map((part) => [
      part,
      { $: ['SpriteFrame', `${folder}/${part}/spriteFrame`] },
    ]);
    const shared = animations && { animations: asset('JsonAsset', animations) };
    return [name, { skeleton, ...shared, parts: Object.fromEntries(frames) }];
  });
  return { data: Object.fromEntries(data), ...readPictures(pictures) };
};
