import { assetItem, button, COMMON, countDown, image, label, lock, redDot, states } from '../../../../kit';
import { node } from '../../../../prefab';

/* The equipment of a hero. Places count from the middle of the sheet's upper edge. */

const ICON = 'ui/icon/sys_icon';

const [LOCKED, EMPTY, WORN] = [0, 1, 2];
const inStates = (...on: number[]) => [LOCKED, EMPTY, WORN].map((state) => on.includes(state));

function place(name: string, icon: string, x: number, y: number) {
  const item = assetItem({ name: 'assetItem' });
  const ghost = image(`${ICON}/${icon}_2`, { name: 'ghost', opacity: 90, scale: 0.8 });
  const dots = node({ name: 'dots', at: [50, 50] }, [
    redDot({ name: 'inRangeRed' }).with('RedNodeComp'),
    redDot({ name: 'noInRangeRed' }).with('RedNodeComp'),
  ]);
  const slot = node({ name, at: [x, y], size: [122, 122] }, [
    image(`${COMMON}/field`, { name: 'field', size: [122, 122] }),
    ghost,
    item,
    dots,
  ]);
  slot.with('Button');
  slot.with('StateView', states({ of: item, shown: inStates(WORN) }, { of: ghost, shown: inStates(EMPTY) }));
  return { slot, dots };
}

const TOP = -108;
const hats = place('hat', 'icon_tk', -276, TOP);
const swords = place('sword', 'icon_sq', -138, TOP);
const boots = place('boots', 'icon_xz', 0, TOP);
const armour = place('armour', 'icon_kj', 138, TOP);

const weaponAsset = assetItem({ name: 'assetItem' });
const locked = lock({ name: 'lock' });
const ghost = image(`${ICON}/sys_29`, { name: 'ghost', opacity: 90, scale: 0.8 });
const v_cdc_limitTime = countDown({ style: 'round' });
const v_node_limitTime = node({ name: 'time', at: [0, -116], hidden: true }, [v_cdc_limitTime]);
const v_node_limitTag = image('ui/icon/item/item_17', {
  name: 'tag',
  at: [-48, 48],
  scale: 0.5,
  hidden: true,
});
const inRangeWeaponRed = redDot({ name: 'inRangeRed', at: [50, 50] }).with('RedNodeComp');
const noRangeWeaponRed = redDot({ name: 'noInRangeRed', at: [50, 50] }).with('RedNodeComp');
const field = image(`${COMMON}/field`, { name: 'field', size: [122, 122] });
const nodeArtifact = node({ name: 'weapon', at: [276, TOP], size: [122, 122] }, [
  field,
  ghost,
  weaponAsset,
  locked,
  v_node_limitTime,
  v_node_limitTag,
  inRangeWeaponRed,
  noRangeWeaponRed,
]);
nodeArtifact.with('Button');
nodeArtifact.with('SpriteLoader');
nodeArtifact.with(
  'StateView',
  states(
    // Below a worn weapon lies the picture of its quality.
    { of: field, shown: inStates(LOCKED, EMPTY) },
    { of: weaponAsset, shown: inStates(WORN) },
    { of: ghost, shown: inStates(EMPTY) },
    { of: locked, shown: inStates(LOCKED) },
  ),
);

const name = (text: string, x: number) => label({ text, style: 'caption', at: [x, TOP - 84] });
const btnUnload = button('blue', { text: '一键卸下', width: 240, size: 'large', at: [-138, -340] });
const btnLoad = button('yellow', { text: '一键穿戴', width: 260, size: 'large', at: [130, -340] });

export default node({ size: [720, 0] }, [
  hats.slot,
  swords.slot,
  boots.slot,
  armour.slot,
  nodeArtifact,
  name('头盔', -276),
  name('武器', -138),
  name('战靴', 0),
  name('战衣', 138),
  name('神器', 276),
  btnUnload,
  btnLoad,
]).with('HeroInfoEquipTabUI', {
  slotHushou: hats.slot.node,
  slotWuqi: swords.slot.node,
  slotXiezi: boots.slot.node,
  slotYifu: armour.slot.node,
  equipReds: [hats, swords, boots, armour].map(({ dots }) => dots.node),
  nodeArtifact: nodeArtifact.node,
  weaponAsset,
  btnLoad,
  btnUnload,
  inRangeWeaponRed,
  noRangeWeaponRed,
  v_cdc_limitTime,
  v_node_limitTime: v_node_limitTime.node,
  v_node_limitTag: v_node_limitTag.node,
});
