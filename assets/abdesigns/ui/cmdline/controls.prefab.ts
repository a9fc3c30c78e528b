import {
  arrows,
  choiceRow,
  combo,
  countBar,
  countDown,
  iconChoice,
  image,
  label,
  list,
  lockButton,
  numberPicker,
  pageTab,
  pageTabs,
  panel,
  partBox,
  pullDown,
  slider,
  tabs,
  textBar,
} from '../../../kit';
import { type AnyHandle, node } from '../../../prefab';
import { ART, put } from './screenParts';

/*
 * All pieces of the kit that code fills or reads, on one page.
 */

const caption = (x: number, y: number, text: string) =>
  put(x, y, label({ text, colour: '#CFF3EA', fontSize: 20, align: 'left' }));

/** A drop-down list with its current choice. */
function choosing(box: AnyHandle, text: string): AnyHandle {
  box.child('Label').get('Label').set({ text });
  return box;
}

const choices = panel({ title: '选择', size: [672, 600] }, [
  tabs(['全部', '装备', '灵石', '碎片'], { at: [0, 164] }),
  choiceRow({ at: [0, 56], heading: '高级经验药剂', line: countDown({ text: '02:14:09', align: 'left' }) }),
  numberPicker({ at: [0, -62] }),
  slider({ at: [-178, -148], width: 230, min: 1, max: 10, step: 1, progress: 0.6 }),
  partBox('全部', { at: [40, -148], select: 1 }),
  partBox('锁定', { at: [186, -148], select: 2 }),
  lockButton({ at: [278, -148] }),
  textBar('experience', { at: [-150, -222], progress: 0.7, text: '等级 12' }),
  countBar('power', { at: [130, -222], progress: 0.25, text: '12.3k/50k' }),
]);

export default node({ size: [720, 1280] }, [
  image(`${ART}/page`, { at: [360, 0] }),
  put(360, 324, choices),
  caption(24, 660, 'page tabs'),
  put(102, 742, pageTab(`${ART}/level`, '升级')),
  put(274, 742, pageTab(`${ART}/star`, '升星', { selected: true })),
  put(446, 742, iconChoice(`${ART}/armour`, '装备')),
  put(618, 742, iconChoice(`${ART}/stone`, '灵石')),
  put(360, 860, pageTabs()),
  put(360, 1060, arrows()),
  put(360, 1190, list({ size: [608, 140], row: choiceRow({ heading: '一' }), selects: true, byLevel: true })),
  put(180, 960, choosing(combo(), '全部英雄')),
  put(500, 960, choosing(pullDown(), '等级最高')),
]);
