import { label, list, panel, popup, skill } from '../../../kit';

const skills = (y: number) => list({ size: [560, 210], at: [0, y], row: skill(), grid: true });
const none = (y: number) => label({ text: '没有灵兽技能', at: [0, y] });

const [first, second] = [skills(110), skills(-180)];
const [empty, empty2] = [none(110), none(-180)];

export default popup(
  panel({ title: '灵兽技能', size: [640, 700] }, [
    label({ text: 900027, style: 'heading', at: [0, 236] }),
    first,
    empty,
    label({ text: 900029, style: 'heading', at: [0, -54] }),
    second,
    empty2,
  ]),
).with('DuelPvpPetSkillUI', { scrollView: first, scrollView2: second, label: empty, label2: empty2 });
