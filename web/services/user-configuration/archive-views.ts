import { groupBy, isPlainObject, mapValues, maxBy, omit } from "es-toolkit";
import { rebaseFields } from "@/foundation/changes/rebase-update";
import { unwrap } from "@/foundation/http/api-client";
import { getCurrentAgentEmail } from "../accounts/get-current-agent-email";
import { ClientType, getClientId } from "../configuration/properties/client-types";
import { withFreshStore } from "./store.get";
import { storeClient } from "./store.instance";
import type { StoreRecord } from "./store.types";
import { getStoreKeys, writeStoreValue } from "./store-utils";

interface StoredArchiveView {
  label: string;
  updated_at: string;
  updated_by: string;
  /** The archive's filters as a query string. */
  filters: string;
}

/** One entry holds the agent's private views, another the workspace's shared ones. */
interface ArchiveViewsEntry {
  limiter: string;
  /** The store keeps one shared value per writer; the highest revision is the current one. */
  revision: number;
  views: Record<string, StoredArchiveView>;
}

export interface ArchiveView extends StoredArchiveView {
  id: string;
  isShared: boolean;
}

type ViewContent = Pick<StoredArchiveView, "label" | "filters">;

const DEFAULT_LIMIT = 10;

/** The stored views don't allow the change; the message is for the user. */
export class ArchiveViewConflictError extends Error {
  override name = "ArchiveViewConflictError";
}

const getKey = (isShared: boolean) => getStoreKeys().INBOX.VIEWS[isShared ? "SHARED_ARCHIVES" : "ARCHIVES"];
const getAppId = () => getClientId(ClientType.RUXO_APP) ?? "";

/** Null until an entry has been stored. */
export function readArchiveViewsEntry(store: StoreRecord, isShared: boolean): ArchiveViewsEntry | null {
  const { KEY_ID } = getKey(isShared);
  const values = store.data.find(({ client_id }) => client_id === getAppId())?.values ?? [];
  const entries = values.flatMap(({ key_id, value }): ArchiveViewsEntry[] =>
    key_id === KEY_ID && isPlainObject(value) && isPlainObject(value.views)
      ? [{ limiter: value.limiter || String(DEFAULT_LIMIT), revision: value.revision ?? 0, views: value.views }]
      : [],
  );
  return maxBy(entries, ({ revision }) => revision) ?? null;
}

export const isEntryFull = (entry: ArchiveViewsEntry | null): boolean =>
  entry !== null && Object.keys(entry.views).length >= (Number(entry.limiter) || DEFAULT_LIMIT);

/** The views of one entry, sorted by label. */
export function listArchiveViews(store: StoreRecord, isShared: boolean): ArchiveView[] {
  return Object.entries(readArchiveViewsEntry(store, isShared)?.views ?? {})
    .map(([id, view]) => ({ ...view, id, isShared }))
    .sort((a, b) => a.label.localeCompare(b.label));
}

/** `change` returns the entry's new views, or undefined to leave it alone. */
function changeEntry(
  isShared: boolean,
  change: (entry: ArchiveViewsEntry | null) => ArchiveViewsEntry["views"] | undefined,
): Promise<void> {
  return withFreshStore(async (store) => {
    const entry = readArchiveViewsEntry(store, isShared);
    const views = change(entry);
    if (!views) return;
    const key = getKey(isShared);
    const value = { limiter: entry?.limiter ?? String(DEFAULT_LIMIT), revision: (entry?.revision ?? 0) + 1, views };
    await unwrap(storeClient().update({ keyId: key.KEY_ID, value, shared: isShared }));
    writeStoreValue(getAppId(), key, value, "json");
  });
}

const stamp = ({ label, filters }: ViewContent): StoredArchiveView => ({
  label,
  filters,
  updated_at: new Date().toISOString(),
  updated_by: getCurrentAgentEmail() ?? "",
});

/** The caller chooses the id, so that a second attempt after a lost response makes no second view. */
export function createArchiveView({ id, isShared, ...content }: ViewContent & Pick<ArchiveView, "id" | "isShared">) {
  return changeEntry(isShared, (entry) => {
    if (isEntryFull(entry) && !entry?.views[id]) {
      throw new ArchiveViewConflictError(`You've reached the ${isShared ? "shared" : "private"} view limit.`);
    }
    return { ...entry?.views, [id]: stamp(content) };
  });
}

/** The single filters of a query string. A period takes several parameters, which only make sense together. */
const splitFilters = (query: string) =>
  mapValues(
    groupBy([...new URLSearchParams(query)], ([name]) => (name.startsWith("date") ? "date" : name)),
    (params, name) => (name.endsWith("[]") ? params.map(([, value]) => value) : new URLSearchParams(params).toString()),
  );

const toFields = ({ label, filters }: ViewContent) => ({ label, filters: splitFilters(filters) });

const joinFilters = (filters: ReturnType<typeof splitFilters>): string =>
  Object.entries(filters)
    .map(([name, value]) => (Array.isArray(value) ? new URLSearchParams(value.map((one) => [name, one])) : value))
    .join("&");

/** Given the view as it was opened. The name and the filters that a colleague has changed since stay. */
export function updateArchiveView({ id, isShared, ...opened }: ArchiveView, change: Partial<ViewContent>) {
  return changeEntry(isShared, (entry) => {
    const view = entry?.views[id];
    if (!view) throw new ArchiveViewConflictError("View not found");
    const stored = toFields(view);
    const changes = rebaseFields(toFields(opened), toFields({ ...opened, ...change }), stored, id);
    const { label, filters } = { ...stored, ...changes };
    return { ...entry.views, [id]: stamp({ label, filters: joinFilters(filters) }) };
  });
}

/** A view that is gone already counts as deleted. */
export const deleteArchiveView = ({ id, isShared }: ArchiveView) =>
  changeEntry(isShared, (entry) => (entry?.views[id] ? omit(entry.views, [id]) : undefined));

/** Moves a view to the other entry under a new id. The copy comes first, so that a failure can't lose the view. */
export async function changeArchiveViewVisibility(view: ArchiveView, copy: Pick<ArchiveView, "id" | "label">) {
  // A colleague may have changed or deleted the view, and an earlier attempt may have moved it.
  const content = await withFreshStore(async (store) => {
    const [stored, moved] = [view, { id: copy.id, isShared: !view.isShared }].map(
      ({ id, isShared }) => readArchiveViewsEntry(store, isShared)?.views[id],
    );
    if (!stored && !moved) throw new ArchiveViewConflictError("View not found");
    const { label, filters } = stored ?? view;
    const changes = rebaseFields<Partial<ViewContent>>(view, { label: copy.label }, { label }, view.id);
    return { label, filters, ...changes };
  });
  await createArchiveView({ ...content, id: copy.id, isShared: !view.isShared });
  await deleteArchiveView(view);
}

/** Gives an agent who has never had private views these. */
export const seedArchiveViews = (views: ViewContent[]) =>
  changeEntry(false, (entry) =>
    entry ? undefined : Object.fromEntries(views.map((view) => [crypto.randomUUID(), stamp(view)])),
  );
