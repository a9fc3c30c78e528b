import { expect, test, vi } from 'vitest';
import { useContent } from '../../config/testing';
import { SceneNode } from '../../engine';
import type { Entity } from '../../framework/ecs/Entity';
import { SkeletonHelper } from '../../ui/skeleton/SkeletonHelper';
import type { SkeletonView } from '../../ui/skeleton/SkeletonView';
import { HeroFigure } from './HeroFigure';

test('a HeroFigure is dressed for the hero shown last, even if an earlier one with the same look was loading', async () => {
  useContent();
  const view = { destroyed: false, dispose: vi.fn() } as unknown as SkeletonView;
  vi.spyOn(SkeletonHelper.inst, '_updateSkeleton').mockResolvedValue(view);
  const figure = new HeroFigure({} as Entity, new SceneNode());
  const dressed: string[] = [];
  figure.show(4, () => dressed.push('first'));
  figure.show(4, () => dressed.push('second'));
  await vi.waitFor(() => expect(figure.view).toBe(view));
  expect(dressed).toEqual(['second']);
});
