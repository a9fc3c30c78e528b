import { format } from '../../framework/common/format';
import type { Entity } from '../../framework/ecs/Entity';
import { PathDefine } from '../../framework/loader/PathDefine';
import type { Rec } from '../../net/schema/fields';
import type { CompLoader } from '../../ui/composite/CompLoader';

/** Shows a guild's name and flag below a node of a row. */
export function drawGuild(
  row: CompLoader,
  place: string,
  { name, flag }: Rec<'ArmyIntro'>,
  owner: Entity,
): void {
  row.setLabel(`${place}/name`, name);
  row.setSprite(`${place}/flag`, format(PathDefine.armyFlagIcon, flag), owner);
}
