/**
 * Describes the groups that the sales conversion charts compare, and reads their figures from a
 * record or summary. Each dataset holds the names of its own fields, so a getter takes a dataset
 * and a record and looks the figure up under that name. These types are derived from the constant
 * below, so a field name added there is accepted here as well.
 */
type Field = NonNullable<SalesConversionDataset["conversion" | "sales" | "chats" | "rise"]>;
type Figures = Partial<Record<Field, number>>;

/**
 * Fixed rather than generated, because the chart colors below refer to it when the module loads.
 */
const GRADIENT_ID = "sales-conversion-ai-gradient";
const AI_GRADIENT = ["var(--sequential-purple-400)", "var(--sequential-purple-600)"] as const;

/** The datasets of the sales conversion charts, each with the names of its fields in a record or summary. */
export const SALES_CONVERSION_DATASETS = [
  {
    id: "ai_agent",
    label: "AI Agent",
    color: "var(--categorical-1color-color3)",
    swatch: `linear-gradient(to right, ${AI_GRADIENT.join(", ")})`,
    conversion: "ai_sale_conversion",
    sales: "ai_sales",
    chats: "ai_chats",
    rise: "ai_sales_conversion_rise",
  },
  {
    id: "human_agent",
    label: "Human agent",
    color: "var(--categorical-1color-color1)",
    swatch: "var(--categorical-1color-color1)",
    conversion: "human_sale_conversion",
    sales: "human_sales",
    chats: "human_chats",
    rise: "human_sales_conversion_rise",
  },
  {
    id: "no_chat",
    label: "No chat",
    color: "var(--sequential-gray-400)",
    swatch: "var(--sequential-gray-400)",
    conversion: "no_chat_sale_conversion",
    sales: "no_chat_sales",
    chats: "visits",
    rise: undefined,
  },
] as const;

/**
 * A union of the literal entries. It depends on the `as const` above, without which the field
 * names would widen to plain strings.
 */
export type SalesConversionDataset = (typeof SALES_CONVERSION_DATASETS)[number];

/** For a chart that has `SalesConversionGradient` among its `svgDefs`. */
export const SALES_CONVERSION_CHART_COLORS = SALES_CONVERSION_DATASETS.map(({ id, color }) =>
  id === "ai_agent" ? `url(#${GRADIENT_ID})` : color,
);

/**
 * The gradient runs across the drawing's width instead of each shape's own box. A perfectly
 * horizontal line has a box without height, for which a gradient relative to the box would paint
 * nothing.
 */
export function SalesConversionGradient() {
  return (
    <linearGradient id={GRADIENT_ID} gradientUnits="userSpaceOnUse" x1={0} x2="100%">
      <stop offset={0} stopColor={AI_GRADIENT[0]} />
      <stop offset={1} stopColor={AI_GRADIENT[1]} />
    </linearGradient>
  );
}

const getRawSales = (dataset: SalesConversionDataset, figures?: Figures) => figures?.[dataset.sales];
const getRawChats = (dataset: SalesConversionDataset, figures?: Figures) => figures?.[dataset.chats];
/**
 * A missing figure counts as 0 here, while the raw getter keeps it undefined.
 */
export const getSales = (dataset: SalesConversionDataset, figures?: Figures) => getRawSales(dataset, figures) ?? 0;
export const getChats = (dataset: SalesConversionDataset, figures?: Figures) => getRawChats(dataset, figures) ?? 0;
export const getConversion = (dataset: SalesConversionDataset, figures?: Figures) => figures?.[dataset.conversion] ?? 0;
/**
 * Undefined means that the dataset has no such field, as with "no_chat"; 0 also stands for a
 * figure missing from the record.
 */
export const getRise = (dataset: SalesConversionDataset, figures?: Figures) =>
  dataset.rise && (figures?.[dataset.rise] ?? 0);
