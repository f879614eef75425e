/** The color of a chart with one series, and of a series that its palette lacks. */
export const DEFAULT_SERIES_COLOR = "var(--categorical-1color-color1)";

/** For the parts of a whole. Every color reads on both themes. */
export const CHART_PALETTE = [
  DEFAULT_SERIES_COLOR,
  "var(--categorical-1color-color2)",
  "var(--categorical-1color-color3)",
  "var(--sequential-orange-400)",
  "var(--categorical-1color-color4)",
  "var(--sequential-yellow-400)",
  "var(--sequential-gray-500)",
  "var(--sequential-red-500)",
  "var(--sequential-blue-300)",
  "var(--sequential-green-300)",
  "var(--sequential-purple-300)",
  "var(--sequential-orange-600)",
  "var(--sequential-magenta-300)",
] as const;

/** One color per result: the current range, then its comparisons. */
export const COMPARISON_PALETTE = [
  DEFAULT_SERIES_COLOR,
  "var(--sequential-orange-400)",
  "var(--categorical-1color-color3)",
  "var(--categorical-1color-color2)",
] as const;

export const getSeriesColor = (index: number, palette: readonly string[] = CHART_PALETTE): string =>
  palette[index % palette.length] ?? DEFAULT_SERIES_COLOR;

/** The color of a metric in a comparison: fainter with every further result. */
export function getComparisonShade(color: string, resultIndex: number): string {
  if (resultIndex === 0) return color;
  return `color-mix(in srgb, ${color} ${Math.round(90 / (resultIndex + 1))}%, var(--uifoundation-surface-default))`;
}

const ROLE_COLORS: Record<string, string> = {
  "bg--automated": "var(--categorical-1color-color3)",
  "bg--assisted": "var(--categorical-1color-color2)",
  "bg--manual": DEFAULT_SERIES_COLOR,
  "bg--rated-good": "var(--categorical-1color-color2)",
  "bg--rated-neutral": "var(--sequential-yellow-400)",
  "bg--rated-bad": "var(--sequential-red-500)",
  "bg--chats": DEFAULT_SERIES_COLOR,
  "bg--tickets": "var(--categorical-1color-color2)",
  "bg--open": DEFAULT_SERIES_COLOR,
  "bg--pending": "var(--sequential-yellow-400)",
  "bg--on-hold": "var(--categorical-1color-color3)",
  "bg--empty": "var(--surface-tertiary-default)",
};

/** The color of the role that a title names ("Rated good" is `bg--rated-good`), so that swatches match the donut. */
export const getRoleColor = (title: string): string =>
  ROLE_COLORS[`bg--${title.toLowerCase().replace(/\s+/g, "-")}`] ?? DEFAULT_SERIES_COLOR;
