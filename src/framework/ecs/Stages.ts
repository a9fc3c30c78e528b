import type { Entity } from './Entity';

/** The stages and their layers by name. */
export class Stages {
  private stages = new Map<string, { entity: Entity; layers: Map<string, Entity> }>();

  addStage(name: string, entity: Entity): void {
    this.stages.set(name, { entity, layers: new Map() });
  }

  addLayer(stage: string, name: string, entity: Entity): void {
    this.stages.get(stage)!.layers.set(name, entity);
  }

  stage(name: string): Entity | undefined {
    return this.stages.get(name)?.entity;
  }

  layer(stage: string, name: string): Entity | undefined {
    return this.stages.get(stage)?.layers.get(name);
  }

  get all(): Entity[] {
    return [...this.stages.values()].map(({ entity }) => entity);
  }

  clear(): void {
    this.stages.clear();
  }
}
