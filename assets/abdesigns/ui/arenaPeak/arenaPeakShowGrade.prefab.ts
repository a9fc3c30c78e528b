import { image, label, panel, popup } from '../../../kit';

/* All grades with the scores of their steps. The highest grade has a row of its own. */

const GRADES = 7;
const items = Array.from({ length: GRADES }, (_, i) => {
  const isLast = i === GRADES - 1;
  const at = [isLast ? 0 : (i % 2) * 308 - 154, 322 - Math.floor(i / 2) * 222] as const;
  const gradeBgColor = image(`ui/arenaPeak/img/dfjj_dw_bg_0${i + 1}`, {
    name: `grade${i + 1}`,
    at,
    size: [isLast ? 604 : 296, 212],
  });
  const gradeBg = image(`ui/common/grade/dfjj_dw_0${i + 1}`, { name: 'emblem', at: [0, 48], scale: 0.64 });
  const gradeIcon = image(`ui/common/grade/dfjj_dw_word_0${i + 1}`, {
    name: 'title',
    at: [0, -24],
    scale: 0.5,
  });
  const info1 = label({ name: 'first', style: 'caption', at: [0, -58] });
  const info2 = label({ name: 'second', style: 'caption', at: [0, -84] });
  gradeBgColor.add(gradeBg, gradeIcon, info1, info2);
  return gradeBgColor.with('arenaPeak/UIArenaPeakShowGradeItem', {
    gradeBgColor,
    gradeBg,
    gradeIcon,
    info1,
    info2,
  });
});
export default popup(panel({ title: '段位信息', size: [672, 1060] }, items)).with(
  'arenaPeak/UIArenaPeakShowGradeIMain',
  { uiShowGradeItems: items },
);
