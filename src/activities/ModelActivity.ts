import { regClassNameSign } from '../framework/ecs/classSigns';
import type { ATYPE } from '../base/ATYPE';
import { Ref } from '../base/Ref';
import type { ActClientRow } from '../base/tables';
import { RefDataMgr } from '../config/RefDataMgr';
import { BaseModel } from '../models/BaseModel';

@regClassNameSign('ModelActivity')
export class ModelActivity extends BaseModel {
  getActUICfg(atype: ATYPE): ActClientRow | undefined {
    return RefDataMgr.inst.getRefDic(Ref.ActClient, 'type')?.get(atype);
  }
}
