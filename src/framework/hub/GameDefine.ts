import { HeroQuality } from '../../base/Define';
import { Strings } from '../common/Strings';

/** The quality of items, heroes and other things, from the least precious on. */
export enum ItemQuality {
  White = 1,
  Green,
  Blue,
  Purple,
  Orange,
  Red,
  Pink,
  NavyBlue,
  Ching,
}

/** Colours of the qualities on light backgrounds. */
export const QualityColor: Readonly<Record<number, string>> = {
  [ItemQuality.White]: '808080',
  [ItemQuality.Green]: '069529',
  [ItemQuality.Blue]: '00789f',
  [ItemQuality.Purple]: '8640ba',
  [ItemQuality.Orange]: 'f47300',
  [ItemQuality.Red]: 'ff0000',
  [ItemQuality.Pink]: 'f001c6',
  [ItemQuality.NavyBlue]: '3d2cbf',
  [ItemQuality.Ching]: '06918f',
};

/** Colours of the qualities on dark backgrounds. */
export const LQualityColor: Readonly<Record<number, string>> = {
  [ItemQuality.White]: 'ffffff',
  [ItemQuality.Green]: '4ffa3f',
  [ItemQuality.Blue]: '45d1ff',
  [ItemQuality.Purple]: 'dc65ff',
  [ItemQuality.Orange]: 'ffcf4d',
  [ItemQuality.Red]: 'ff5f54',
  [ItemQuality.Pink]: 'ff74d0',
  [ItemQuality.NavyBlue]: '9488f1',
  [ItemQuality.Ching]: '5ad3d2',
};

export const C$0f526d = '0f526d';
export const c$069529 = '069529';
/** Colour of the labels on blue buttons. */
export const btnBule = '154688';
/** Colour of the labels on yellow buttons. */
export const btnYellew = '6D3516';

/** Text ids of the names of the qualities. */
export const ColorSign: Readonly<Record<number, number>> = {
  [ItemQuality.White]: Strings.s800013,
  [ItemQuality.Green]: Strings.s800014,
  [ItemQuality.Blue]: Strings.s800015,
  [ItemQuality.Purple]: Strings.s800016,
  [ItemQuality.Orange]: Strings.s800017,
  [ItemQuality.Red]: Strings.s800018,
};

/** Text ids of the names of heroes' qualities. */
export const QualityDes: Readonly<Record<number, number>> = {
  [HeroQuality.Normal]: Strings.s200002,
  [HeroQuality.Elite]: Strings.s200003,
  [HeroQuality.Legend]: Strings.s200001,
};
