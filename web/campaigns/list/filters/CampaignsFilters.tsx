/*
 * Renders the toolbar that edits the list's filters: search text, team, status where the caller
 * asks for it, and layout. It stores no filters itself. Each control passes only the fields it
 * changes to `change`, which merges them into a complete set of options and hands that to the
 * `setFilterOptions` prop. Search alone goes through a transition, so typing stays quick while a
 * long list renders again.
 */
import { startTransition, useOptimistic } from "react";
import { Picker } from "@/design-system/picker/Picker";
import { SearchInput } from "@/design-system/search-input/SearchInput";
import { SegmentedControl } from "@/design-system/segmented-control/SegmentedControl";
import { GridDots } from "@/icons/lib/GridDots";
import { List } from "@/icons/lib/List";
import { groupsQuery } from "@/services/configuration/groups/groups.list";
import { campaignGroupOptions } from "../../access/campaign-group-options";
import { CampaignListLayout, CampaignListView } from "../../model/campaign.types";
import { getCampaignTypeLabel, normalizeCampaignListView } from "../../model/campaign-status";
import styles from "./CampaignsFilters.module.css";
import { CampaignsGroupPicker } from "./CampaignsGroupPicker";
import type { CampaignsFilterOptions, FilterState } from "./filter-options";

/**
 * Built from the enum's values, so a view added there turns up in the picker without a change
 * here.
 */
const STATUS_OPTIONS = Object.values(CampaignListView).map((key) => ({
  key,
  name: key === CampaignListView.All ? "All statuses" : getCampaignTypeLabel(key),
}));

const LAYOUTS = [
  { id: CampaignListLayout.Grid, icon: GridDots, ariaLabel: "Grid view", tooltipContent: "Grid view" },
  { id: CampaignListLayout.List, icon: List, ariaLabel: "List view", tooltipContent: "List view" },
];

export function CampaignsFilters(props: FilterState & { showStatusFilter?: boolean }) {
  // Without the status picker, the status in `filterOptions` stays as it is and is still passed
  // along with each change.
  const { filterOptions, setFilterOptions, showStatusFilter = false } = props;
  const { group, status, view } = filterOptions;
  // The letters show at once, and the campaigns follow when there is time.
  const [search, showSearch] = useOptimistic(filterOptions.search);
  // The fallback covers the time before the groups have loaded, when `data` is undefined.
  const teamIds = groupsQuery.useQuery().data ?? [];
  // The order of the spreads matters. The optimistic `search` replaces the one in `filterOptions`,
  // which can lag behind while a transition runs, so picking a team right after typing doesn't
  // lose the last letters. `fields` comes last so that the changed value wins.
  const change = (fields: Partial<CampaignsFilterOptions>) => setFilterOptions({ ...filterOptions, search, ...fields });
  const handleSearch = (search: string) =>
    startTransition(() => {
      // React keeps an optimistic value only while its transition runs, so both calls belong in
      // the same one. Afterwards the input falls back to `filterOptions.search`, which `change`
      // has updated by then.
      showSearch(search);
      change({ search });
    });

  return (
    <div role="toolbar" aria-label="Campaign filters" className={styles.toolbar}>
      {/* biome-ignore lint/a11y/useSemanticElements: a fieldset would need its own layout resets. */}
      <div role="group" aria-label="Filter controls" className={styles.controls}>
        <div className={styles.search}>
          <SearchInput
            size="sm"
            ariaLabel="Search campaigns"
            placeholder="Search campaigns"
            showClearIcon
            value={search}
            onChange={handleSearch}
          />
        </div>
        <div className={styles.picker}>
          <CampaignsGroupPicker
            options={campaignGroupOptions(teamIds.map(String))}
            selected={group}
            onChange={(group) => change({ group })}
          />
        </div>
        {showStatusFilter && (
          <div className={styles.picker}>
            <Picker
              ariaLabel="Status"
              size="compact"
              searchMode="never"
              hideClearButton
              options={STATUS_OPTIONS}
              selected={STATUS_OPTIONS.filter(({ key }) => key === status)}
              onSelect={(selected) => change({ status: normalizeCampaignListView(selected?.[0]?.key) })}
            />
          </div>
        )}
      </div>
      <div className={styles.layouts}>
        <SegmentedControl
          size="sm"
          buttons={LAYOUTS}
          currentId={view}
          onButtonClick={(id) => change({ view: id as CampaignListLayout })}
        />
      </div>
    </div>
  );
}
