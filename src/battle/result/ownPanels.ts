import type { EntityClass } from '../../framework/ecs/Entity';
import type { Entity } from '../../framework/ecs/Entity';
import type { EntityView } from '../../framework/ecs/EntityView';
import type { ResultRecord } from './ResultDefine';

type Panels = Map<number, EntityClass<Entity<EntityView, ResultRecord>>>;

/** By kind of battle, panels that take the place of the common one. Their features name them here. */
export const ownPanels: { readonly won: Panels; readonly lost: Panels } = { won: new Map(), lost: new Map() };
