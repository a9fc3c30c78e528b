import { assetItem, COMMON, image, label, SCREENS } from '../../../kit';
import { node } from '../../../prefab';

/** A player in a row of matches: his head, name and power below each other. */
export function matchSide(name: string, at: readonly [number, number], canBeGuessed = false) {
  const head = assetItem({ name: 'head', at: [0, 26], scale: 0.76 });
  const nameLb = label({ name: 'name', style: 'heading', fontSize: 23, at: [0, -34], size: [180, 30] });
  const powerLb = label({ name: 'power', style: 'sum', fontSize: 22, align: 'left', at: [-26, -62] });
  const swords = image(`${SCREENS}/swords`, { at: [-44, -62], size: [24, 24] });
  const side = node({ name, at }, [head, nameLb, swords, powerLb]);
  const sign = canBeGuessed && image(`${COMMON}/check_on`, { name: 'guessed', at: [42, 62], scale: 0.8 });
  if (sign) side.add(sign);
  return side.with('GodWarRecrodItemPit', {
    ...{ head, nameLb, powerLb },
    ...(sign && { guessTargetSign: sign.node }),
  });
}
