/*
 * Combines a button that refetches the activity with a menu that switches automatic refreshing.
 * Both act on one query, whose last update gives the age shown on the menu's button and in its
 * tooltip. The menu's open state and the pointer's state are tracked separately, because together
 * they decide whether the tooltip is visible.
 */
import { useState } from "react";
import { ActionMenu } from "@/design-system/action-menu/ActionMenu";
import { Button } from "@/design-system/button/Button";
import { Flex } from "@/design-system/flex/Flex";
import { Tooltip } from "@/design-system/tooltip/Tooltip";
import { MS_PER_MINUTE } from "@/foundation/format/milliseconds";
import { formatRelativeTime } from "@/foundation/format/relative-time";
import { useNow } from "@/foundation/react/use-now";
import { ChevronDown } from "@/icons/lib/ChevronDown";
import { Refresh } from "@/icons/lib/Refresh";
import { useTeammateActivityFilters } from "../../filters/report-filters-hooks";
import { useActivityQuery } from "./use-teammate-activity-data";

/** Refreshes the report now or every ten minutes. It shares the body's query. */
export function RefreshControl() {
  const [filters] = useTeammateActivityFilters();
  // Lives in this component alone, so automatic refreshing is off again after each mount.
  const [autoRefresh, setAutoRefresh] = useState(false);
  const [isMenuOpen, setIsMenuOpen] = useState(false);
  const [isPointedAt, setIsPointedAt] = useState(false);
  // Handing the switch to the query is all that turns automatic refreshing on. Refetching by hand
  // leaves the switch as it is.
  const { dataUpdatedAt, isFetching, refetch } = useActivityQuery(filters, autoRefresh);
  // Until data has arrived there is no update time, so the age is empty and the texts below leave
  // it out. An update 59 seconds old is "just now"; from a full minute on the relative time is
  // shown.
  const age = useNow((now) => {
    if (!dataUpdatedAt) return "";
    return now - dataUpdatedAt < MS_PER_MINUTE ? "just now" : formatRelativeTime(dataUpdatedAt);
  });
  const state = autoRefresh ? "every 10 min" : "off";

  // Before the first load with automatic refreshing off, both parts of the button's text drop out
  // and only the arrow remains. The `aria-label` still names the state then.
  const menu = (
    <ActionMenu
      options={[
        { key: "off", element: "Auto refresh: off", onClick: () => setAutoRefresh(false) },
        { key: "on", element: "Auto refresh: 10 min", onClick: () => setAutoRefresh(true) },
      ]}
      selectedOptions={[autoRefresh ? "on" : "off"]}
      placement="bottom-end"
      onOpen={() => setIsMenuOpen(true)}
      onClose={() => setIsMenuOpen(false)}
      triggerRenderer={
        <Button
          kind="plain"
          size="sm"
          icon={ChevronDown}
          iconPosition="right"
          aria-label={age ? `Last refresh ${age}, auto refresh ${state}` : `Auto refresh ${state}`}
        >
          {[age, autoRefresh && "Auto"].filter(Boolean).join(" · ")}
        </Button>
      }
    />
  );
  // The menu is the tooltip's trigger, so an open menu hides the tooltip to keep the two from
  // overlapping. `isPointedAt` isn't reset by opening the menu, so the tooltip can return once the
  // menu closes.
  return (
    <Flex>
      <Button
        kind="plain"
        size="sm"
        icon={Refresh}
        tooltipContent="Refresh"
        loading={isFetching}
        onClick={() => void refetch()}
      />
      <Tooltip
        portal
        kind="invert"
        isVisible={isPointedAt && !isMenuOpen}
        onOpen={() => setIsPointedAt(true)}
        onClose={() => setIsPointedAt(false)}
        triggerOnHover
        triggerRenderer={menu}
      >
        {age && (
          <div>
            Latest refresh: <b>{age}</b>
          </div>
        )}
        Auto refresh: <b>{autoRefresh ? state : "Off"}</b>
      </Tooltip>
    </Flex>
  );
}
