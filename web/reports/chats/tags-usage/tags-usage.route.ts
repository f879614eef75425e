/*
 * Registers the tags usage report as a route and exports the parts that createReportRoute returns
 * under the names the router looks for. The filters are listed one by one here, and
 * dateCompareEnabled isn't set, which fits a body that reads a single result.
 */
import { GroupFilter } from "@/design-system/group-filter/GroupFilter";
import { KeywordFilter } from "@/design-system/keyword-filter/KeywordFilter";
import { TeammateFilter } from "@/design-system/teammate-filter/TeammateFilter";
import { tagsUsageReportQuery } from "@/services/reports/tag-usage.get";
import { CountryFilter } from "../../filters/definitions/CountryFilter";
import { AssignmentFilter } from "../../filters/definitions/choice-filters";
import { NamedTagFilter } from "../../filters/definitions/TagFilter";
import { useTagsUsageFilters } from "../../filters/report-filters-hooks";
import { createReportRoute } from "../../frame/create-report-route";
import { ReportName } from "../../report-names";
import { TagsUsageReport } from "./TagsUsageReport";
import { buildTagsUsageQuery } from "./tag-figures";

const route = createReportRoute({
  name: ReportName.TagsUsage,
  title: "Tags usage",
  description: "See which tags your chats get.",
  useFilters: useTagsUsageFilters,
  availableFilters: [TeammateFilter, GroupFilter, NamedTagFilter, AssignmentFilter, CountryFilter, KeywordFilter],
  distributionSwitch: "untracked",
  tracksFilters: false,
  // The built query leaves out the tag filter, so the prefetched data serves any selection of
  // tags. Like the body, it passes an array with this one query.
  prefetch: ({ filters, timezone }) => tagsUsageReportQuery.prefetch([buildTagsUsageQuery(filters, timezone)]),
  Body: TagsUsageReport,
});

export const handle = route.handle;
export const loader = route.loader;
export const ErrorBoundary = route.ErrorBoundary;
export default route.Component;
