import type { QueryKey } from "@tanstack/react-query";
import { useMemo } from "react";
import { type ApiResult, unwrap } from "@/foundation/http/api-client";
import { type KeyBuilder, useMappedEntities } from "@/foundation/query/hooks";
import { createListQuery } from "@/foundation/query/resource";
import { createRecordQuery } from "./create-record-query";
import type { FernholtRecord } from "./help-desk.types";

const NO_IDS: string[] = [];
const asIs = <Entity>(record: Entity | undefined) => record;

export function useCachedRecords<Entity>(getKey: KeyBuilder, ids: readonly string[] = NO_IDS): Entity[] {
  const records = useMappedEntities(ids, getKey, asIs<Entity>);
  return useMemo(() => records.filter((entity) => entity !== undefined), [records]);
}

interface CollectionOptions<Entity> {
  keys: { list: QueryKey; get: KeyBuilder };
  getClient: () => {
    /** Absent where the service only lists the records. */
    get?: (id: string) => Promise<ApiResult<Entity>>;
    list: () => Promise<ApiResult<Entity[]>>;
  };
}

/** The cache of one kind of help-desk record: a list of IDs, and each record under its own key. Fits `followRecords`. */
export function createRecordCollection<Entity extends FernholtRecord>({ keys, getClient }: CollectionOptions<Entity>) {
  async function fetchRecord(id: string): Promise<Entity> {
    const client = getClient();
    if (client.get) return unwrap(client.get(id));
    const found = (await unwrap(client.list())).find(({ ID }) => ID === id);
    if (!found) throw new Error(`Record ${id} not found`);
    return found;
  }
  const record = createRecordQuery<Entity>({ getKey: keys.get, fetch: fetchRecord });
  const list = createListQuery({
    key: keys.list,
    fetch: () => unwrap(getClient().list()),
    getId: ({ ID }) => ID,
    setEntity: record.set,
  });
  return {
    record,
    list,
    /** The cached records of these IDs. */
    useRecords: (ids?: readonly string[]) => useCachedRecords<Entity>(keys.get, ids),
    /** Every record; none while the list is loading or has failed. */
    useAll: () => useCachedRecords<Entity>(keys.get, list.useQuery().data),
    useSuspenseAll: () => useCachedRecords<Entity>(keys.get, list.useSuspenseQuery().data),
    set: record.set,
    async add(entity: Entity): Promise<void> {
      record.set(entity.ID, entity);
      await list.addId(entity.ID);
    },
    remove(id: string): void {
      list.removeId(id);
      record.remove(id);
    },
  };
}
