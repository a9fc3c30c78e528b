import { amount, assetItem, button, image, label, list, panel, popup, row } from '../../../kit';

const assetDefault = assetItem();
const lbName = label({ style: 'heading', align: 'left', size: [300, 40] });

const tick = image('resources/common/img/check_on', { name: 'tick' });
const togle = image('resources/common/img/check_off', { name: 'togle' })
  .add(tick)
  .with('Toggle', { checkMark: tick.node });
const ground = row({ item: assetDefault, heading: lbName, action: togle });
const btNode = ground.with('Button');
ground.with('AssetOptItemComp', { assetDefault, lbName, togle, btNode });

const options = list({ size: [608, 560], at: [0, 70], row: ground });
const lbUse = label({ style: 'heading', at: [0, 376] });
const lbTitle = label({ style: 'title' });
const choice = amount({ at: [0, -274] });
const confirmBtn = button('yellow', { text: 70010, width: 260, at: [0, -392] });

export default popup(panel({ title: lbTitle, size: [672, 980] }, [lbUse, options, choice, confirmBtn])).with(
  'AssetOptsComp',
  {
    list: options,
    confirmBtn,
    lbUse,
    lbTitle,
    sdNum: choice.child('slider').get('SliderEx'),
    lbNum: choice.child('num').get('Label'),
    btAdd: choice.child('add').get('Button'),
    btSub: choice.child('sub').get('Button'),
  },
);
