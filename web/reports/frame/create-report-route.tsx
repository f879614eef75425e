import type { ComponentType, ReactNode } from "react";
import { AppPaths } from "@/foundation/paths/location-paths";
import { RestrictAccess } from "@/routing/access/RestrictAccess";
import { Redirect } from "@/routing/Redirect";
import type { RouteHandle } from "@/routing/titles/page-titles";
import { Product } from "@/services/accounts/products/products";
import { lacksPermission, Permission } from "@/services/permissions/permissions";
import { usePermissionResolver } from "@/services/permissions/use-permission";
import { FernholtTeammateDirectory, QuintaroTeammateDirectory } from "../directories/ReportDirectories";
import type { ReportFiltersHook } from "../filters/create-report-filters-hook";
import { getRange } from "../filters/date-ranges";
import type { ReportFiltersState } from "../filters/report-filters.types";
import { readPrimaryCurrency, readReportTimezone } from "../filters/report-preferences";
import { getReportPath, type RoutedReportName } from "../report-names";
import { SaveReportViewButton } from "../saved-views/SaveReportViewButton";
import { ReportErrorBoundary, type ReportErrorKind } from "./ReportErrorBoundary";
import { ReportFilterBar, type ReportFilterBarOptions } from "./ReportFilterBar";
import { ReportFrame } from "./ReportFrame";

interface ReportRouteOptions extends ReportFilterBarOptions {
  name: RoutedReportName;
  title: string;
  /** For the window's meta description. */
  description: string;
  useFilters: ReportFiltersHook;
  /** Whose teammates, teams and tags the report names. */
  product?: "chats" | "tickets";
  /** Replaces the directory of the product. */
  directory?: ComponentType<{ children: ReactNode }>;
  errorKind?: ReportErrorKind;
  /** Without it the user lands on the section's first report. */
  permission?: Permission;
  hasSavedViews?: boolean;
  /** Explains the report, beside its title. */
  tooltip?: ReactNode;
  /** Further controls of the header. */
  actions?: ReactNode;
  /** For a bar that needs state of its own; render `ReportFilterBar` in it. */
  filterBar?: ReactNode;
  /** Starts the body's queries, with the same arguments as the body. Nothing waits for them. */
  prefetch?: (state: { filters: ReportFiltersState; timezone: string; currency: string }) => unknown;
  Body: ComponentType;
}

export const getReportHandle = (title: string, description: string): RouteHandle => ({
  pageTitle: { title: `${title} | Reports`, description },
});

function ReportScreen(options: ReportRouteOptions) {
  const {
    name,
    title,
    useFilters,
    product,
    directory,
    permission,
    hasSavedViews = true,
    tooltip,
    actions,
    filterBar,
    Body,
  } = options;
  const [filters] = useFilters();
  const { resolver: has } = usePermissionResolver();
  if (permission && !has(permission)) return <Redirect to={AppPaths.reports.base} />;

  const Directory = directory ?? (product === "tickets" ? FernholtTeammateDirectory : QuintaroTeammateDirectory);
  const path = getReportPath(name);
  return (
    <RestrictAccess product={product === "tickets" ? Product.Fernholt : Product.Quintaro} header={title}>
      <Directory>
        <ReportFrame
          {...{ title, tooltip }}
          reportName={name}
          shareRange={getRange(filters)}
          savedViewActionProps={hasSavedViews ? { name: title, path } : undefined}
          rightNode={
            <>
              {hasSavedViews && <SaveReportViewButton reportPath={path} reportName={title} />}
              {actions}
            </>
          }
          filterBar={filterBar ?? <ReportFilterBar {...options} />}
        >
          <Body />
        </ReportFrame>
      </Directory>
    </RestrictAccess>
  );
}

/** Creates the exports of a report's route module. See docs/reports.md. */
export function createReportRoute(options: ReportRouteOptions) {
  const { name, title, description, product, permission, errorKind, useFilters, prefetch } = options;
  const kind = errorKind ?? (product === "tickets" ? "ticket" : "standard");
  return {
    handle: getReportHandle(title, description),
    // biome-ignore lint/correctness/noComponentHookFactories: called once for each report, while its module loads.
    Component: () => <ReportScreen {...options} />,
    // biome-ignore lint/correctness/noComponentHookFactories: called once for each report, while its module loads.
    ErrorBoundary: () => <ReportErrorBoundary {...{ name, title, kind }} />,
    loader({ request }: { request: Request }): null {
      const access = product === "tickets" ? Permission.TicketingModuleAccess : Permission.MessagingModuleAccess;
      if (lacksPermission(access) || (permission && lacksPermission(permission))) return null;
      const params = new URL(request.url).searchParams;
      prefetch?.({
        filters: useFilters.read(params),
        timezone: readReportTimezone(params),
        currency: readPrimaryCurrency(params),
      });
      return null;
    },
  };
}
