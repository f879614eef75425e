import { useNavigate } from "react-router";
import { Button } from "@/design-system/button/Button";
import { EmptyState } from "@/design-system/empty-state/EmptyState";
import { Icon } from "@/design-system/icon/Icon";
import { AppPaths } from "@/foundation/paths/location-paths";
import { Messages } from "@/icons/lib/Messages";
import { trackIndirectTrafficVisit } from "@/services/analytics/track-indirect-traffic-visit";

/** In place of a chat's messages when there are none. Leads to the visitors, with whom a chat can be started. */
export function EmptyFeed() {
  const navigate = useNavigate();
  function visitTraffic(): void {
    trackIndirectTrafficVisit(AppPaths.customers.traffic, "chat_feed_empty_state");
    void navigate(AppPaths.customers.traffic);
  }
  return (
    <EmptyState
      centered
      icon={<Icon source={Messages} />}
      title="No messages yet"
      actions={
        <Button kind="primary" onClick={visitTraffic}>
          Visit real-time
        </Button>
      }
    />
  );
}
