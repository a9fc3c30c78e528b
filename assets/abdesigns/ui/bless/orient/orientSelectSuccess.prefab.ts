import { assetItem, dialog, image, label, popup, SCREENS } from '../../../../kit';

const before = assetItem({ name: 'before', at: [-130, 10] });
const after = assetItem({ name: 'after', at: [130, 10] });
const light = image(`${SCREENS}/paper_rays`, { at: [130, 10], size: [230, 230] });
const arrow = image(`${SCREENS}/becomes`, { at: [0, 10], scale: 0.7 });

export default popup(
  dialog({ title: '奖励切换成功', size: [560, 360] }, [
    light,
    before,
    arrow,
    after,
    label({ text: '点击空白处关闭', style: 'caption', at: [0, -120] }),
  ]),
).with('UIOrientSelectSuccess', { before, after });
