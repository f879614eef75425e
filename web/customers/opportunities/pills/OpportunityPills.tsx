/*
 * Renders a row of opportunity pills that work in one of two ways. As filters they are toggle
 * buttons whose state comes from `activeCohortIds`; otherwise they act as a single choice whose
 * state comes from `selectedId`. The component holds no selection itself: a click only reports the
 * id, and the parent passes the new state back. Pills that aren't filters in force can also show
 * their recommended campaign in a popover.
 */
import { opportunityPresentation } from "@/campaigns/opportunities/opportunity-presentation";
import type { ShoppingOpportunityId } from "@/campaigns/opportunities/shopping-opportunities";
import type { OpportunityCampaignMap } from "@/campaigns/recommended/opportunity-campaign-map";
import { classNames } from "@/design-system/class-names";
import { Icon } from "@/design-system/icon/Icon";
import { formatNumber } from "@/foundation/format/numbers";
import { Close } from "@/icons/lib/Close";
import { Filter } from "@/icons/lib/Filter";
import type { OpportunityCounts } from "../opportunity-figures-context";
import { useScrollFade } from "../use-scroll-fade";
import { OpportunityPillPopover } from "./OpportunityPillPopover";
import styles from "./pills.module.css";

interface OpportunityPillsProps {
  ids: readonly ShoppingOpportunityId[];
  /** The pills are filters that are in force, and a click removes one. */
  hasEnabled: boolean;
  /** A click toggles a pill's filter. Otherwise it selects that pill alone. */
  suggestedFiltering?: boolean;
  /**
   * Ignored when the pills are filters.
   */
  selectedId?: ShoppingOpportunityId;
  activeCohortIds: readonly ShoppingOpportunityId[];
  opportunityCounts: OpportunityCounts;
  /**
   * Without a map, or for an id that isn't in it, a pill has no popover.
   */
  opportunityToCampaignMap?: OpportunityCampaignMap;
  canManageCampaigns?: boolean;
  onPillClick: (id: ShoppingOpportunityId) => void;
}

export function OpportunityPills(props: OpportunityPillsProps) {
  const { ids, hasEnabled, suggestedFiltering = false, selectedId, opportunityToCampaignMap: map } = props;
  // The ids are joined into a string, so that a new array with the same ids counts as unchanged.
  const scroller = useScrollFade(ids.join(","));
  // Decides both where the selection is read from and which ARIA state the button announces:
  // pressed for a filter, expanded for a choice that opens something.
  const isToggle = hasEnabled || suggestedFiltering;
  return (
    <div ref={scroller} className={styles.pills}>
      {ids.map((id, index) => {
        const { icon, label } = opportunityPresentation[id];
        // A count of 0 is left out of the pill, which then shows its label alone.
        const count = props.opportunityCounts.get(id) ?? 0;
        const isSelected = isToggle ? props.activeCohortIds.includes(id) : id === selectedId;
        // The popover and the ArrowDown hint both depend on this value, so the shortcut is
        // announced only where it works.
        const campaignProps = !hasEnabled && map?.has(id) ? { opportunityId: id, map } : undefined;
        // The animation delays are staggered by position: 100 ms for the first pill, 180 for the
        // second, 260 for the third. Unselected pills get the inactive style only in the
        // single-choice mode, and only once something is selected.
        return (
          <OpportunityPillPopover
            key={id}
            campaignProps={campaignProps}
            canManageCampaigns={props.canManageCampaigns ?? false}
          >
            <button
              type="button"
              aria-pressed={isToggle ? isSelected : undefined}
              aria-expanded={isToggle ? undefined : isSelected}
              aria-keyshortcuts={campaignProps && "ArrowDown"}
              className={classNames(
                styles.pill,
                hasEnabled && styles["pill--medium"],
                isSelected && styles["pill--selected"],
                !isToggle && selectedId && !isSelected && styles["pill--inactive"],
              )}
              style={{ animationDelay: `${100 + index * 80}ms` }}
              onClick={() => props.onPillClick(id)}
            >
              {suggestedFiltering && (
                <Icon source={isSelected ? Close : Filter} size="small" className={styles["pill__hover-icon"]} />
              )}
              <Icon source={icon} size="small" className={styles.pill__icon} />
              {count > 0 && <b>{formatNumber(count)}</b>} {label}
              {hasEnabled && <Icon source={Close} size="small" />}
            </button>
          </OpportunityPillPopover>
        );
      })}
    </div>
  );
}
