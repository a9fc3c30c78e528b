import {
  type HorizontalAlign,
  type Layout,
  LayoutType,
  type Point,
  type VerticalAlign,
  type Widget,
} from '../../engine';
import type { ImgBorder, ScaleType } from './SpriteLoader';

/* The values that a state sets on its targets, in the format in which prefabs store them. */

/** Colour channels, each from 0 to 255. */
export interface Channels {
  readonly r: number;
  readonly g: number;
  readonly b: number;
  readonly a: number;
}
interface Place extends Point {
  readonly z: number;
}
interface Image {
  readonly path: string;
}

/** Each member belongs to one `StateItemType`; items of other types ignore it. */
export interface LookValues {
  active?: boolean;
  node?: { position?: Place; rotation?: Place; scale?: Place };
  widget?: Partial<Pick<Widget, (typeof WIDGET_FIELDS)[number]>>;
  layout?: Partial<Pick<Layout, LayoutField>> & { cellSizeWid?: number; cellSizeHgt?: number };
  sprite?: { grayScale?: boolean; color?: Channels; sf?: Image };
  label?: {
    string?: string;
    color?: Channels;
    horizontalAlign?: HorizontalAlign;
    verticalAlign?: VerticalAlign;
  };
  lbEx?: number;
  svState?: number;
  uiUt?: { contentSize?: Point; anchorPoint?: Point };
  button?: { interactable?: boolean };
  spLoader?: { sf?: Image; scl?: ScaleType; border?: ImgBorder; grayScale?: boolean };
  redComp?: { redName?: string };
  helpComp?: { sysId?: number };
  labelOutLine?: { color?: Channels; width?: number };
  labelShadow?: { color?: Channels; offset?: Point; blur?: number };
  greyComp?: { enableGrey?: boolean };
}

/** In the order in which they are set. */
export const WIDGET_FIELDS = [
  'isAlignTop',
  'isAlignBottom',
  'isAlignLeft',
  'isAlignRight',
  'isAlignVerticalCenter',
  'isAlignHorizontalCenter',
  'isAbsoluteTop',
  'isAbsoluteBottom',
  'isAbsoluteLeft',
  'isAbsoluteRight',
  'isAbsoluteHorizontalCenter',
  'isAbsoluteVerticalCenter',
  'top',
  'bottom',
  'left',
  'right',
  'horizontalCenter',
  'verticalCenter',
  'alignMode',
] as const;

/** The fields of each type of layout, besides the size of its cells. */
export const LAYOUT_FIELDS = {
  [LayoutType.NONE]: [],
  [LayoutType.HORIZONTAL]: [
    'alignHorizontal',
    'paddingLeft',
    'paddingRight',
    'spacingX',
    'horizontalDirection',
    'affectedByScale',
  ],
  [LayoutType.VERTICAL]: [
    'alignVertical',
    'paddingTop',
    'paddingBottom',
    'spacingY',
    'verticalDirection',
    'affectedByScale',
  ],
  [LayoutType.GRID]: [
    'startAxis',
    'paddingLeft',
    'paddingRight',
    'paddingTop',
    'paddingBottom',
    'spacingX',
    'spacingY',
    'horizontalDirection',
    'verticalDirection',
    'constraint',
    'constraintNum',
    'affectedByScale',
  ],
} as const;

type LayoutField = 'type' | 'resizeMode' | (typeof LAYOUT_FIELDS)[LayoutType][number];
