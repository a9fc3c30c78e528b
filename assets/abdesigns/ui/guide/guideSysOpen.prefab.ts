import { button, image, label, screen, SCREENS, slot, veil } from '../../../kit';
import { call, clip, node } from '../../../prefab';

const titleLb = label({ name: 'title', text: '新玩法开启', style: 'festive', fontSize: 48, at: [0, 214] });
const iconLoader = slot({ name: 'icon', at: [0, 2], size: [128, 128] });
const sysLb = label({ name: 'sysLb', style: 'title', fontSize: 48, at: [0, -100] });
const explainLb = label({ name: 'explainLb', style: 'light', fontSize: 26, at: [0, -146] });
const goto = button('yellow', { name: 'goto', text: '前往', width: 260, size: 'large', at: [0, -276] });

const news = node({ name: 'ui', size: [720, 480], at: [0, 70] }, [
  image('ui/guide/img/banner', { size: [720, 500] }),
  image(`${SCREENS}/ribbon`, { name: 'ribbon', at: [0, 206], scale: 0.86 }),
  titleLb,
  image('ui/guide/img/medallion', { name: 'medallion', at: [0, 40] }).add(iconLoader),
  node({ name: 'words' }, [sysLb, explainLb]),
  goto,
]);
news.with('ClipPlayer', { clips: [clip('ui/guide/opened')], autoPlay: true });

const view = screen(veil(), news).with('GuideSysOpenView', { titleLb, iconLoader, sysLb, explainLb });
goto.set({ clickEvents: [call(view, 'clickGoto')] });

export default view;
