/*
 * Renders one category of opportunities as a titled, scrollable row of tiles. A tile opens its
 * opportunity through `onTileClick`, while the switch on top of it starts or stops the campaign
 * through `useOpportunityDeploy`. The section passes the campaign map and the click handler to its
 * tiles unchanged, and each tile looks up its own entry and live count.
 */
import { type OpportunityCategory, opportunityPresentation } from "@/campaigns/opportunities/opportunity-presentation";
import type { ShoppingOpportunityId } from "@/campaigns/opportunities/shopping-opportunities";
import type { OpportunityCampaignMap } from "@/campaigns/recommended/opportunity-campaign-map";
import { Icon } from "@/design-system/icon/Icon";
import { Switch } from "@/design-system/switch/Switch";
import { Text } from "@/design-system/text/Text";
import { Tooltip } from "@/design-system/tooltip/Tooltip";
import { formatNumber } from "@/foundation/format/numbers";
import type { IconComponent } from "@/icons/icon-component";
import { useLiveCount } from "../opportunity-figures-context";
import { OpportunityPanelStrings } from "../opportunity-panel-strings";
import { useScrollFade } from "../use-scroll-fade";
import styles from "./tiles.module.css";
import { useOpportunityDeploy } from "./use-opportunity-deploy";

interface SharedProps {
  opportunityToCampaignMap: OpportunityCampaignMap;
  onTileClick: (id: ShoppingOpportunityId) => void;
}

/**
 * The tile itself needs no campaign entry: without one it still shows the count and opens on
 * click, but has no switch.
 */
function OpportunityTile({
  opportunityId: id,
  opportunityToCampaignMap: map,
  onTileClick,
}: SharedProps & { opportunityId: ShoppingOpportunityId }) {
  // `canToggle` is tested before `isPending` below, so a switch the user may not use reads as
  // locked, not as loading, and gets the explaining tooltip.
  const { deploy, isPending, canToggle } = useOpportunityDeploy(id, map);
  const { icon, label } = opportunityPresentation[id];
  const count = useLiveCount(id);
  // Undefined for an opportunity the map doesn't hold. `deploy` then finds no template either and
  // returns early.
  const entry = map.get(id);
  const toggle = (
    <Switch
      size="compact"
      ariaLabel={`${label} campaign`}
      on={entry?.enabled ?? false}
      state={canToggle ? (isPending ? "loading" : "regular") : "locked"}
      onChange={deploy}
    />
  );
  // The switch lies over the button, not in it: a control can't contain another.
  return (
    <div className={styles.tile}>
      <button
        type="button"
        aria-label={label}
        aria-description={`${count} now`}
        className={styles.tile__button}
        onClick={() => onTileClick(id)}
      >
        <Icon source={icon} className={styles.secondary} />
        <span className={styles.tile__text}>
          <b>{label}</b>
          <span className={styles.secondary}>{formatNumber(count)}</span>
        </span>
      </button>
      {entry && (
        <div className={styles.tile__toggle}>
          {canToggle ? (
            toggle
          ) : (
            <Tooltip kind="invert" portal triggerRenderer={toggle}>
              {OpportunityPanelStrings.lockedToggle}
            </Tooltip>
          )}
        </div>
      )}
    </div>
  );
}

interface OpportunitySectionProps extends SharedProps {
  /**
   * The id also picks the icon's class, `section__icon--` plus the id, so a new category needs a
   * matching class in the stylesheet to get its own look.
   */
  section: { id: OpportunityCategory; icon: IconComponent; label: string };
  groupIds: readonly ShoppingOpportunityId[];
}

export function OpportunitySection({ section, groupIds, ...tile }: OpportunitySectionProps) {
  // A joined string compares by value, so a new array with the same ids in the same order doesn't
  // set the fade up again, while an added, removed or moved tile does.
  const scroller = useScrollFade(groupIds.join(","));
  return (
    <div className={styles.section}>
      <Text as="h3" size="sm" semiBold className={styles.section__title}>
        <Icon source={section.icon} size="small" className={styles[`section__icon--${section.id}`]} />
        {section.label}
      </Text>
      <div ref={scroller} className={styles.tiles}>
        {groupIds.map((id) => (
          <OpportunityTile key={id} opportunityId={id} {...tile} />
        ))}
      </div>
    </div>
  );
}
