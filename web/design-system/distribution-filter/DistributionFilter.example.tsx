/*
 * Holds the chosen value in state, starting with "daily", and passes it back in.
 */
import { type ComponentProps, useState } from "react";
import { DistributionFilter } from "./DistributionFilter";

export function DailyOrHourly() {
  const [value, setValue] = useState<ComponentProps<typeof DistributionFilter>["value"]>("daily");
  return <DistributionFilter value={value} onChange={setValue} />;
}
