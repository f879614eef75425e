// Written by scripts/write-theme.mjs from the tables in design-system/tokens. Change those and run it again.
export const SpacingToken = {
  Spacing0: "--spacing-0",
  Spacing05: "--spacing-05",
  Spacing1: "--spacing-1",
  Spacing2: "--spacing-2",
  Spacing3: "--spacing-3",
  Spacing4: "--spacing-4",
  Spacing5: "--spacing-5",
  Spacing6: "--spacing-6",
  Spacing7: "--spacing-7",
  Spacing8: "--spacing-8",
  Spacing9: "--spacing-9",
  Spacing10: "--spacing-10",
  Spacing11: "--spacing-11",
  Spacing12: "--spacing-12",
  Spacing14: "--spacing-14",
  Spacing16: "--spacing-16",
  Spacing18: "--spacing-18",
  Spacing20: "--spacing-20",
  Spacing24: "--spacing-24",
  VerticalFormSpacerMd: "--vertical-form-spacer-md",
} as const;
/**
 * The union of the values above, under the same name as the object, so one import serves as both.
 * It depends on `as const`; without that it would be plain `string`.
 */
export type SpacingToken = (typeof SpacingToken)[keyof typeof SpacingToken];

/**
 * The keys leave out the prefix that all these properties share: `Base` is `--layout-base`.
 */
export const LayoutToken = {
  ArticleSm: "--layout-article-sm",
  FormSm: "--layout-form-sm",
  FormMd: "--layout-form-md",
  FormLg: "--layout-form-lg",
  Base: "--layout-base",
  Dashboard: "--layout-dashboard",
  Marketplace: "--layout-marketplace",
  Wide: "--layout-wide",
  TableColTitleMin: "--layout-table-col-title-min",
} as const;
export type LayoutToken = (typeof LayoutToken)[keyof typeof LayoutToken];

/**
 * The values are names of properties, not times. In a style they need `var(...)` around them, and
 * a script that wants milliseconds has to read the computed value.
 */
export const DurationToken = {
  Fast05: "--transition-duration-fast-05",
  Fast1: "--transition-duration-fast-1",
  Fast2: "--transition-duration-fast-2",
  Moderate1: "--transition-duration-moderate-1",
  Moderate2: "--transition-duration-moderate-2",
  Slow1: "--transition-duration-slow-1",
  Slow2: "--transition-duration-slow-2",
} as const;
export type DurationToken = (typeof DurationToken)[keyof typeof DurationToken];

/**
 * In `measures`, the other three refer to `Global`, so a change to that one reaches them all.
 */
export const EasingToken = {
  Global: "--transition-function-global",
  Hover: "--transition-function-hover",
  Expand: "--transition-function-expand",
  Progress: "--transition-function-progress",
} as const;
export type EasingToken = (typeof EasingToken)[keyof typeof EasingToken];

/**
 * Like the durations, these all become "0s" in `stillMotion`.
 */
export const DelayToken = {
  Instant: "--delay-instant",
  Fast1: "--delay-fast-1",
  Fast2: "--delay-fast-2",
  Moderate: "--delay-moderate",
  Slow: "--delay-slow",
} as const;
export type DelayToken = (typeof DelayToken)[keyof typeof DelayToken];
