import type { Color } from '../../engine';
import { SysDefine } from '../../base/SysDefine';
import type { AttrComp } from './AttrComp';
import { type AttrInfo, type AttrRecord, base, baseDValue } from './Attribute';

/*
 * Functions that draw a property into a row: `import * as AttrRender from './AttrRender'`. Each returns the texts that
 * it has drawn.
 */

/** The sign that shows whether a value rises or falls. */
export enum upStyle {
  none = 0,
  /** +15 */
  jia = 1,
  /** 15↑ */
  jiangtou = 2,
}

const MARKS: Readonly<Record<upStyle, readonly [rise: string, fall: string]>> = {
  [upStyle.none]: ['', ''],
  [upStyle.jia]: ['+', '-'],
  [upStyle.jiangtou]: ['↑', '↓'],
};

function draw(row: AttrComp, info: AttrInfo, showIcon = false): AttrInfo {
  if (!showIcon) info.iconUrl = '';
  row.onRender(info);
  return info;
}

export const common = {
  renderOneValue: (row: AttrComp, { id, value }: AttrRecord, showIcon = false, sysId = -1): AttrInfo =>
    draw(row, base(id, value, 0, sysId), showIcon),

  renderTwoValue: (
    row: AttrComp,
    { id, value, nextValue }: AttrRecord,
    showIcon = false,
    sysId = -1,
  ): AttrInfo => draw(row, base(id, value, nextValue, sysId), showIcon),

  renderTwoCompareValue(
    row: AttrComp,
    { id, value, nextValue = 0 }: AttrRecord,
    showIcon = false,
    sysId = -1,
    style = upStyle.jiangtou,
  ): AttrInfo {
    const info = baseDValue(id, value, nextValue, sysId);
    const mark = MARKS[style][nextValue >= value ? 0 : 1];
    info.nextValue = style === upStyle.jiangtou ? info.nextValue + mark : mark + info.nextValue;
    return draw(row, info, showIcon);
  },
};

const WEAPONS = SysDefine.S29;

export const weapon = {
  /** For a property that the weapon does not have yet, only the new value is shown. */
  renderUpgradeAttr(row: AttrComp, isNew: boolean, record: AttrRecord): AttrInfo {
    if (!isNew) return common.renderTwoCompareValue(row, record, false, WEAPONS, upStyle.none);
    const info = base(record.id, record.value, 0, WEAPONS);
    return draw(row, { ...info, value: '', nextValue: info.value });
  },

  renderWash(row: AttrComp, record: AttrRecord, color: Color, suffix = ''): AttrInfo {
    const info = common.renderOneValue(row, record, false, WEAPONS);
    row.setLeftLbColor(color);
    row.setRightLbColor(color);
    info.name += suffix;
    return draw(row, info);
  },

  renderTip: (row: AttrComp, record: AttrRecord): AttrInfo =>
    common.renderOneValue(row, record, false, WEAPONS),

  /** Draws the result of an upgrade. Here `nextValue` is the value before the upgrade. */
  renderUpgradeRet: (row: AttrComp, { id, value, nextValue = 0 }: AttrRecord): AttrInfo =>
    draw(row, baseDValue(id, nextValue, value, WEAPONS), true),
};
