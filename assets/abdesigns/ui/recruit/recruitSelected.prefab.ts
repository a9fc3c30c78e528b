import { label, panel, popup, scroller } from '../../../kit';

const timesLb = label({ name: 'times', style: 'heading', at: [0, 392] });
const oddsLb = label({ name: 'odds', style: 'caption', at: [0, 352] });
const cards = scroller({ size: [624, 800], at: [0, -78], gap: 14 });
const cardNode = cards.child('view/content');

export default popup(panel({ title: '概率提升', size: [672, 1040] }, [timesLb, oddsLb, cards])).with(
  'RecruitSelectedUI',
  { timesLb, oddsLb, cardNode },
);
