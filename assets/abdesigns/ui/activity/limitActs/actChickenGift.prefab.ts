import { countDown, image, label, notice, sideBySide } from '../../../../kit';
import { node } from '../../../../prefab';
import { rewardGrid } from '../../reward/rewardGrid';

const bannerSp = image('ui/activity/limitActs/bigBg/chicken_gift', { name: 'banner', at: [0, 170] });
const titleSp = image('ui/activity/limitActs/img/chicken_gift', { name: 'title', at: [0, 470] });
const descLb = node({ at: [0, 20] }).with('RichText', { fontSize: 24, maxWidth: 600 });
const countDownLb = countDown({ name: 'time', style: 'light' });
const time = sideBySide({ at: [0, -34], gap: 10 }, [label({ text: '剩余', style: 'light' }), countDownLb]);
const words = notice([660, 116], { at: [0, -90] }).add(descLb, time);
const list = rewardGrid([660, 330], { name: 'gifts', at: [0, -330] });

const root = node({ size: [720, 1280] }, [bannerSp, titleSp, words, list]);
root.with('Widget', { isAlignTop: true, isAlignBottom: true });
export default root.with('ChickenGiftView', { descLb, bannerSp, titleSp, countDownLb, list });
