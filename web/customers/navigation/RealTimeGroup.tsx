/*
 * Shows the real-time segments in the side navigation with their numbers of visitors. The links
 * only read those numbers from the section's store, where `RealTimeSegmentCountsSync` writes them.
 */
import { SideNavigationGroup } from "@/design-system/side-navigation/SideNavigationGroup";
import { Permission } from "@/services/permissions/permissions";
import { usePermission } from "@/services/permissions/use-permission";
import { useCustomersSectionStore } from "../customers-section-store";
import type { RealTimeSegment } from "../segments/customer-segment";
import { REAL_TIME_SEGMENTS } from "../segments/predefined-segments";
import { useThrottledVisitorsOnlineCount } from "../traffic/live/use-throttled-visitors-online-count";
import { NewTag, SegmentCount, SegmentLink } from "./SegmentLink";

function RealTimeLink({ segment }: { segment: RealTimeSegment }) {
  // The selector picks a single number, so a change in another segment's count doesn't render this
  // link again. It is undefined until the first count is written.
  const count = useCustomersSectionStore((store) => store.realTimeSegmentCounts[segment.id]);
  return <SegmentLink segment={segment} count={count} tag={segment.metadata?.showNewTag && <NewTag />} />;
}

/**
 * As a component of its own it calls the hook only while mounted, and a new total renders just
 * this number again.
 */
const OnlineCount = () => <SegmentCount count={useThrottledVisitorsOnlineCount()} />;

/** Without access to chats nobody is counted, and the one link that is left leads to the request for access. */
export function RealTimeGroup() {
  // Without access only the first entry of `REAL_TIME_SEGMENTS` is shown, so the order of that
  // list matters.
  const hasChats = usePermission(Permission.MessagingModuleAccess);
  return (
    <SideNavigationGroup
      id="customers-real-time"
      label="Real-time"
      isCollapsible
      defaultOpen
      rightNode={hasChats && <OnlineCount />}
      hideRightNodeWhenOpen
    >
      {hasChats
        ? REAL_TIME_SEGMENTS.map((segment) => <RealTimeLink key={segment.id} segment={segment} />)
        : REAL_TIME_SEGMENTS.slice(0, 1).map((segment) => <SegmentLink key={segment.id} segment={segment} />)}
    </SideNavigationGroup>
  );
}
