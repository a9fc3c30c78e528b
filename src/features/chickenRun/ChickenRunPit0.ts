import { component } from '../../engine';
import { BaseChickenRunPit } from './BaseChickenRunPit';

declare global {
  interface Components {
    ChickenRunPit0: ChickenRunPit0;
  }
}

/** The field where the chicken starts. */
@component('ChickenRunPit0')
export class ChickenRunPit0 extends BaseChickenRunPit {}
