import type { ProgressMode } from '../../../../src/engine';
import type { PillProg } from '../../../../src/features/growth/pills/PillProg';
import { image, label } from '../../../kit';
import { type Handle, node } from '../../../prefab';

const UPWARDS: ProgressMode.VERTICAL = 1;
const FULL = 120;

/** The colours of the liquids for attack, defence and health. */
const LIQUIDS = ['#FF7A5C', '#5CB4FF', '#7EDB58'];

interface GlassOptions {
  /** The index of the property: attack, defence or health. */
  kind: number;
  at: readonly [number, number];
  /** The glass stands on dark ground. */
  dark?: boolean;
}

/** A glass that shows how much of a property a hero has gained from pills, with the property's name below. */
export function glass({ kind, at, dark = false }: GlassOptions): Handle<PillProg> {
  const bgSp = image('ui/pills/icon/lt_icon_01', { name: 'glass' });
  const liquid = image('ui/pills/img/liquid', {
    name: 'liquid',
    anchor: [0.5, 0],
    at: [0, -61],
    size: [40, 0],
    tint: LIQUIDS[kind],
  });
  const progHor = image('ui/pills/img/marker', { name: 'marker', at: [46, -60] });
  const propSp = node({ name: 'icon', at: [-36, -98], size: [34, 34] }).with('Sprite');
  const propLb = label({
    name: 'name',
    style: dark ? 'name' : 'heading',
    fontSize: 24,
    align: 'left',
    at: [-14, -98],
  });
  const whole = node({ name: `glass${kind + 1}`, at, size: [110, 220] }, [
    bgSp,
    liquid,
    image('ui/pills/img/shine', { at: [0, -1] }),
    progHor,
    propSp,
    propLb,
  ]);
  const progBar = whole.with('ProgressBar', { bar: liquid.node, mode: UPWARDS, totalLength: FULL });
  return whole.with('PillProg', { progBar, progHor: progHor.node, bgSp, propSp, propLb });
}
