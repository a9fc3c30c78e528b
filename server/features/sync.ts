import { createHash } from 'node:crypto';
import { PSC } from '../../src/base/PSC';
import { on } from '../handlers';
import { recordsOf } from '../SyncedRecords';

on(PSC.IncrSync, (player, { sid, seqv }) => {
  const records = recordsOf(sid);
  records?.pushSince(player, seqv);
  const rows = JSON.stringify(records?.rows(player) ?? []);
  return { checksum: createHash('md5').update(rows).digest('hex'), seqv: records?.version(player) ?? 0 };
});

on(PSC.IncrVerify, (player, { sid }) => ({ data: recordsOf(sid)?.rows(player).flat() ?? [] }));
