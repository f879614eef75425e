/*
 * Defines the guides shown under "Get started", each with a small illustration drawn from shared
 * shapes. A guide stores its illustration as a component, not as a finished element, so the card
 * that renders it can pass in the label. The illustrations share one canvas size, and their shapes
 * are placed by fixed coordinates.
 */
import type { ReactElement } from "react";
import { Illustration } from "@/design-system/illustration/Illustration";
import { Bars, Chip, Connector, IconTile, Lines, Panel, Person, Words } from "@/design-system/illustration/shapes";
import { Chart } from "@/icons/lib/Chart";
import { Contact } from "@/icons/lib/Contact";
import { ShoppingCart } from "@/icons/lib/ShoppingCart";
import type { DeveloperCard } from "./api-cards";

/**
 * Shapes have to fit into this area: the right panel of SyncIllustration, for example, ends at 170
 * + 108 = 278 of 300.
 */
const CANVAS = { width: 300, height: 150 };

/**
 * The connector runs from x 130 to 174, while the left panel ends at 134 and the right one begins
 * at 170, so it reaches 4 units into each. Its y of 76 is the middle of both panels (36 + 80 / 2).
 * Moving a panel means changing the path as well.
 */
function SyncIllustration({ label }: { label: string }) {
  return (
    <Illustration {...CANVAS} tone="blue" label={label}>
      <Connector d="M130 76h44" />
      <Panel x={22} y={36} width={112} height={80}>
        <Person x={12} y={12} />
        <Lines x={42} y={17} widths={[48, 34]} heading />
        <Lines x={12} y={48} widths={[88, 66]} />
      </Panel>
      <Panel x={170} y={36} width={108} height={80} tone="green">
        <IconTile x={12} y={12} size={22} icon={Contact} />
        <Lines x={42} y={17} widths={[44, 30]} heading />
        <Chip x={12} y={50} width={52}>
          Synced
        </Chip>
      </Panel>
    </Illustration>
  );
}

/**
 * The connector starts at 76, 62 inside the upper panel, goes down 30, rounds a corner of 12 and
 * runs right to 118, 104. That is 2 units past the left edge of the lower panel at 116, so the two
 * stay joined only while the path and the panels move together.
 */
function OrdersIllustration({ label }: { label: string }) {
  return (
    <Illustration {...CANVAS} tone="purple" label={label}>
      <Connector d="M76 62v30q0 12 12 12h30" />
      <Panel x={24} y={24} width={118} height={42} tone="green">
        <IconTile x={10} y={10} size={22} icon={ShoppingCart} />
        <Lines x={40} y={15} widths={[58, 40]} heading />
      </Panel>
      <Panel x={116} y={76} width={160} height={52}>
        <Person x={12} y={14} />
        <Lines x={44} y={19} widths={[54, 40]} heading />
        <Chip x={108} y={18} width={42} tone="blue">
          Open
        </Chip>
      </Panel>
    </Illustration>
  );
}

/**
 * One wide panel with a heading, a few lines and a bar chart; nothing is connected, so the panel
 * can be moved without changing a path.
 */
function SheetIllustration({ label }: { label: string }) {
  return (
    <Illustration {...CANVAS} tone="yellow" label={label}>
      <Panel x={30} y={26} width={240} height={104}>
        <IconTile x={14} y={14} size={22} icon={Chart} />
        <Words x={44} y={20}>
          Support trends
        </Words>
        <Lines x={14} y={54} widths={[70, 58, 64, 46]} />
        <Bars x={106} y={46} width={120} height={46} values={[0.35, 0.5, 0.45, 0.7, 0.6, 1]} />
      </Panel>
    </Illustration>
  );
}

interface Guide extends DeveloperCard {
  /**
   * Narrowed from optional to required, because a guide card renders it without checking.
   */
  description: string;
  /**
   * Receives the guide's own label, which it passes to the illustration.
   */
  Picture: (props: { label: string }) => ReactElement;
}

/**
 * Shown in this order, which also gives the tracked position; the id is the React key and the
 * tracked name.
 */
export const GUIDES: readonly Guide[] = [
  {
    id: "hubspot_sync_guide",
    label: "Keep customer data in sync with HubSpot",
    description: "Sync your customer fields to HubSpot and use them in segments, workflows, and reports.",
    path: "docs/guides/sync-hubspot-crm",
    Picture: SyncIllustration,
  },
  {
    id: "shopify_tickets_guide",
    label: "Turn Shopify order events into tickets",
    description: "Create tickets from order events in your stores with customer context and order details.",
    path: "docs/guides/shopify-orders-to-tickets",
    Picture: OrdersIllustration,
  },
  {
    id: "reports_api_guide",
    label: "Track Ruxo performance in Google Sheets",
    description: "Combine multiple reports into a single dashboard and track support trends over time.",
    path: "docs/guides/reports-api-template",
    Picture: SheetIllustration,
  },
];
