/*
 * Keeps the list's filters in React state and shares them through a context. The provider starts
 * from `NO_FILTERS` with the preset status, and components below it read and replace the options
 * through `useCampaignsFilterOptions`. The setter takes a complete set of options, not a patch, so
 * callers spread the current ones first.
 */
import { createContext, type ReactNode, use, useMemo, useState } from "react";
import type { PickerOption } from "@/design-system/picker/picker.types";
import { CampaignListLayout, CampaignListView } from "../../model/campaign.types";

export interface CampaignsFilterOptions {
  /** The team picker's selection: one team, or `ALL_GROUPS`. */
  group: PickerOption[] | null;
  search: string;
  status: CampaignListView;
  view: CampaignListLayout;
}

export interface FilterState {
  filterOptions: CampaignsFilterOptions;
  setFilterOptions: (value: CampaignsFilterOptions) => void;
}

export const ALL_GROUPS: PickerOption = { key: "all", name: "All groups" };

export const NO_FILTERS: CampaignsFilterOptions = {
  group: [ALL_GROUPS],
  search: "",
  status: CampaignListView.All,
  view: CampaignListLayout.Grid,
};

/**
 * A null or empty selection counts as all teams, so callers need only one comparison. Only the
 * first option of the selection matters.
 */
export const getGroupKey = ({ group }: Pick<CampaignsFilterOptions, "group">): string =>
  group?.[0]?.key ?? ALL_GROUPS.key;

const FilterContext = createContext<FilterState | null>(null);

interface ProviderProps {
  /** Replaces the status whenever it changes. */
  statusPreset?: CampaignListView;
  onStatusChange?: (status: CampaignListView) => void;
  children: ReactNode;
}

export function CampaignsFilterOptionsProvider({ statusPreset = "all", onStatusChange, children }: ProviderProps) {
  const [filterOptions, setValue] = useState({ ...NO_FILTERS, status: statusPreset });
  const [lastPreset, setLastPreset] = useState(statusPreset);
  // Setting state during render makes React render again before the children do, so they don't
  // show the old status. `lastPreset` limits this to real changes; without it, a status picked by
  // the user would be overwritten on the next render.
  if (statusPreset !== lastPreset) {
    setLastPreset(statusPreset);
    setValue({ ...filterOptions, status: statusPreset });
  }
  const state = useMemo(
    (): FilterState => ({
      filterOptions,
      setFilterOptions(value) {
        setValue(value);
        // Only changes made through this setter are reported; a new preset goes straight to
        // `setValue`. The memo depends on `filterOptions`, so the comparison is with the current
        // status.
        if (value.status !== filterOptions.status) onStatusChange?.(value.status);
      },
    }),
    [filterOptions, onStatusChange],
  );
  return <FilterContext value={state}>{children}</FilterContext>;
}

export function useCampaignsFilterOptions(): FilterState {
  const state = use(FilterContext);
  if (!state) throw new Error("useCampaignsFilterOptions must be used within a CampaignsFilterOptionsProvider");
  return state;
}
