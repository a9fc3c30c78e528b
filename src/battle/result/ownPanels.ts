import type { Entity, EntityClass } from '../../framework/ecs/Entity';
import type { EntityView } from '../../framework/ecs/EntityView';
import type { ResultRecord } from './ResultDefine';

type Panels = Map<number, EntityClass<Entity<EntityView, ResultRecord>>>;

/** Panels that replace the common one, by battle type. Features register theirs here. */
export const ownPanels: { readonly won: Panels; readonly lost: Panels } = { won: new Map(), lost: new Map() };
