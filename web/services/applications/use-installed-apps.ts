import { useQuery, useSuspenseQuery } from "@tanstack/react-query";
import { useCachedEntities } from "@/foundation/query/hooks";
import { applicationsKeys } from "./applications.keys";
import { applicationQuery, installedApplicationsQuery } from "./applications.list-installed";
import type { MarketplaceApp } from "./applications.types";
import { listVisibleApps } from "./installed-apps";

/** Every installed application, hidden ones too, in the service's order. None while the list is missing. */
export function useInstalledAppRecords({ enabled = true } = {}): MarketplaceApp[] {
  const { data: ids } = useQuery({ ...installedApplicationsQuery, enabled });
  return useCachedEntities<MarketplaceApp>(ids, applicationsKeys.get);
}

interface InstalledAppsOptions {
  withSideNavFilter?: boolean;
}

/** The installed applications that users may see, by name. Suspends until the list is there. */
export function useInstalledApps({ withSideNavFilter }: InstalledAppsOptions = {}) {
  const { data: ids } = useSuspenseQuery(installedApplicationsQuery);
  return listVisibleApps(useCachedEntities<MarketplaceApp>(ids, applicationsKeys.get), withSideNavFilter);
}

/** An application without a slug has its id in URLs. */
export function useGetInstalledAppBySlug(slug = "", options?: InstalledAppsOptions) {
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
