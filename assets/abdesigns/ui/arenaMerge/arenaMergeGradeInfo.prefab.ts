import { image, label, panel, popup } from '../../../kit';

const ART = 'ui/arenaMerge/img';

/*
 * All grades of the merged arena, with the score that each needs.
 */

const items = [1, 2, 3, 4, 5, 6, 7, 8].map((grade, i) => {
  const at = [(i % 2) * 308 - 154, 322 - Math.floor(i / 2) * 222] as const;
  const bg = image(`${ART}/hcjj_dw_bg_0${grade}`, { name: `grade${grade}`, at, size: [296, 212] });
  const gradeIcon = image(`${ART}/chjjc_dw_0${grade}`, { name: 'icon', at: [0, 34], scale: 0.8 });
  const gradeName = image(`${ART}/hcjjc_dw_word_0${grade}`, { name: 'name', at: [-44, -68], scale: 0.5 });
  const score = label({ name: 'score', style: 'sum', fontSize: 28, align: 'left', at: [18, -68] });
  bg.add(gradeIcon, gradeName, score);
  return bg.with('arenaMerge/UIArenaMergeShowGradeItem', { gradeName, gradeIcon, bg, score });
});

export default popup(panel({ title: '段位信息', size: [672, 1060] }, items)).with(
  'arenaMerge/UIArenaMergeShowGrade',
  { items },
);
