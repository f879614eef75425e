import type { Customer } from "@/services/agent-chat/customer.types";
import type { DetailsPanelCard } from "../panel/details-card-context";
import { IntegrationsInfoCard } from "./IntegrationsInfoCard";
import { VisitedPagesCard } from "./VisitedPagesCard";
import { VisitInfoCard } from "./VisitInfoCard";

/** The cards about the customer's visit to the website, in their default order. */
export const getVisitCards = (
  customer: Customer | undefined,
  { withPages = true, withInfo = true } = {},
): DetailsPanelCard[] => [
  { id: "visitedPages", content: customer && withPages && <VisitedPagesCard customer={customer} /> },
  { id: "visitInfo", content: customer && withInfo && <VisitInfoCard customer={customer} /> },
  { id: "integrationsInfo", content: customer && <IntegrationsInfoCard customer={customer} /> },
];
