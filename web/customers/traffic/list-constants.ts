import { type SortConfig, SortDirection } from "@/design-system/table/table.types";

/** Pixels. */
export const ROW_HEIGHT = 48;
/** Above and below the visible rows together. */
export const VIEWPORT_INCREASE = 800;
export const TABLE_HEIGHT = "100%";

export const DEFAULT_SORT: SortConfig = { key: "time-on-pages", direction: SortDirection.Ascending };
export const MAX_SHOWN_CART_VALUE = 99_999.99;
export const DEFAULT_OPENING_MESSAGE = "Hello. How may I help you?";
