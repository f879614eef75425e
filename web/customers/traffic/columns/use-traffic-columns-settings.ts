/*
 * Keeps the column layout in the agent's stored configuration and derives from it what the table
 * and its customizer show. A change is written to the local store at once and remembered in
 * `pending`, while the request waits for a pause in the changes or for the unmount. Rendering
 * reads the same store, so the table doesn't wait for the server. Until the store has loaded,
 * changes are ignored.
 */
import { useMemo, useRef } from "react";
import type { CustomizerColumn } from "@/design-system/table/TableColumnsCustomizer";
import { showToast } from "@/design-system/toast/toasts";
import { queryClient } from "@/foundation/query/query-client.instance";
import { useDebouncedCallback } from "@/foundation/react/use-debounced-callback";
import { useUnmountEffect } from "@/foundation/react/use-unmount-effect";
import { ClientType, getClientId } from "@/services/configuration/properties/client-types";
import { storeQuery } from "@/services/user-configuration/store.get";
import type { StoreRecord } from "@/services/user-configuration/store.types";
import { useUpdateUserAppConfigurationKey } from "@/services/user-configuration/store.update";
import {
  findStoreValue,
  getStoreKeys,
  storeQueryKey,
  writeStoreValue,
} from "@/services/user-configuration/store-utils";
import { useCustomersSectionStore } from "../../customers-section-store";
import {
  normalizeColumnsConfig,
  parseColumnsConfig,
  type TrafficColumnsConfig,
  withOrder,
  withVisibility,
} from "./columns-config";

/**
 * Changes that follow each other within this delay go out as a single request.
 */
const SAVE_DELAY = 600;

export type TrafficColumnsSettings = ReturnType<typeof useTrafficColumnsSettings>;

/** The order and visibility of the columns, which follow the agent from device to device. */
export function useTrafficColumnsSettings(columns: readonly CustomizerColumn[]) {
  const key = getStoreKeys().CUSTOMERS.REAL_TIME.COLUMNS;
  const clientId = getClientId(ClientType.RUXO_APP) ?? "";
  const readValue = (store: StoreRecord | undefined) => store && findStoreValue(store, clientId, key.KEY_ID)?.value;
  // A query that has failed isn't fetched again just because this hook mounts; the agent restarts
  // it through `retry`.
  const { data: store, isError, refetch } = storeQuery.useQuery({ retryOnMount: false });

  /** The layout that isn't sent yet, and the one that it was made from. */
  const pending = useRef<Record<"before" | "value", TrafficColumnsConfig>>(null);
  const { mutate } = useUpdateUserAppConfigurationKey(key.KEY_ID, {
    // While a layout is waiting to be sent, a refetch would bring back the server's older one.
    isRefetchAllowed: () => pending.current === null,
    onError: () => showToast({ kind: "error", content: "Couldn't save your columns." }),
  });
  // Empties `pending` before sending, so whichever comes second of the timer and the unmount finds
  // nothing and the layout isn't sent twice.
  function send() {
    const update = pending.current;
    pending.current = null;
    if (update) mutate({ keyId: key.KEY_ID, ...update });
  }
  const sendSoon = useDebouncedCallback(send, SAVE_DELAY);
  // Sends a waiting layout when the component goes away instead of leaving it to the timer.
  useUnmountEffect(send);

  function write(change: (config: TrafficColumnsConfig) => TrafficColumnsConfig): TrafficColumnsConfig | undefined {
    // Reads the store at the time of the call, not the value from the last render, so that a
    // change builds on the one just written.
    const current = storeQuery.read();
    if (!current) return undefined;
    const shown = parseColumnsConfig(readValue(current));
    const value = change(shown);
    // Keeps the `before` of the first unsent change. If the layout goes from A to B to C within
    // the delay, the request carries A as `before` and C as `value`, which spans the whole burst.
    pending.current = { before: pending.current?.before ?? shown, value };
    // Must come before the write: a fetch already under way could otherwise finish later and put
    // the old layout back. `revert: false` leaves the cached data as it is.
    void queryClient().cancelQueries({ queryKey: storeQueryKey }, { revert: false, silent: true });
    writeStoreValue(clientId, key, value, "json");
    sendSoon();
    return value;
  }

  const stored = readValue(store);
  const shown = useMemo(() => {
    const keys = columns.map((column) => column.key);
    const { order, hidden } = normalizeColumnsConfig(parseColumnsConfig(stored), keys);
    // With five columns and four hidden, the remaining one is locked, so the agent can't hide them
    // all.
    const isLocked = (column: string) => hidden.length === keys.length - 1 && !hidden.includes(column);
    return {
      columnOrder: order,
      columnVisibility: Object.fromEntries(keys.map((column) => [column, !hidden.includes(column)])),
      customizerColumns: columns.map((column) => ({
        ...column,
        enableOrdering: true,
        enableHiding: !isLocked(column.key),
        disabledToggleTooltip: isLocked(column.key) ? "At least one column must stay visible." : undefined,
      })),
    };
  }, [columns, stored]);

  const failedOrLoading = isError ? "error" : "loading";
  // Data wins over an error, so a failed refetch leaves a loaded layout on screen.
  return {
    ...shown,
    status: store ? ("ready" as const) : failedOrLoading,
    retry: () => void refetch(),
    onColumnOrderChange: (order: string[]) => void write((config) => withOrder(config, order)),
    onColumnVisibilityChange(visibility: Record<string, boolean>) {
      const written = write((config) => withVisibility(config, visibility));
      const { realTimeSort, setRealTimeSort } = useCustomersSectionStore.getState();
      // Hiding the sorted column clears the sort, since the rows would otherwise follow a column
      // that is out of sight. If nothing was written, the sort stays.
      if (realTimeSort?.key && written?.hidden.includes(realTimeSort.key)) setRealTimeSort(null);
    },
  };
}
