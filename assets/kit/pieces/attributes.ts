import type { AttrComp } from '../../../src/ui/composite/AttrComp';
import type { UIAttr } from '../../../src/ui/composite/UIAttr';
import { type Handle, node } from '../../prefab';
import { textColours } from '../colours';
import { image, type ImageOptions } from './image';
import { label } from './text';

type Place = Pick<ImageOptions, 'at' | 'name'>;

const HEIGHT = 44;
const GAP = 4;

/** The icon and the texts of one property, each at its place in the row. */
function parts(width: number, onPaper: boolean) {
  const [left, right] = [-width / 2, width / 2];
  const value = { style: onPaper ? 'sum' : 'number', fontSize: 24 } as const;
  return {
    icon: image('ui/common/img3/cm_prop2', { name: 'icon', at: [left + 22, 0], size: [36, 36] }),
    name: label({
      name: 'name',
      style: onPaper ? 'body' : 'name',
      fontSize: 24,
      align: 'left',
      at: [left + 50, 0],
    }),
    now: label({ name: 'value', ...value, align: 'right', at: [width * 0.16, 0] }),
    next: label({
      name: 'next',
      ...value,
      colour: onPaper ? textColours.enough : textColours.enoughOnDark,
      align: 'right',
      at: [right - 12, 0],
    }),
  };
}

interface AttributeOptions extends Place {
  width?: number;
  /** Shows the value in the middle of the row instead of on the right. */
  middle?: boolean;
  /** The row stands on dark ground. */
  dark?: boolean;
}

/** A row with a property, its value, and the value after a change. `AttrRender` fills it. */
export function attribute({
  width = 460,
  middle = false,
  dark = false,
  ...place
}: AttributeOptions = {}): Handle<AttrComp> {
  const { icon, name, now, next } = parts(width, !dark);
  if (!middle) now.source.fields.hidden = true;
  const row = node({ ...place, size: [width, HEIGHT] }, [icon, name, now, next]);
  return row.with('AttrComp', { iconSp: icon, leftLb: name, middleLb: now, rightLb: next });
}

interface AttributesOptions extends Place {
  width?: number;
  /** Shows the difference that a change makes instead of the new value. */
  differences?: boolean;
}

/** `count` rows of properties with their values after a change, on dark ground. */
export function attributes(
  count: number,
  { width = 460, differences = false, ...place }: AttributesOptions = {},
): Handle<UIAttr> {
  const list = node({ ...place, size: [width, count * (HEIGHT + GAP) - GAP] });
  const attrItem = Array.from({ length: count }, (_, i) => {
    const { icon, name, now, next } = parts(width, false);
    const at = [0, ((count - 1) / 2 - i) * (HEIGHT + GAP)] as const;
    list.add(node({ name: `row${i}`, at, size: [width, HEIGHT] }, [icon, name, now, next]));
    return {
      showIcon: true,
      attrIcon: icon,
      attrName: name,
      attrValue: now,
      attrNextValue: next,
      showAttrDis: differences,
    };
  });
  return list.with('UIAttr', { attrItem });
}
