/*
 * Translates the filters of a report into the query string of the chat archive. Small functions
 * each turn one part of the filters into name and value pairs, `getParameters` joins them in a
 * fixed order, and `buildChatArchiveLink` adds the sidebar and the path.
 */
import { encodeSidebarToBase64, type InboxSidebar } from "./inbox-sidebar";
import { AppPaths } from "./location-paths";

/** The filters of a report, with what only the archive understands. */
export interface ChatArchiveFilters {
  dateTimeFrom?: string;
  dateTimeTo?: string;
  from?: string;
  to?: string;
  agents?: { values?: readonly string[] };
  groups?: { values?: readonly (string | number)[] };
  campaign?: string | number | null;
  tags?: {
    exists?: boolean;
    values?: readonly string[];
    require_every_value?: boolean;
    exclude_values?: readonly string[];
  };
  customer_countries?: { values?: readonly string[]; exclude_values?: readonly string[] };
  properties?: { routing?: { unreplied?: { values?: readonly unknown[] } } };
  rate?: string;
  saleStatus?: string;
  query?: string;
}

/**
 * Pairs instead of an object, because names such as `tag[]` may occur several times.
 */
type Parameter = [name: string, value: string];

function getPeriod({ dateTimeFrom, dateTimeTo, from, to }: ChatArchiveFilters): Parameter[] {
  // Exact times win over dates, but only if both ends are given. A period with one end is left
  // out.
  if (dateTimeFrom && dateTimeTo) {
    return [
      ["datetime_from", dateTimeFrom],
      ["datetime_to", dateTimeTo],
    ];
  }
  if (!from || !to) return [];
  // Cuts a time off the date: `2025-05-01T08:30` becomes `2025-05-01`.
  const dateLength = "2025-05-01".length;
  return [
    ["date_from", from.slice(0, dateLength)],
    ["date_to", to.slice(0, dateLength)],
  ];
}

function getTags({ tags = {} }: ChatArchiveFilters): Parameter[] {
  const { exists, values = [], require_every_value, exclude_values } = tags;
  // The operator follows as a parameter naming the field it applies to: tags `a` and `b` that must
  // both be present give `tag[]=a`, `tag[]=b`, `op:and[]=tag`.
  const list = (names: readonly string[], operator?: string): Parameter[] => [
    ...names.map((name): Parameter => ["tag[]", name]),
    ...(operator ? [[operator, "tag"] satisfies Parameter] : []),
  ];
  // The order decides: `exists: false` overrides any listed tags, and excluded tags count only
  // when no values are listed.
  if (exists === false) return list(["Not tagged"]);
  if (values.length > 0) return list(values, require_every_value ? "op:and[]" : undefined);
  return exclude_values ? list(exclude_values, "op:exclude[]") : [];
}

function getCountries({ customer_countries: { values, exclude_values = [] } = {} }: ChatArchiveFilters): Parameter[] {
  // Exclusions are used only if `values` is absent; an empty `values` list still suppresses them.
  const countries = (values ?? exclude_values).map((code): Parameter => ["country[]", code]);
  return !values && countries.length > 0 ? [...countries, ["op:exclude[]", "country"]] : countries;
}

function getParameters(filters: ChatArchiveFilters): Parameter[] {
  const { agents, groups, campaign, properties, rate, saleStatus, query } = filters;
  const isUnreplied = properties?.routing?.unreplied?.values?.[0];
  // The report asks for unreplied, the archive for replied, so `true` becomes `0` and `false`
  // becomes `1`. The text `0` is not empty and therefore passes the filter below.
  const single: [name: string, value: string | undefined][] = [
    ["replied", typeof isUnreplied === "boolean" ? String(Number(!isUnreplied)) : undefined],
    ["rate", rate],
    ["sale_status", saleStatus],
    ["query", query],
  ];
  // The campaign is compared with null and undefined because an id of 0 is falsy and would
  // otherwise be dropped.
  return [
    ...getPeriod(filters),
    ...(agents?.values ?? []).map((agent): Parameter => ["agent[]", agent]),
    ...(groups?.values ?? []).map((group): Parameter => ["group[]", String(group)]),
    ...(campaign === null || campaign === undefined ? [] : [["campaign_id", String(campaign)] satisfies Parameter]),
    ...getTags(filters),
    ...getCountries(filters),
    ...single.filter((parameter): parameter is Parameter => Boolean(parameter[1])),
  ];
}

interface ArchiveLink {
  threadId?: string;
  filters?: ChatArchiveFilters;
  sidebar?: InboxSidebar;
}

/** A link to the chat archive, filtered to the chats behind a report's figure. */
export function buildChatArchiveLink({ threadId = "", filters = {}, sidebar }: ArchiveLink): string {
  const params = new URLSearchParams(getParameters(filters));
  if (sidebar) params.set("sidebar", encodeSidebarToBase64(sidebar));
  // Without a thread the path ends in a slash.
  const path = `${AppPaths.chats.archive}/${encodeURIComponent(threadId)}`;
  return params.size > 0 ? `${path}?${params}` : path;
}
