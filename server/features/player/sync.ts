import { createHash } from 'node:crypto';
import { PSC } from '../../../src/base/PSC';
import { on } from '../../handlers';
import { recordsOf } from '../../SyncedRecords';

on(PSC.IncrSync, (player, { sid, seqv }, { world }) => {
  const records = recordsOf(sid);
  const owner = records?.areShared ? world : player;
  records?.pushSince(player, seqv, owner);
  const rows = JSON.stringify(records?.rows(owner) ?? []);
  return { checksum: createHash('md5').update(rows).digest('hex'), seqv: records?.version(owner) ?? 0 };
});

on(PSC.IncrVerify, (player, { sid }, { world }) => {
  const records = recordsOf(sid);
  return { data: records?.rows(records.areShared ? world : player).flat() ?? [] };
});
