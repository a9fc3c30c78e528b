import { label, list, panel, popup, skill } from '../../../kit';

const skills = (y: number) => list({ size: [560, 210], at: [0, y], row: skill(), grid: true });
const none = (y: number) => label({ text: '没有神兽技能', at: [0, y] });

const [first, second] = [skills(92), skills(-190)];
const [empty, empty2] = [none(92), none(-190)];

export default popup(
  panel({ title: '神兽技能', size: [640, 700] }, [
    label({ text: 900029, style: 'heading', at: [0, 220] }),
    first,
    empty,
    label({ text: 900028, style: 'heading', at: [0, -62] }),
    second,
    empty2,
  ]),
).with('DuelPvpPetSkillUI', { scrollView: first, scrollView2: second, label: empty, label2: empty2 });
