import { useQuery, useSuspenseQuery } from "@tanstack/react-query";
import { useCachedEntities } from "@/foundation/query/hooks";
import { applicationsKeys } from "./applications.keys";
import { applicationQuery, installedApplicationsQuery } from "./applications.list-installed";
import type { MarketplaceApp } from "./applications.types";
import { compareAppsByName, isAppVisibleInSettings } from "./installed-apps";

/** Every installed application, hidden ones too, in the service's order. None while the list is missing. */
export function useInstalledAppRecords({ enabled = true } = {}): MarketplaceApp[] {
  const { data: ids } = useQuery({ ...installedApplicationsQuery, enabled });
  return useCachedEntities<MarketplaceApp>(ids, applicationsKeys.get);
}

interface InstalledAppsOptions {
  withSideNavFilter?: boolean;
  predicates?: ((app: MarketplaceApp) => boolean)[];
}

/** The installed applications that users may see, by name. Suspends until the list is there. */
export function useInstalledApps({ withSideNavFilter = false, predicates = [] }: InstalledAppsOptions = {}) {
  const { data: ids } = useSuspenseQuery(installedApplicationsQuery);
  return useCachedEntities<MarketplaceApp>(ids, applicationsKeys.get)
    .filter((app) => isAppVisibleInSettings(app, withSideNavFilter) && predicates.every((passes) => passes(app)))
    .sort(compareAppsByName);
}

/** An application without a slug has its id in URLs. */
export function useGetInstalledAppBySlug(slug = "", options?: Pick<InstalledAppsOptions, "withSideNavFilter">) {
  return useInstalledApps(options).find((app) => app.slug === slug) ?? applicationQuery.read(slug) ?? null;
}

/** Never suspends or throws. With `optimistic` it is true while the list is being fetched. */
export function useIsAppInstalled({ id, optimistic = false }: { id: string; optimistic?: boolean }): boolean {
  const { data: ids = [], isFetching, isError } = useQuery(installedApplicationsQuery);
  return (optimistic && isFetching) || (!isError && ids.includes(id));
}

export function useInstalledAppData(id: string): MarketplaceApp | null {
  const isInstalled = useIsAppInstalled({ id });
  const { data: app } = applicationQuery.useQuery(id, { enabled: isInstalled });
  return (isInstalled && app) || null;
}
