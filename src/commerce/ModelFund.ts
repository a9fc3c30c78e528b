/*
 * Registers an empty model under its class name.
 */
import { regClassNameSign } from '../framework/ecs/classSigns';
import { BaseModel } from '../models/BaseModel';

@regClassNameSign('ModelFund')
export class ModelFund extends BaseModel {}
