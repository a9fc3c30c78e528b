import { assetItem, COMMON, image, label, SCREENS, sideBySide } from '../../../kit';
import { node } from '../../../prefab';

/** A player in a row of matches: head, name and power in a column. */
export function matchSide(name: string, at: readonly [number, number], canBeGuessed = false) {
  const head = assetItem({ name: 'head', at: [0, 26], scale: 0.76 });
  const nameLb = label({ name: 'name', style: 'heading', fontSize: 23, at: [0, -34], size: [180, 30] });
  const powerLb = label({ name: 'power', style: 'sum', fontSize: 22 });
  const swords = image(`${SCREENS}/swords`, { size: [24, 24] });
  const power = sideBySide({ at: [0, -62], gap: 4 }, [swords, powerLb]);
  const side = node({ name, at }, [head, nameLb, power]);
  const sign = canBeGuessed && image(`${COMMON}/check_on`, { name: 'guessed', at: [42, 62], scale: 0.8 });
  if (sign) side.add(sign);
  return side.with('GodWarRecrodItemPit', {
    head,
    nameLb,
    powerLb,
    ...(sign && { guessTargetSign: sign.node }),
  });
}
