import type { SceneNode } from '../../../../src/engine';
import { AS_NEEDED, assetItem, button, COMMON, image, label, LINE, redDot, states } from '../../../kit';
import { type AnyHandle, type Handle, node } from '../../../prefab';

const SIZE = [676, 176] as const;
const look = (tone: string) => `${COMMON}/btn_${tone}_medium`;

interface OfferRowOptions {
  /** The names of the child nodes that show the items and the VIP points. */
  items: string;
  points: string;
  /** A picture on the left, before the items. */
  picture?: AnyHandle;
}

/** An offer with its items, how often the player can still buy it, its price, and the VIP points that come with it. */
export function offerRow({ items, points, picture }: OfferRowOptions): Handle<SceneNode> {
  const start = picture ? -222 : -316;
  const things = node({ name: items, anchor: [0, 0.5], at: [start, 0], size: [0, 116], scale: 0.8 }, [
    assetItem(),
  ]);
  things.with('Layout', { type: LINE, resizeMode: AS_NEEDED, spacingX: 8 });
  const buy = button('blue', { name: 'btn1', width: 168, at: [242, -2] });
  buy.with(
    'StateView',
    states({ of: buy.get('Sprite'), image: [look('green'), look('blue'), look('disabled')] }),
  );
  const dot = redDot({ at: [78, 36] });
  dot.with('RedNodeComp');
  buy.add(dot);
  const tag = image(`${COMMON}/flag`, { name: 'fldt_th_bq1', at: [-292, 72], size: [76, 32] });
  return node({ size: SIZE }, [
    node({ name: 'bg' }, [
      image(`${COMMON}/row`, { size: SIZE }),
      tag.add(label({ text: '超值', style: 'flag', at: [4, 0] })),
    ]),
    ...(picture ? [picture] : []),
    things,
    label({ name: 'limitLb', style: 'caption', fontSize: 22, at: [242, 62] }),
    buy,
    node({ name: points, at: [242, -64] }, [
      image('ui/common/img3/cm_vip_01', { at: [-34, 0], size: [30, 30] }),
      label({ name: 'descLb', style: 'sum', fontSize: 22, align: 'left', at: [-12, 0] }),
    ]),
  ]);
}
