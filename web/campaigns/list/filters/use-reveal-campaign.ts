import type { Greeting } from "@/services/configuration/greetings/greetings.types";
import { toCampaign } from "../../model/greeting-serialization";
import { matchCampaigns } from "./filter-campaigns";
import { NO_FILTERS, useCampaignsFilterOptions } from "./filter-options";

/** Clears the filters when they would hide the campaign that has just been saved. */
export function useRevealCampaign() {
  const { filterOptions, setFilterOptions } = useCampaignsFilterOptions();
  return (greeting: Greeting) => {
    if (matchCampaigns([toCampaign(greeting)], filterOptions).length > 0) return;
    setFilterOptions({ ...NO_FILTERS, view: filterOptions.view });
  };
}
