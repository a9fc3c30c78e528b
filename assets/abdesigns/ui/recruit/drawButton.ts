import { COMMON, image, label, SCREENS, slot, states } from '../../../kit';
import { buttonTones, textColours } from '../../../kit/colours';
import { buttonHeights } from '../../../kit/measures';
import { PRESS_SCALE } from '../../../kit/pieces/touch';
import { color, type Handle, node } from '../../../prefab';

interface DrawButtonOptions {
  tone: 'yellow' | 'blue';
  width: number;
  at?: readonly [number, number];
  name?: string;
  /** Shows the time until the next free draw. */
  counts?: boolean;
}

/** The price of a draw, on dark ground above its button. */
export function ticketCost(at: readonly [number, number] = [0, 78]): Handle<Components['CostItemComp']> {
  const spIcon = slot({ name: 'img', at: [-30, 0], size: [44, 44] });
  const lbNum = label({ name: 'num', style: 'amount', align: 'left', text: '1', at: [0, 0] });
  const ground = image(`${SCREENS}/chip`, { name: 'cost', at, size: [124, 42] }).add(spIcon, lbNum);
  return ground.with('CostItemComp', {
    spIcon,
    lbNum,
    defColor: color(textColours.onDark),
    lackColor: color(textColours.lackingOnDark),
  });
}

/** A button that draws heroes: green while the draw is free. */
export function drawButton({
  tone,
  width,
  counts = false,
  ...place
}: DrawButtonOptions): Handle<Components['UIRecruitBtn']> {
  const height = buttonHeights.large;
  const face = image(`${COMMON}/btn_${tone}_large`, { name: 'face', size: [width, height] });
  const title = label({
    name: 'Label',
    style: { size: 36, colour: buttonTones[tone].label, font: 'number' },
    at: [0, 5],
    size: [width - 40, 48],
  });
  const btn = face.add(title).with('Button', { pressScale: PRESS_SCALE });
  const uicostItem = ticketCost();
  const timeText = label({ name: 'time', style: 'entry', fontSize: 22, at: [0, 116] });
  const root = node({ ...place, size: [width, height] }, [face, uicostItem, timeText]);
  const xyState = root.with(
    'StateView',
    states(
      { of: face, image: [`${COMMON}/btn_${tone}_large`, `${COMMON}/btn_green_large`] },
      { of: title, colour: [buttonTones[tone].label, buttonTones.green.label] },
    ),
  );
  return root.with('UIRecruitBtn', { title, uicostItem, timeText, btn, xyState, lanuchTick: counts });
}
