import { useLocation, useParams } from "react-router";
import { AppPaths } from "@/foundation/paths/location-paths";
import { useRealTimeCustomer } from "@/services/agent-chat/customers/customers";
import { AnalyticsPlacement } from "@/services/analytics/chats/chat-analytics.constants";
import { CustomerRowMenu, RowMenuButton } from "../../row/CustomerRowMenu";
import { createRowAction } from "../../row/use-customer-row-actions";
import { useTrafficRowCommands } from "./use-traffic-row-commands";

const placement = AnalyticsPlacement.TRAFFIC_LIST_ROW_ACTIONS;

function OpenedMenu({ customerId }: { customerId: string }) {
  const customer = useRealTimeCustomer(customerId);
  const { segmentId } = useParams();
  const { search } = useLocation();
  const extraItems = useTrafficRowCommands(customerId, placement).map(({ label, icon, ...command }) => ({
    ...command,
    ...createRowAction(command.key, icon, label, command.onClick),
  }));
  const detailUrl = `${AppPaths.customers.traffic}/${segmentId}/${encodeURIComponent(customerId)}${search}`;
  return customer && <CustomerRowMenu {...{ customer, placement, detailUrl, extraItems }} />;
}

export function TrafficRowMenu({ customerId }: { customerId: string }) {
  return (
    <RowMenuButton key={customerId}>
      <OpenedMenu customerId={customerId} />
    </RowMenuButton>
  );
}
