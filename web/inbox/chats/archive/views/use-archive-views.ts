/*
 * Puts together the archive views that an agent can see, and saves a default pair for an agent
 * without any. The user's stored configuration supplies the views and the chat teams decide which
 * shared ones stay. The async function and the hook pass both through the same filter, so they
 * agree on content and order. The seeding hook watches the same store and writes at most once per
 * change of it.
 */
import { useEffect, useMemo } from "react";
import { logError } from "@/foundation/observability/log-error";
import { AppPaths } from "@/foundation/paths/location-paths";
import { FRESHNESS } from "@/foundation/query/freshness";
import type { ChattingTeam } from "@/services/configuration/configuration.types";
import { fetchVisibleGroups, useListGroups } from "@/services/configuration/groups/use-list-groups";
import {
  type ArchiveView,
  listArchiveViews,
  readArchiveViewsEntry,
  seedArchiveViews,
} from "@/services/user-configuration/archive-views";
import { storeQuery } from "@/services/user-configuration/store.get";
import type { StoreRecord } from "@/services/user-configuration/store.types";
import { defaultArchiveQuery } from "../get-archive-navigation-path";

/**
 * The id is encoded so that a slash or question mark in it can't split the path.
 */
export const getArchiveViewPath = (viewId: string): string => `${AppPaths.chats.views}/${encodeURIComponent(viewId)}`;

/** The shared views come first. A shared view of other teams' chats only is left out. */
function listVisibleViews(store: StoreRecord, teams: ChattingTeam[] | undefined): ArchiveView[] {
  // A view without a `group[]` filter is visible to everyone. With teams 3 and 7 in the filter,
  // knowing team 7 is enough. Ids in a query string are text, hence the `String`. Until the teams
  // are known, views with a team filter stay hidden.
  const isVisible = ({ filters }: ArchiveView) => {
    const teamIds = new URLSearchParams(filters).getAll("group[]");
    return teamIds.length === 0 || teams?.some(({ id }) => teamIds.includes(String(id)));
  };
  return [...listArchiveViews(store, true).filter(isVisible), ...listArchiveViews(store, false)];
}

export async function fetchArchiveViews(): Promise<ArchiveView[]> {
  // The results are spread as arguments, so their order here must match the parameters.
  return listVisibleViews(...(await Promise.all([storeQuery.ensure(), fetchVisibleGroups()])));
}

export function useArchiveViews({ enabled = true } = {}): { views: ArchiveView[]; isLoading: boolean } {
  // Colleagues add and change shared views.
  const { data: store, isLoading } = storeQuery.useQuery(FRESHNESS.minute);
  const teams = useListGroups({ enabled });
  const views = useMemo(() => (store ? listVisibleViews(store, teams) : []), [store, teams]);
  // Until the teams arrive the list may lack shared views, so it still counts as loading.
  return { views, isLoading: isLoading || teams === undefined };
}

const DEFAULT_VIEWS = [
  { label: "Missed chats", filters: `${defaultArchiveQuery}&replied=0` },
  { label: "Rated bad", filters: `${defaultArchiveQuery}&rate=rated_bad` },
];

/** Stores the default views for an agent who has never had private ones. A failure is retried when the store changes. */
export function useDefaultArchiveViewsSeed(): void {
  const { data: store } = storeQuery.useQuery();
  useEffect(() => {
    // The entry is tested, not the number of views in it.
    if (!store || readArchiveViewsEntry(store, false)) return;
    seedArchiveViews(DEFAULT_VIEWS).catch((error) => logError("Failed to save default archive view:", error));
  }, [store]);
}
