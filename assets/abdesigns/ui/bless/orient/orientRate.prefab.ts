import { assetItem, dialog, label, list, popup, row } from '../../../../kit';

const item = assetItem({ scale: 0.8 });
const decLb = label({ style: 'body', align: 'left', size: [190, 40] });
const rateLb = label({ style: 'sum' });
const line = row({ item, heading: decLb, action: rateLb, width: 470 });
line.with('UIOrientRateItem', { item, decLb, rateLb });

const rates = list({ size: [488, 560], at: [0, -14], row: line });
const body = dialog({ title: '奖励概率', size: [540, 660] }, [rates]);

export default popup(body).with('UIOrientRate', { list: rates, body: body.node });
