import { AS_NEEDED, assetItem, button, dialog, label, LINE, popup } from '../../../kit';
import { node } from '../../../prefab';

/** The number of items to choose from: at most one for each country. */
const PLACES = 5;

const places = Array.from({ length: PLACES }, (_, i) => {
  const place = assetItem({ name: `${i + 1}`, scale: 0.84 });
  place.with('Button');
  return place;
});
const row = node({ at: [0, 30], size: [496, 120] }, places);
const loAssetComp = row.with('Layout', { type: LINE, resizeMode: AS_NEEDED, spacingX: -8 });
const btUse = button('yellow', { text: '召唤', width: 240, at: [0, -110] });
const words = label({ text: '选择英雄的阵营', at: [0, 122] });

export default popup(dialog({ title: '阵营英雄', size: [620, 400], close: true }, [words, row, btUse])).with(
  'AssetSelectUI',
  { loAssetComp, btUse },
);
