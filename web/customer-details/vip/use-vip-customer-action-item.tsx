/*
 * Builds the menu option that adds a customer to the VIPs or removes them. The hook reads the
 * status once per render, and that value decides the icon, the text and what toggleVip writes on a
 * click. For a limited time after the release, the option to add also carries a badge.
 */
import type { ActionMenuOption } from "@/design-system/action-menu/action-menu.types";
import { Icon } from "@/design-system/icon/Icon";
import { ListItem } from "@/design-system/list-item/ListItem";
import { Tag } from "@/design-system/tag/Tag";
import { Tooltip } from "@/design-system/tooltip/Tooltip";
import { Crown } from "@/icons/lib/Crown";
import { CrownOff } from "@/icons/lib/CrownOff";
import { useIsCustomerVip } from "@/services/customer-data/merged-customers.get";
import { FeatureReleaseDates } from "@/services/onboarding/feature-release-dates";
import { toggleVip } from "./toggle-vip";
import { vipStrings } from "./vip-strings";

const NEW_FOR_DAYS = 7;

/**
 * Both ends count: with a release on the 1st, the badge shows from the 1st (0 days) to the 8th (7
 * days). Before the release `days` is negative. By default `since` counts a difference of dates in
 * days alone, without carrying over into months, so `days` is the whole distance.
 */
export function isVipFeatureNew(today = Temporal.Now.plainDateISO()): boolean {
  const { days } = today.since(FeatureReleaseDates.VipCustomers);
  return days >= 0 && days <= NEW_FOR_DAYS;
}

export function VipNewBadge() {
  const tag = <Tag kind="info" size="sm" value="New" />;
  return (
    <Tooltip kind="invert" placement="top" portal triggerRenderer={tag}>
      {vipStrings.newBadgeTooltip}
    </Tooltip>
  );
}

/** The menu item that toggles the VIP status. It fetches the customer, so use it only in a menu that is open. */
export function useVipCustomerActionItem(
  customerId: string | undefined,
  placement: string,
  knownLevel?: string | null,
): ActionMenuOption | null {
  const isVip = useIsCustomerVip(customerId, knownLevel, { fetch: true });
  // This has to come after the hook, which must run on each render even without a customer.
  if (!customerId) return null;
  return {
    key: "toggle-customer-vip",
    onClick: () => void toggleVip(customerId, isVip, placement),
    element: <VipMenuItem isVip={isVip} />,
  };
}

/** A component, so that the date is only computed while the menu is open. */
function VipMenuItem({ isVip }: { isVip: boolean }) {
  return (
    <ListItem
      leftNode={<Icon source={isVip ? CrownOff : Crown} />}
      rightNode={!isVip && isVipFeatureNew() ? <VipNewBadge /> : undefined}
    >
      {isVip ? vipStrings.menuUnmarkAsVip : vipStrings.menuMarkAsVip}
    </ListItem>
  );
}
