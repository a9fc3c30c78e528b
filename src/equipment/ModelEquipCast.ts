import type { Rec } from '../net/schema/fields';
import { regClassNameSign } from '../framework/ecs/classSigns';
import { IncreSync } from '../base/IncreSync';
import { PSC } from '../base/PSC';
import { LaterSyncModel, syncs } from '../models/sync/LaterSyncModel';

@regClassNameSign('ModelEquipCast')
@syncs(IncreSync.Course, PSC.IncrCourse, 'course', (course) => course.id)
export class ModelEquipCast extends LaterSyncModel<Rec<'CourseRecord'>> {
  /** The courses that have been studied. */
  getAllEqcs(): { id: number; lv: number }[] {
    return Object.values(this.records).map(({ id, lv }) => ({ id, lv }));
  }
}
