import { isPlainObject } from "es-toolkit";
import { useMemo } from "react";
import { unwrap } from "@/foundation/http/api-client";
import { logError } from "@/foundation/observability/log-error";
import { ClientType, getClientId } from "../configuration/properties/client-types";
import { storeQuery, withFreshStore } from "./store.get";
import { storeClient } from "./store.instance";
import type { StoreRecord } from "./store.types";
import { findStoreValue, getStoreKeys, writeStoreValue } from "./store-utils";

const FIELDS = ["id", "reportPath", "name", "searchQuery", "createdAt"] as const;

/** A named set of one report's filters, private to its user. */
export type ReportSavedView = Record<(typeof FIELDS)[number], string>;

const getKey = () => getStoreKeys().REPORTS.SAVED_VIEWS.LIST;
const getAppId = () => getClientId(ClientType.RUXO_APP) ?? "";

const isView = (view: unknown): view is ReportSavedView =>
  isPlainObject(view) && FIELDS.every((field) => typeof view[field] === "string");

function readViews(store: StoreRecord | undefined): ReportSavedView[] {
  const value = store && findStoreValue(store, getAppId(), getKey().KEY_ID)?.value;
  return isPlainObject(value) && Array.isArray(value.views) ? value.views.filter(isView) : [];
}

/** Never rejects: the reports work without saved views, and the next visit tries again. */
export async function loadReportSavedViews(): Promise<void> {
  await storeQuery.ensure().catch((error) => logError("Failed to fetch reports saved views", error));
}

/** The views of all reports, oldest first; none until they have loaded. */
export function useReportSavedViews(): ReportSavedView[] {
  const { data } = storeQuery.useQuery({ enabled: false });
  return useMemo(() => readViews(data), [data]);
}

async function changeViews(change: (views: ReportSavedView[]) => ReportSavedView[]): Promise<void> {
  try {
    await withFreshStore(async (store) => {
      const value = { views: change(readViews(store)) };
      await unwrap(storeClient().update({ keyId: getKey().KEY_ID, value }));
      writeStoreValue(getAppId(), getKey(), value, "json");
    });
  } catch (error) {
    logError("Failed to save reports saved views", error);
    throw error;
  }
}

/** The caller chooses the id, so that a second attempt after a lost response makes no second view. */
export const addView = (view: ReportSavedView) =>
  changeViews((views) => [...views.filter(({ id }) => id !== view.id), view]);

/** A view that another window has deleted is saved again, since the user has just asked to keep it. */
export const updateView = (view: ReportSavedView, patch: Partial<Pick<ReportSavedView, "name" | "searchQuery">>) =>
  changeViews((views) =>
    (views.some(({ id }) => id === view.id) ? views : [...views, view]).map((stored) =>
      stored.id === view.id ? { ...stored, ...patch } : stored,
    ),
  );

export const removeView = (id: string) => changeViews((views) => views.filter((view) => view.id !== id));
