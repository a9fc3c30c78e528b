import { itemHead, label, notice, popup } from '../../../../kit';

const assetNode = itemHead({ bare: true, width: 560, at: [0, 66] });
const contentDec = label({ style: 'light', wrap: 540, align: 'left', at: [-270, -14] });

export default popup(notice([620, 320], { name: 'ui' }).add(assetNode, contentDec)).with('AssetTipsComp', {
  assetNode,
  contentDec,
});
