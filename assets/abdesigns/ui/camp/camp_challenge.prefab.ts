import { AS_NEEDED, button, heroSkills, image, label, LINE, panel, popup } from '../../../kit';
import { call, node } from '../../../prefab';

/* The information about a boss before the fight. */

const skBoss = node({ name: 'figure' }).with('Skeleton').with('SkeletonComponent');
const boss = node({ name: 'boss', at: [-178, 16], scale: 1.2 }, [skBoss]);
const lbName = label({ name: 'name', style: 'title' });
const loSkill = heroSkills({ name: 'skills', at: [150, 150], gap: 14 });
const loRewarad = node({ name: 'prizes', at: [0, -146], size: [0, 92] });
loRewarad.with('Layout', { type: LINE, resizeMode: AS_NEEDED, spacingX: 24, alignVertical: true });
const lineUp = button('blue', { name: 'lineUp', text: '布阵', width: 230, at: [-126, -268] });
const btChallenge = button('yellow', { name: 'fight', text: '开 战', width: 230, at: [126, -268] });

const view = popup(
  panel({ title: lbName, size: [672, 720] }, [
    image('ui/common/img/pass_light', { at: [-178, 24], scale: 0.8 }),
    boss,
    loSkill,
    label({ text: '首通奖励', style: 'heading', fontSize: 25, at: [0, -66] }),
    loRewarad,
    lineUp,
    btChallenge,
  ]),
).with('CampChallengeUI', { lbName, loSkill: loSkill.node, loRewarad, skBoss, btChallenge });
lineUp.set({ clickEvents: [call(view, 'onClickEmbattle')] });
export default view;
