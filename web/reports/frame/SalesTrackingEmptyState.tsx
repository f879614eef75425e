/*
 * Draws a centered placeholder with a picture, fixed texts and a button for connecting a store.
 * The report's name is needed only for analytics: a click passes it to `trackEmptyStateAction`
 * with the action `connect_your_store`. Whether a store is connected isn't checked here, so the
 * parent must decide when to render it.
 */
import { EmptyState } from "@/design-system/empty-state/EmptyState";
import { Illustration } from "@/design-system/illustration/Illustration";
import { Bars, Chip, IconTile, Panel, Words } from "@/design-system/illustration/shapes";
import { ShoppingCart } from "@/icons/lib/ShoppingCart";
import { ConnectStoreButton } from "@/routing/settings/ConnectStoreButton";
import { trackEmptyStateAction } from "../cards/empty/ReportEmptyState";
import type { ReportName } from "../report-names";

/**
 * Created once, when the module loads, because nothing in it depends on props; its amounts are
 * fixed samples. The panels overlap on purpose: the first spans x 48 to 264, and the second starts
 * at 212.
 */
const ILLUSTRATION = (
  <Illustration tone="green">
    <Panel x={48} y={36} width={216} height={160}>
      <Words x={16} y={16} size={8} muted>
        Sales after chats
      </Words>
      <Words x={16} y={29} size={18}>
        $8,420
      </Words>
      <Chip x={86} y={30} width={36}>
        +18%
      </Chip>
      <Bars x={16} y={64} width={184} height={80} values={[0.3, 0.4, 0.35, 0.6, 0.7, 0.85, 1]} />
    </Panel>
    <Panel x={212} y={20} width={108} height={44}>
      <IconTile x={10} y={10} size={24} icon={ShoppingCart} tone="blue" />
      <Words x={42} y={11}>
        $129
      </Words>
      <Words x={42} y={24} size={8} muted>
        new order
      </Words>
    </Panel>
  </Illustration>
);

/** Replaces a sales report while no store is connected. */
export function SalesTrackingEmptyState({ reportName }: { reportName: ReportName }) {
  return (
    <EmptyState
      centered
      illustration={ILLUSTRATION}
      title="Track your sales via Ruxo"
      description="Analyze how chats impact your orders. Spot top-performing sales with ease."
      actions={<ConnectStoreButton onClick={() => trackEmptyStateAction(reportName, "connect_your_store")} />}
    />
  );
}
