import type { ArchiveDateValue } from "./archive-date-range";

export const FilterOperator = { Or: "or", And: "and", Exclude: "exclude", Is: "is" } as const;
export type FilterOperator = (typeof FilterOperator)[keyof typeof FilterOperator];

/** The item of the tag filter that stands for chats without tags. */
export const NO_TAG = "Not tagged";

export const AiResolutionStatus = { SHOW_ALL: "all", RESOLVED: "resolved", UNRESOLVED: "unresolved" } as const;
export const SaleStatus = { WITH_SALE: "with_sale", WITHOUT_SALE: "without_sale" } as const;

/** The labels of the single-choice filters' options, by the values that links and saved views store. */
export const CHOICE_LABELS = {
  rating: {
    rated: "Any rating",
    rated_good: "Rated good",
    rated_good_commented: "Rated good, with a comment",
    rated_bad: "Rated bad",
    rated_bad_commented: "Rated bad, with a comment",
    not_rated: "Not rated",
  },
  replyStatus: { "1": "Replied", "0": "Not replied" },
  aiResolutionStatus: {
    all: "All AI Agent chats",
    resolved: "Solved by AI Agent",
    unresolved: "Not solved by AI Agent",
  },
  saleStatus: { with_sale: "Led to a sale", without_sale: "No sale" },
  orderTiming: { during_chat: "Order during chat", after_chat: "Order after chat" },
} as const;

export type ChoiceFilterKey = keyof typeof CHOICE_LABELS;
export type ListFilterKey = "agent" | "aiAgent" | "tag" | "group" | "channel" | "country";

type ChoiceValues = { [Key in ChoiceFilterKey]: keyof (typeof CHOICE_LABELS)[Key] };

export interface ArchiveFilterValues extends ChoiceValues, Record<ListFilterKey, string[]> {
  date: ArchiveDateValue;
  customerEmail: string;
  customerId: string;
  childCustomerId: string;
  dateTimeRange: { from: string; to: string };
  campaign: number;
}

export type ArchiveFilterKey = keyof ArchiveFilterValues;

export interface ArchiveFilterEntry<Value = ArchiveFilterValues[ArchiveFilterKey]> {
  /** The filter has a chip. A chip that was just added has no value yet. */
  isSelected: boolean;
  value: Value | null;
  /** For tags and countries; `Or` when absent. */
  filterOperator?: FilterOperator;
  /** The filter menu doesn't offer it. */
  hidden?: boolean;
  /** The user hasn't touched the entry since it was read. */
  loadedFromUrl?: boolean;
}

export type ArchiveFilters = { [Key in ArchiveFilterKey]: ArchiveFilterEntry<ArchiveFilterValues[Key]> };

export const UNSET = { isSelected: false, value: null } as const;
const SET_BY_LINKS = { ...UNSET, hidden: true };

/** In the order of the filter menu and the chips. */
export const DEFAULT_ARCHIVE_FILTERS: ArchiveFilters = {
  date: UNSET,
  dateTimeRange: SET_BY_LINKS,
  agent: UNSET,
  aiAgent: UNSET,
  group: UNSET,
  tag: UNSET,
  rating: UNSET,
  replyStatus: UNSET,
  channel: UNSET,
  country: UNSET,
  aiResolutionStatus: UNSET,
  saleStatus: UNSET,
  orderTiming: UNSET,
  customerEmail: SET_BY_LINKS,
  customerId: SET_BY_LINKS,
  childCustomerId: SET_BY_LINKS,
  campaign: SET_BY_LINKS,
};

export const ARCHIVE_FILTER_KEYS = Object.keys(DEFAULT_ARCHIVE_FILTERS) as ArchiveFilterKey[];

export const isChoiceFilter = (key: ArchiveFilterKey): key is ChoiceFilterKey => Object.hasOwn(CHOICE_LABELS, key);

/** The text as a value of a single-choice filter; null if it isn't one. */
export function toChoice<Key extends ChoiceFilterKey>(key: Key, text: string | null): ChoiceValues[Key] | null {
  return text !== null && Object.hasOwn(CHOICE_LABELS[key], text) ? (text as ChoiceValues[Key]) : null;
}

/** The filters that narrow the list: selected, and with a value. */
export const getAppliedKeys = (filters: ArchiveFilters): ArchiveFilterKey[] =>
  ARCHIVE_FILTER_KEYS.filter((key) => filters[key].isSelected && filters[key].value !== null);
