import { useMediaQuery } from "@/foundation/react/use-media-query";

/** A table's `pinnedColumns`. In a narrow window the column scrolls too, or it would cover all others. */
export const usePinnedColumn = (key = ""): string[] | undefined =>
  useMediaQuery("(width <= 600px)") ? undefined : [key];
