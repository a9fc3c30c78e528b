import { label, list, panel, popup } from '../../../kit';

const title = label({ text: 70020, style: 'title' });
const paragraph = label({ align: 'left', wrap: 560 }).set({ lineHeight: 34 });
paragraph.with('Help/UIHelpListItem', { rtext: paragraph });
const paragraphs = list({ size: [576, 476], at: [0, -36], row: paragraph, gap: 18 });

export default popup(panel({ title, size: [656, 640] }, [paragraphs])).with('HelpMainView', {
  titleLb: title.get('LabelEx'),
  list: paragraphs,
});
