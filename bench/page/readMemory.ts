import type { Page } from 'playwright-core';

interface Snapshot {
  snapshot: { meta: { node_fields: string[]; node_types: [string[], ...unknown[]] } };
  /** The fields of all nodes, one node after another. */
  nodes: number[];
}

/** Leaves out compiled code, and the records of requests that the browser keeps only for its developer tools. */
const DATA = ['object', 'array', 'string', 'concatenated string', 'sliced string', 'closure', 'number', 'bigint'];

const getDataSize = ({ snapshot, nodes }: Snapshot) => {
  const { node_fields: fields, node_types } = snapshot.meta;
  const [type, size] = [fields.indexOf('type'), fields.indexOf('self_size')];
  const isData = node_types[0].map((name) => DATA.includes(name));
  let total = 0;
  for (let node = 0; node < nodes.length; node += fields.length) {
    if (isData[nodes[node + type] ?? -1]) total += nodes[node + size] ?? 0;
  }
  return total;
};

/** The size of the app's data in bytes, after garbage collection. */
export const readMemory = async (page: Page) => {
  const session = await page.context().newCDPSession(page);
  const chunks: string[] = [];
  session.on('HeapProfiler.addHeapSnapshotChunk', ({ chunk }) => chunks.push(chunk));
  // Objects that are released by finalizers are only collected in the next round.
  for (let round = 0; round < 3; round += 1) await session.send('HeapProfiler.collectGarbage');
  await session.send('HeapProfiler.takeHeapSnapshot', { reportProgress: false });
  await session.detach();
  return getDataSize(JSON.parse(chunks.join('')));
};
