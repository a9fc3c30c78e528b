import { ASSET } from '../../base/ASSET';
import { Button, type SceneNode } from '../../engine';
import { AssetComp6 } from '../../items/AssetComp6';
import { AssetHelp } from '../../items/AssetHelper';
import { SelectedType } from '../../launcher/widgets/RowOf';
import { ListItem } from '../../ui/controls/ListItem';

/** Creates a row for lists in which stones are selected, with a mark for selected ones. */
export function makeStoneRow(): SceneNode {
  const item = AssetHelp.createDefault(false, ASSET.stone);
  const { node } = item;
  const mark = item.getComp(AssetComp6) ?? item.registComp(AssetComp6);
  node.addComponent(Button);
  const row = node.addComponent(ListItem);
  row.selectedMode = SelectedType.TOGGLE;
  row.selectedFlag = mark?.node ?? null;
  return node;
}
