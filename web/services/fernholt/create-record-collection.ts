import type { QueryKey } from "@tanstack/react-query";
import { type ApiResult, unwrap } from "@/foundation/http/api-client";
import { ApiError } from "@/foundation/http/api-error";
import { HttpStatus } from "@/foundation/http/http-status";
import type { Freshness } from "@/foundation/query/freshness";
import { type KeyBuilder, useCachedEntities } from "@/foundation/query/hooks";
import { createListQuery } from "@/foundation/query/resource";
import { createRecordQuery } from "./create-record-query";
import type { FernholtRecord } from "./help-desk.types";

interface CollectionOptions<Entity> {
  /** "pushed" for what `followRecords` follows. */
  freshness: Freshness;
  keys: { list: QueryKey; get: KeyBuilder };
  getClient: () => {
    /** Absent where the service only lists the records. */
    get?: (id: string) => Promise<ApiResult<Entity>>;
    list: () => Promise<ApiResult<Entity[]>>;
  };
}

/** The cache of one kind of help-desk record: a list of IDs, and each record under its own key. Fits `followRecords`. */
export function createRecordCollection<Entity extends FernholtRecord>({
  keys,
  getClient,
  freshness,
}: CollectionOptions<Entity>) {
  async function fetchRecord(id: string): Promise<Entity> {
    const client = getClient();
    if (client.get) return unwrap(client.get(id));
    const found = (await unwrap(client.list())).find(({ ID }) => ID === id);
    if (!found) throw new ApiError(`Record ${id} not found`, { status: HttpStatus.NotFound });
    return found;
  }
  const record = createRecordQuery<Entity>({ getKey: keys.get, fetch: fetchRecord, freshness: "listed" });
  const list = createListQuery({
    key: keys.list,
    fetch: () => unwrap(getClient().list()),
    getId: ({ ID }) => ID,
    setEntity: record.set,
    freshness,
  });
  return {
    record,
    list,
    /** The cached records of these IDs. */
    useRecords: (ids?: readonly string[]) => useCachedEntities<Entity>(ids, keys.get),
    /** Every record; none while the list is loading or has failed. */
    useAll: () => useCachedEntities<Entity>(list.useQuery().data, keys.get),
    useSuspenseAll: () => useCachedEntities<Entity>(list.useSuspenseQuery().data, keys.get),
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
