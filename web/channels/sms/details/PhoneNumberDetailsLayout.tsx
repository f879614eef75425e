/*
 * Places the list of numbers next to a details panel for the selected one. Whether the panel is
 * expanded is read from the settings store, while the selected tab is local state; both enter the
 * details column provider, and the drawer reads them back through useDetailsColumn. Without a
 * number there is no drawer, only the list.
 */
import { type ReactNode, useState } from "react";
import { DetailsPanel } from "@/design-system/details-column/DetailsPanel";
import { useDetailsColumn } from "@/design-system/details-column/details-column-context";
import { Icon } from "@/design-system/icon/Icon";
import { ListDetailsLayout, NARROW_LIST_DETAILS } from "@/design-system/list/ListDetailsLayout";
import { useMediaQuery } from "@/foundation/react/use-media-query";
import { Info } from "@/icons/lib/Info";
import { DetailsColumnProvider } from "@/routing/details-column/DetailsColumnProvider";
import type { SmsPhoneNumber } from "@/services/sms/sms.types";
import { useSettingsStore } from "@/stores/settings/use-settings-store";
import { PhoneNumberDetailsContent } from "./PhoneNumberDetailsContent";

const TITLE = "Phone number overview";

/**
 * The store keeps the opposite flag, so expanding passes false. Going through getState needs no
 * subscription, and at module level the function stays the same one across renders.
 */
const setIsExpanded = (isExpanded: boolean) => useSettingsStore.getState().setIsDetailsPanelCollapsed(!isExpanded);

interface PhoneNumberDetailsLayoutProps {
  phoneNumber: SmsPhoneNumber | undefined;
  /** The list. */
  children: ReactNode;
}

export function PhoneNumberDetailsLayout({ phoneNumber, children }: PhoneNumberDetailsLayoutProps) {
  const isExpanded = useSettingsStore((store) => !store.smsPhoneNumbers.isDetailsPanelCollapsed);
  // This has to be the key of an item in the drawer, where "overview" is the only one.
  const [selectedTab, setSelectedTab] = useState("overview");
  return (
    <DetailsColumnProvider
      panelId="sms-phone-number-details"
      {...{ isExpanded, setIsExpanded, selectedTab, setSelectedTab }}
    >
      <ListDetailsLayout
        list={children}
        detailsLabel={TITLE}
        details={phoneNumber && <PhoneNumberDetailsDrawer phoneNumber={phoneNumber} />}
      />
    </DetailsColumnProvider>
  );
}

function PhoneNumberDetailsDrawer({ phoneNumber }: { phoneNumber: SmsPhoneNumber }) {
  // The provider is rendered by the layout, which therefore can't read its context itself; this
  // has to stay a separate component beneath it. Both hooks run before the early return, as hooks
  // must on every render.
  const { isExpanded, selectedTab, setSelectedTab, resizeConfig } = useDetailsColumn();
  const isNarrow = useMediaQuery(NARROW_LIST_DETAILS);
  // One number is always selected, so in a narrow window only the panel's state decides between list and details.
  if (isNarrow && !isExpanded) return null;
  // Closing does the same as collapsing: it only changes the panel's state and leaves the choice
  // of number alone.
  return (
    <DetailsPanel
      {...{ isExpanded, resizeConfig }}
      items={[
        {
          key: "overview",
          label: TITLE,
          iconElement: <Icon source={Info} />,
          renderItem: () => <PhoneNumberDetailsContent phoneNumber={phoneNumber} />,
        },
      ]}
      selectedItem={selectedTab}
      onItemSelect={setSelectedTab}
      onExpand={() => setIsExpanded(true)}
      onCollapse={() => setIsExpanded(false)}
      onClose={() => setIsExpanded(false)}
      disableInitialItemsAnimation
      isFullPage={isNarrow}
      backLabel="Back to the numbers"
    />
  );
}
