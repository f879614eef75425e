/*
 * Shows the quick filter for customers with a suggested e-mail address as a control of two halves:
 * one applies or removes the filter, the other opens a popover with an explanation and the setting
 * for automatic saving. The count, the applied state and both actions come in as props from
 * `useSuggestedQuickFilter`, and only the popover's visibility is kept here. The setting is read
 * and saved through its own hooks, apart from the filter.
 */
import { useState } from "react";
import { Button } from "@/design-system/button/Button";
import { classNames } from "@/design-system/class-names";
import { Icon } from "@/design-system/icon/Icon";
import { Popover } from "@/design-system/popover/Popover";
import { Switch } from "@/design-system/switch/Switch";
import { Tag } from "@/design-system/tag/Tag";
import { Text } from "@/design-system/text/Text";
import { countOf, formatNumber } from "@/foundation/format/numbers";
import { ChevronDown } from "@/icons/lib/ChevronDown";
import { Permission } from "@/services/permissions/permissions";
import { usePermissionState } from "@/services/permissions/use-permission";
import { NATIVE_FILTERS } from "../filters/filter-catalog";
import { useAutoEnrichmentSetting, useToggleAutoEnrichment } from "./auto-enrichment";
import styles from "./SuggestedQuickFilter.module.css";
import type { useSuggestedQuickFilter } from "./use-suggested-quick-filter";

/**
 * Taken from the catalog, so the control and the menu's entry share one name and icon.
 */
const { label, icon } = NATIVE_FILTERS.suggested_email;
/**
 * Serves as the visible text and as the switch's accessible name, which keeps the two equal.
 */
const SETTING = "Save new details automatically";

/**
 * While `count` is undefined, the sentence about waiting customers is left out; a count of 0 is
 * still written out.
 */
function SuggestedDetails({ count }: { count: number | undefined }) {
  // Governs just the switch: without the permission, the text still tells whether details are
  // saved automatically.
  const { hasPermission } = usePermissionState(Permission.ManageAutoEnrichment);
  // `isEnabled` is false during loading and after a failed read as well, so the switch needs the
  // other two flags to show that its "off" isn't a known value.
  const { isEnabled, isLoading, isError } = useAutoEnrichmentSetting();
  const { toggleAutoEnrichment, isPending } = useToggleAutoEnrichment();
  return (
    <div className={styles.details}>
      <Text as="div" bold>
        {label}
      </Text>
      <Text as="div" size="sm" className={styles.secondary}>
        {count !== undefined &&
          `${countOf(count, "customer has", "customers have")} an email waiting for your review. `}
        {isEnabled ? "New details are saved automatically." : "Accept a detail to add it to the profile."}
      </Text>
      {hasPermission && (
        <div className={styles.setting}>
          <div>
            <Text as="div">{SETTING}</Text>
            <Text as="div" size="sm" className={styles.secondary}>
              Details collected from now on are added to profiles without your review.
            </Text>
          </div>
          <Switch
            size="compact"
            ariaLabel={SETTING}
            on={isEnabled}
            state={isLoading || isPending ? "loading" : "regular"}
            disabled={isError}
            onChange={toggleAutoEnrichment}
          />
        </div>
      )}
    </div>
  );
}

/** One click lists the customers whose e-mail address was found but isn't confirmed yet. */
export function SuggestedQuickFilter(filter: ReturnType<typeof useSuggestedQuickFilter>) {
  const { count, isApplied, applySuggestedFilter, removeSuggestedFilter } = filter;
  const [isOpen, setIsOpen] = useState(false);
  // Shared by the button and the tag's remove action, with `isApplied` choosing the direction. The
  // popover is closed either way. The `true` marks the filter in analytics as coming from this
  // control, where the menu passes `false`.
  function toggle() {
    setIsOpen(false);
    if (isApplied) removeSuggestedFilter();
    else applySuggestedFilter(true);
  }
  // The applied form is a removable tag without a number. The filters bar shows the other form
  // only for a count above zero, so the fallback to 0 just covers the optional type.
  return (
    <div className={classNames(styles.filter, isApplied && styles["filter--applied"])}>
      {isApplied ? (
        <Tag
          className={styles.tag}
          leftNode={<Icon source={icon} size="small" />}
          removeLabel={`Remove ${label} filter`}
          onRemove={toggle}
        >
          {label}
        </Tag>
      ) : (
        <Button kind="plain" size="sm" icon={icon} onClick={toggle}>
          <span>
            <b>{formatNumber(count ?? 0)}</b> Suggested
          </span>
        </Button>
      )}
      <span className={styles.divider} />
      <Popover
        portal
        placement="bottom-start"
        ariaLabel={label}
        isVisible={isOpen}
        onOpen={() => setIsOpen(true)}
        onClose={() => setIsOpen(false)}
        triggerRenderer={
          <Button
            kind="plain"
            size="sm"
            icon={ChevronDown}
            aria-label="Suggested details settings"
            aria-haspopup="dialog"
            aria-expanded={isOpen}
          />
        }
      >
        <SuggestedDetails count={count} />
      </Popover>
    </div>
  );
}
