import type { ASSET } from '../../../../src/base/ASSET';
import { atTop, between, chips, image, list, page, SCREENS } from '../../../kit';
import { node } from '../../../prefab';

/* The pagoda floor by floor, from its foot on the lake, with actions and ranking in front. */

const DIAMOND: ASSET.diamond = 21;

const part = (name: string) =>
  node({ name, size: [720, 1280] })
    .with('Widget', { isAlignTop: true, isAlignBottom: true })
    .node.with('AddPrefabComp', {
      prefabUrl: `db://assets/abdesigns/ui/lingLongPagoda/${name}.prefab`,
      addResToEntity: true,
    });

const floors = list({ size: [720, 1160], gap: 0, rises: true, row: 'ui/lingLongPagoda/llPagodaItem' });
const purse = chips();
const addPrefabAction = part('llPagodaAction');
const addPreRank = part('llPagodaRank');
const root = page({ title: 7104021, help: 3140043, purse, ground: 'ui/lingLongPagoda/img/sky', foot: [] }, [
  between(floors, 0, 120),
  atTop(image(`${SCREENS}/shade`)),
]);
root.add(addPreRank, addPrefabAction);
root.with('ResourceBarsComp', { parentNode: purse, compList: [{ proId: DIAMOND, isShowAddBtn: true }] });

export default root.with('Pagoda/UIllPagodaMain', { addPrefabAction, addPreRank, list: floors });
