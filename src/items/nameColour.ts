import { ASSET } from '../base/ASSET';
import { Color } from '../engine';
import type { AssetInfo } from '../framework/hub/AssetInfo';
import { LQualityColor } from '../framework/hub/GameDefine';
import { Hero, Weapon } from './builders';

/** The colour of an item's name on a dark background, or with a dark outline. */
export function nameColour({ proId, quality }: Pick<AssetInfo, 'proId' | 'quality'>): Color {
  const colours: Readonly<Record<number, (quality: number) => string>> = {
    [ASSET.hero]: Hero.getLColorByQuality,
    [ASSET.weapon]: Weapon.getLColor,
  };
  return Color.parse(colours[proId]?.(quality) || LQualityColor[quality] || '#FFFFFF');
}
