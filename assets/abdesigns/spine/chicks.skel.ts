import { chickFigure, chicks } from '../../kit/characters/chick';

export default Object.fromEntries(
  Object.keys(chicks).map((stage) => [`chick_${stage}`, chickFigure(Number(stage))]),
);
