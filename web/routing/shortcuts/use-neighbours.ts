import { useMemo, useState } from "react";

type Ids = readonly string[];

/**
 * The neighbours of the place that the entity had in `idsAtOpening`, as the list is now. If nothing follows that place,
 * the next one is what the entity stands above by now.
 */
export function findNeighbours(ids: Ids, entityId: string, idsAtOpening: Ids, hasMore = false) {
  const place = idsAtOpening.indexOf(entityId);
  if (place === -1) return { prev: null, next: null };
  const others = ids.filter((id) => id !== entityId);
  const after = idsAtOpening.slice(place + 1).find((id) => others.includes(id));
  const before = idsAtOpening.slice(0, place).findLast((id) => others.includes(id));
  const gap = after === undefined ? others.indexOf(before ?? "") + 1 : others.indexOf(after);
  const below = ids.includes(entityId) && !hasMore ? ids[ids.indexOf(entityId) + 1] : undefined;
  return { prev: others[gap - 1] ?? null, next: others[gap] ?? below ?? null };
}

/**
 * The neighbours of the open entity in its list. An answer can move it to the top of the list; its neighbours stay those
 * of the place where it was opened, so that one after the other gets its turn. `hasMore` tells that not all are loaded.
 */
export function useNeighbours(ids: Ids, entityId: string | undefined, hasMore?: boolean) {
  const [opening, setOpening] = useState({ entityId, ids });
  const isNew = opening.entityId !== entityId || !opening.ids.includes(entityId ?? "");
  if (isNew && entityId !== undefined && ids.includes(entityId)) setOpening({ entityId, ids });
  return useMemo(() => findNeighbours(ids, entityId ?? "", opening.ids, hasMore), [ids, entityId, opening, hasMore]);
}
