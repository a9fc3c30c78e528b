import {
  type Effect,
  ExtensionType,
  type Instruction,
  type InstructionPipe,
  type InstructionSet,
  type Renderer,
} from 'pixi.js';
import type { View } from './View';

/** Tells PixiJS that a view has a cover. */
export class Cover implements Effect {
  readonly pipe = 'cover';
  readonly priority = 0;
  /** The instructions that drew the cover into the stencil, needed again to remove it. */
  drawn: Instruction[] = [];

  destroy(): void {}
}

/** Draws covers into the stencil buffer, so that everything below is visible only where the cover is. */
export class CoverPipe implements InstructionPipe<Instruction> {
  static extension = { type: [ExtensionType.WebGLPipes], name: 'cover' } as const;

  constructor(private readonly renderer: Renderer) {}

  push(effect: Effect, container: unknown, set: InstructionSet): void {
    const { batch } = this.renderer.renderPipes;
    batch.break(set);
    addStep(set, 'pushMaskBegin');
    const start = set.instructionSize;
    batch.addToBatch((container as View).cover!, set);
    batch.break(set);
    (effect as Cover).drawn = set.instructions.slice(start, set.instructionSize);
    addStep(set, 'pushMaskEnd');
  }

  pop(effect: Effect, _container: unknown, set: InstructionSet): void {
    this.renderer.renderPipes.batch.break(set);
    addStep(set, 'popMaskBegin');
    for (const instruction of (effect as Cover).drawn) set.add(instruction);
    addStep(set, 'popMaskEnd');
  }

  destroy(): void {}
}

/** Adds a step of PixiJS's own masks, which know how to use the stencil buffer. */
function addStep(set: InstructionSet, action: string): void {
  set.add({ renderPipeId: 'stencilMask', action, canBundle: false });
}
