import {
  assetItem,
  atBottom,
  between,
  button,
  COMMON,
  empty,
  image,
  label,
  list,
  panel,
  popup,
  power,
} from '../../../kit';
import { ROW_HEIGHT } from '../../../kit/measures';
import { node } from '../../../prefab';

/* Players who ask to join the guild. */

const assetDefault = assetItem({ name: 'head', at: [-234, 0], scale: 0.8 });
const nameLb = label({
  name: 'name',
  style: 'heading',
  fontSize: 26,
  align: 'left',
  at: [-166, 26],
  size: [200, 38],
});
const plate = power({ name: 'power', at: [-80, -22], width: 172 });
const reject = button('blue', { name: 'reject', text: '拒绝', width: 112, size: 'small', at: [114, 0] });
const agree = button('green', { name: 'agree', text: '同意', width: 112, size: 'small', at: [234, 0] });
const row = image(`${COMMON}/row`, { name: 'applicant', size: [608, ROW_HEIGHT] }).add(
  assetDefault,
  nameLb,
  plate,
  reject,
  agree,
);
row.with('ArmyReqItem', {
  assetDefault,
  nameLb,
  powerLb: plate.child('num').get('Label'),
  btnAgree: agree,
  btnReject: reject,
});

const applicants = list({ size: [640, 800], edge: 16, row });
const nobody = empty('暂时没有人申请加入', { name: 'nobody' });
const allReject = button('blue', { name: 'allReject', text: '全部拒绝', width: 240, at: [-140, 0] });
const allAgree = button('green', { name: 'allAgree', text: '全部同意', width: 240, at: [140, 0] });

export default popup(
  panel({ title: '加入申请', size: [672, 1060], grows: true }, [
    between(applicants, 96, 140),
    nobody,
    atBottom(node({ name: 'buttons', size: [608, 88] }, [allReject, allAgree]), 40),
  ]),
).with('ArmyReqView', { list: applicants, nobody, btnAllAgree: allAgree, btnAllReject: allReject });
