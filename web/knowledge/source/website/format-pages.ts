/*
 * Writes a page count with its noun, such as "1 page".
 */
import { formatNumber, plural } from "@/foundation/format/numbers";

export const formatPages = (count: number): string => `${formatNumber(count)} ${plural(count, "page", "pages")}`;
