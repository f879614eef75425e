/*
 * Lists the choices offered by the usage filters and finds the names to show for raw values.
 * Sources aren't fixed, so their options are passed in by the caller.
 */
import { UsageGroup, UsageStatus } from "@/services/platform-dashboard/platform-dashboard.types";

export interface UsageOption {
  key: string;
  name: string;
}

export const SERVICE_OPTIONS: UsageOption[] = [
  { key: "chats", name: "Chats API" },
  { key: "tickets", name: "Tickets API" },
  { key: "configuration", name: "Configuration API" },
  { key: "reports", name: "Reports API" },
];

export const GROUP_OPTIONS: { key: UsageGroup; name: string }[] = [
  { key: UsageGroup.SERVICE, name: "API" },
  { key: UsageGroup.ACTION, name: "Method" },
  { key: UsageGroup.SOURCE, name: "Source" },
  { key: UsageGroup.RESPONSE_STATUS, name: "Response status" },
];

/**
 * The order counts beyond the menu: `pivotUsage` sorts status rows by their position here.
 */
export const STATUS_OPTIONS: { key: UsageStatus; name: string }[] = [
  { key: UsageStatus.SUCCESSFUL, name: "Successful" },
  { key: UsageStatus.FAILED, name: "Failed" },
  { key: UsageStatus.UNKNOWN, name: "Unknown" },
];

/** What is grouped in the raw data. */
export const RAW_GROUPS = [UsageGroup.SERVICE, UsageGroup.ACTION, UsageGroup.SOURCE, UsageGroup.RESPONSE_STATUS];

/**
 * A key without an option is shown as it is, so a new value from the server still has a label.
 */
export const findName = (options: readonly UsageOption[], key = ""): string =>
  options.find((option) => option.key === key)?.name ?? key;

/** The name of a value of this group. */
export function getValueName(group: UsageGroup, value: string, sources: readonly UsageOption[]): string {
  if (group === UsageGroup.SERVICE) return findName(SERVICE_OPTIONS, value);
  if (group === UsageGroup.RESPONSE_STATUS) return findName(STATUS_OPTIONS, value);
  // Methods have no list of names and appear by their raw value.
  return group === UsageGroup.SOURCE ? findName(sources, value) : value;
}
