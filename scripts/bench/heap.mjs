/**
 * The megabytes that the page holds, without the code that V8 goes on compiling for it.
 *
 * @param {import("playwright").Page} page
 */
export async function readHeap(page) {
  await page.waitForTimeout(1000);
  const session = await page.context().newCDPSession(page);
  const chunks = [];
  // Has to listen before the snapshot is requested. The chunks are pieces of one JSON text, which
  // parses only when all are joined in order.
  session.on("HeapProfiler.addHeapSnapshotChunk", ({ chunk }) => chunks.push(chunk));
  await session.send("HeapProfiler.takeHeapSnapshot", { reportProgress: false });
  await session.detach();

  const { snapshot, nodes } = JSON.parse(chunks.join(""));
  const { node_fields: fields, node_types: types } = snapshot.meta;
  const typeAt = fields.indexOf("type");
  const sizeAt = fields.indexOf("self_size");
  const code = types[typeAt].indexOf("code");
  let size = 0;
  // `nodes` is a flat array with `fields.length` numbers for each node. With seven fields, the
  // third node would start at index 14.
  for (let node = 0; node < nodes.length; node += fields.length) {
    if (nodes[node + typeAt] !== code) size += nodes[node + sizeAt];
  }
  return size / 1e6;
}

/**
 * Only the ratio has an aim: growth from 50 MB to 54 gives 1.08 and passes.
 */
export const describeGrowth = (name, early, late) => [
  { name, value: late / early, aim: 1.1, unit: "×" },
  { name: "Growth", value: late - early, unit: "MB" },
];
