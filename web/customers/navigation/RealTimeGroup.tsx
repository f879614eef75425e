import { SideNavigationGroup } from "@/design-system/side-navigation/SideNavigationGroup";
import { useCustomersSectionStore } from "../customers-section-store";
import type { RealTimeSegment } from "../segments/customer-segment";
import { REAL_TIME_SEGMENTS } from "../segments/predefined-segments";
import { useThrottledVisitorsOnlineCount } from "../traffic/live/use-throttled-visitors-online-count";
import { NewTag, SegmentCount, SegmentLink } from "./SegmentLink";

function RealTimeLink({ segment }: { segment: RealTimeSegment }) {
  const count = useCustomersSectionStore((store) => store.realTimeSegmentCounts[segment.id]);
  return <SegmentLink segment={segment} count={count} tag={segment.metadata?.showNewTag && <NewTag />} />;
}

const OnlineCount = () => <SegmentCount count={useThrottledVisitorsOnlineCount()} />;

export function RealTimeGroup() {
  return (
    <SideNavigationGroup
      id="customers-real-time"
      label="Real-time"
      isCollapsible
      defaultOpen
      rightNode={<OnlineCount />}
      hideRightNodeWhenOpen
    >
      {REAL_TIME_SEGMENTS.map((segment) => (
        <RealTimeLink key={segment.id} segment={segment} />
      ))}
    </SideNavigationGroup>
  );
}
