/*
 * Shows the report's time zone on a button and opens a searchable list of zones, grouped by region
 * and labelled with their offsets on a given day. The choice is handed to the parent, and only the
 * open state is kept here. A header can provide an element through the context, and on wide
 * screens the picker is rendered into it through a portal.
 */
import { groupBy, uniqBy } from "es-toolkit";
import { createContext, useContext, useMemo, useState } from "react";
import { createPortal } from "react-dom";
import { Button } from "@/design-system/button/Button";
import { Icon } from "@/design-system/icon/Icon";
import { PickerListPanel } from "@/design-system/picker/PickerListPanel";
import type { PickerOption } from "@/design-system/picker/picker.types";
import { Popover } from "@/design-system/popover/Popover";
import { useMediaQuery } from "@/foundation/react/use-media-query";
import { ChevronDown } from "@/icons/lib/ChevronDown";
import { ChevronUp } from "@/icons/lib/ChevronUp";
import { getTimezoneLabel } from "../../report-dates";
import styles from "./ReportFilters.module.css";

/** The element beside a report's title. Only the header's own content gets it. */
export const ReportHeaderTimezoneSlot = createContext<HTMLElement | null>(null);

interface ReportTimezoneProps {
  /**
   * A zone name, possibly one that the browser doesn't list.
   */
  value: string;
  onChange: (timezone: string) => void;
  /** Offsets are those in force on this day. */
  offsetAnchor: Temporal.PlainDate;
}

const LIST_HEIGHT = 320;

function listTimezones(current: string, day: string): PickerOption[] {
  // The browser lists neither UTC nor a zone's other names.
  const zones = [...new Set(["UTC", ...Intl.supportedValuesOf("timeZone"), current])];
  // The region is the part before the first slash, so America/Argentina/Salta belongs to America.
  // UTC has no slash and comes first in `zones`, which puts "Universal" at the top.
  const byRegion = groupBy(zones, (zone) => (zone.includes("/") ? zone.slice(0, zone.indexOf("/")) : "Universal"));
  const anchor = Temporal.PlainDate.from(day);
  // `uniqBy` keeps the first of equal labels, and an unlisted current zone stands last in its
  // region, hence the `reverse`. If the browser lists Asia/Calcutta and Asia/Kolkata is chosen,
  // both read "Kolkata (UTC+05:30)" and Asia/Kolkata stays. Otherwise the selected key would match
  // no option.
  return Object.entries(byRegion).flatMap(([region, ids]) => [
    { key: `region-${region}`, name: region, groupHeader: true },
    // Under its other name, the current zone takes the place of the listed one.
    ...uniqBy(ids.map((key) => ({ key, name: getTimezoneLabel(key, anchor) })).reverse(), ({ name }) => name).sort(
      (a, b) => a.name.localeCompare(b.name),
    ),
  ]);
}

/** A component of its own, so that some 400 labels are only computed once it opens. */
function TimezoneList({ value, offsetAnchor, onChange }: ReportTimezoneProps) {
  // A string compares by value, so the memo holds when a render brings a new date object for the
  // same day.
  const day = offsetAnchor.toString();
  const options = useMemo(() => listTimezones(value, day), [value, day]);
  return (
    <PickerListPanel
      className={styles.timezone__list}
      listAriaLabel="Time zones"
      searchPlaceholder="Search timezones"
      noResultsText="No results found"
      maxListHeight={LIST_HEIGHT}
      options={options}
      selectedKeys={[value]}
      onSelect={(selected) => {
        // Choosing the current zone again, or ending up with no selection, doesn't reach
        // `onChange`, so the report isn't changed for nothing.
        const key = selected?.at(-1)?.key;
        if (key && key !== value) onChange(key);
      }}
    />
  );
}

/** The time zone picker. It moves beside the report's title where there is room. */
export function ReportTimezone({ value, onChange, offsetAnchor }: ReportTimezoneProps) {
  const [isOpen, setIsOpen] = useState(false);
  // Null without a provider, and the picker then stays in the filters bar.
  const slot = useContext(ReportHeaderTimezoneSlot);
  const isWide = useMediaQuery("(width > 900px)");
  const label = getTimezoneLabel(value, offsetAnchor);
  const picker = (
    <div className={styles.timezone}>
      <span aria-hidden="true" className={styles.timezone__divider} />
      <Popover
        portal
        placement="bottom-start"
        ariaLabel="Time zone"
        isVisible={isOpen}
        onOpen={() => setIsOpen(true)}
        onClose={() => setIsOpen(false)}
        triggerRenderer={
          <Button
            kind="plain"
            size="sm"
            className={styles.timezone__button}
            icon={
              <Icon
                source={isOpen ? ChevronUp : ChevronDown}
                size="small"
                data-testid={isOpen ? "timezone-filter-chevron-up" : "timezone-filter-chevron-down"}
              />
            }
            iconPosition="right"
            aria-label={`Time zone, ${label}`}
            aria-haspopup="listbox"
            aria-expanded={isOpen}
            data-testid="timezone-filter"
          >
            {label}
          </Button>
        }
      >
        <TimezoneList
          {...{ value, offsetAnchor }}
          onChange={(timezone) => {
            setIsOpen(false);
            onChange(timezone);
          }}
        />
      </Popover>
    </div>
  );
  // Moving between the two places mounts the picker's elements anew, but `isOpen` is held above
  // them and survives.
  return slot && isWide ? createPortal(picker, slot) : picker;
}
