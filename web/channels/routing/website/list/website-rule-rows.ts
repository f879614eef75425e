/*
 * Turns stored website rules into table rows and condenses their conditions for the trigger
 * column. Rules are put in order by their links first, and a row's priority is its place in that
 * order.
 */
import { getRegionNameOrCode } from "@/foundation/regions/regions";
import type { AutoAccessConditions, AutoAccessRule } from "@/services/configuration/auto-access/auto-access.types";
import { orderRulesByNextId } from "@/services/configuration/auto-access/rule-order";
import { ChatRoutingStrings } from "../../chat-routing-strings";
import { groupByOperator } from "../conditions";

const strings = ChatRoutingStrings.trigger;

export interface WebsiteRuleRow {
  id: string;
  /** Counted from 1. */
  priority: number;
  name: string;
  trigger: AutoAccessConditions;
  action: number[];
}

export const toWebsiteRuleRows = (rules: AutoAccessRule[]): WebsiteRuleRow[] =>
  orderRulesByNextId(rules).map(({ id, description, conditions, access }, index) => ({
    id,
    priority: index + 1,
    name: description?.trim() ?? "",
    trigger: conditions,
    action: access.groups,
  }));

interface TriggerSummaryEntry {
  label: string;
  count: number;
  groups: { header: string; values: string[] }[];
}

export function getTriggerSummary({ url, domain, geolocation }: AutoAccessConditions): TriggerSummaryEntry[] {
  // The two defaults cover a missing condition and one without values; both give a count of 0, and
  // the filter at the end drops the entry.
  const summarizeTexts = (label: string, { values = [] }: Partial<NonNullable<typeof url>> = {}) => ({
    label,
    count: values.length,
    groups: groupByOperator(values).map(({ operator, texts }) => ({ header: `${label} ${operator}:`, values: texts })),
  });
  // A result equal to the code means that no name was found, and that country is skipped. With one
  // named and one unnamed country the count is 1; with none named, the location entry disappears.
  const countries = (geolocation?.values ?? []).flatMap(({ country_code: code = "" }) => {
    const name = getRegionNameOrCode(code);
    return name === code ? [] : name;
  });
  return [
    summarizeTexts(strings.url, url),
    summarizeTexts(strings.domain, domain),
    {
      label: strings.location,
      count: countries.length,
      groups: [{ header: `${strings.locationTooltipTitle}:`, values: countries }],
    },
  ].filter(({ count }) => count > 0);
}
