import { image, label, slot } from '../../../../kit';
import { raceField } from '../../../../kit/games';
import type { FieldTone } from '../../../../kit/games/farm';
import type { AnyHandle } from '../../../../prefab';

/** A field with the parts that all kinds share. Code sets the event's ground and picture. */
export function pit(tone: FieldTone, between: readonly AnyHandle[] = []) {
  const bgSp = raceField({ tone });
  const icon = slot({ name: 'icon', at: [0, 10], size: [66, 66] });
  bgSp.add(...between, icon);
  return { bgSp, btn: bgSp.get('Button'), icon };
}

/** A field whose reward grows with its level. */
export function risingPit(tone: FieldTone, between?: readonly AnyHandle[]) {
  const fields = pit(tone, between);
  const numLb = label({ name: 'num', style: 'number', fontSize: 24, align: 'right', at: [46, -20] });
  const lvLb = label({ name: 'level', style: 'level', fontSize: 22, align: 'left', at: [-42, 35] });
  fields.bgSp.add(numLb, lvLb);
  return { ...fields, numLb, lvLb };
}

export const pitFrame = () => image('ui/chickenRun/img/chicken_frame', { name: 'frame', at: [0, 10] });
