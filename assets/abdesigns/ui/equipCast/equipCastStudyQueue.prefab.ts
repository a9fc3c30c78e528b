import { atTop, between, label, list, panel, popup, states } from '../../../kit';
import { node } from '../../../prefab';
import { column, queueRow } from './pieces';

const WIDTH = 608;
const heading = (name: string, text: string, y: number) =>
  label({ name, text, style: 'heading', fontSize: 26, at: [0, y] });

const studyLayout = column('studies', queueRow(WIDTH), WIDTH);
studyLayout.set({ anchor: [0.5, 1], at: [0, -36] });
const noStudy = label({ name: 'nothing', text: '暂无研究中的课程', at: [0, -96] });
const studies = node({ name: 'now', size: [WIDTH, 0] }, [
  heading('title', '研究中', 0),
  studyLayout,
  noStudy,
]);
const queueList = list({ name: 'waiting', size: [WIDTH, 400], row: queueRow(WIDTH) });
const nobody = label({ name: 'nobody', text: '没有等待中的课程', at: [0, -80] });
const window = panel({ title: '研究队列', size: [672, 900] }, [
  atTop(studies, 130),
  atTop(node({ name: 'next', size: [WIDTH, 0] }, [heading('title', '等待中', 0), nobody]), 344),
  between(queueList, 372, 40),
]);
const studyState = studies.with(
  'StateView',
  states({ of: studyLayout, shown: [false, true] }, { of: noStudy, shown: [true, false] }),
);
const queueState = window.with('StateView', states({ of: nobody, shown: [true, false] }));

export default popup(window).with('EquipCastStudyQueueView', {
  studyLayout,
  queueWgt: queueList.get('Widget'),
  queueList,
  studyState,
  queueState,
});
