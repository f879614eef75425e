/*
 * Builds the cards of a details panel as descriptors with an id, content and default state, which
 * the panel's list then lays out. For the customer's own fields, the status of the categories, the
 * flag and the viewer's permission decide whether a card has content. While the context card has
 * no field yet, the course of the chat is followed as well, so that the card can open by itself.
 * The account cards depend just on the definitions and the customer.
 */
import type { ReactNode } from "react";
import { buildAccountPropertySections } from "@/services/customer-data/fields/account-properties";
import { useCategorizedFields } from "@/services/customer-data/fields/use-customer-field-category";
import { customerPropertyDefinitionsQuery } from "@/services/customer-data/list-customer-property-definitions";
import { Permission } from "@/services/permissions/permissions";
import { usePermissionState } from "@/services/permissions/use-permission";
import type { DetailsPanelCard } from "../../panel/details-card-context";
import { AccountPropertySectionCard } from "../account/AccountPropertySectionCard";
import { CustomerContextCard } from "./CustomerContextCard";
import { FieldBoundary } from "./FieldBoundary";
import { CUSTOMER_CONTEXT_CARD_ID, type FieldCardSource, QUALIFICATION_CARD_ID } from "./field-card.types";
import { QualificationCard } from "./QualificationCard";
import { useCustomerContextTriggers } from "./use-customer-context-triggers";

/**
 * Gives a card its own boundary, so that an error in it leaves its neighbours standing. The
 * customer goes along because the boundary starts afresh for another one.
 */
const guard = (sectionId: string, customer: FieldCardSource["customer"], card: ReactNode) => (
  <FieldBoundary {...{ sectionId, customer }}>{card}</FieldBoundary>
);

/** The qualification card and the customer context card, for a `DetailsCardList`. */
export function useCustomerPropertiesPanelItems({
  threadId,
  ...source
}: FieldCardSource & { chatId?: string; threadId?: string }): DetailsPanelCard[] {
  const { customer, location, chatId } = source;
  const { status, isFlagOn, qualification, context } = useCategorizedFields();
  const { hasPermission: canManage } = usePermissionState(Permission.ManageCustomerFields);
  const isReady = status === "ready";
  // True while the context card is empty and this viewer could fill it. The first field turns it
  // off, and with it both the following of the chat and the automatic opening.
  const invitesFirstField = isReady && isFlagOn && canManage && context.length === 0;
  // Hooks must run on every render, so `enabled` switches this one off instead of a condition
  // around it.
  const triggers = useCustomerContextTriggers({
    location,
    chatId,
    threadId,
    customerId: customer?.id,
    enabled: invitesFirstField,
  });
  // In these places the context card starts closed even when it has fields, the qualification card
  // only when it has none. With 3 fields in each, the first is closed and the second open;
  // elsewhere both start open.
  const isBesideConversation = location === "chats" || location === "archive" || location === "tickets";
  // An empty card only invites to add a field.
  const shows = (fields: unknown[]) => isReady && (canManage || fields.length > 0);

  // For a viewer who can't add fields, an empty category makes the content false, though the entry
  // itself stays in the list.
  const qualificationCard: DetailsPanelCard = {
    id: QUALIFICATION_CARD_ID,
    content:
      shows(qualification) &&
      guard(
        QUALIFICATION_CARD_ID,
        customer,
        <QualificationCard {...source} canManage={canManage} definitions={qualification} />,
      ),
    defaultIsClosed: isBesideConversation && qualification.length === 0,
  };
  // Returned before the categories are ready too, with `isPending` set while they resolve and no
  // content until then.
  const contextCard: DetailsPanelCard = {
    id: CUSTOMER_CONTEXT_CARD_ID,
    isPending: status === "resolving",
    content:
      isFlagOn &&
      shows(context) &&
      guard(
        CUSTOMER_CONTEXT_CARD_ID,
        customer,
        <CustomerContextCard {...source} canManage={canManage} definitions={context} />,
      ),
    defaultIsClosed: isBesideConversation,
    autoExpansion: invitesFirstField ? triggers : undefined,
  };
  // The list stores a card's default state when it first sees the card, so this one waits until that is known.
  return isReady ? [qualificationCard, contextCard] : [contextCard];
}

/** The read-only account cards; none in a workspace without account fields. */
export function useAccountPropertyCards(customer: FieldCardSource["customer"]): DetailsPanelCard[] {
  const { data: definitions } = customerPropertyDefinitionsQuery.useQuery();
  // Definitions that are still loading give no cards, just like a missing customer. Below, a
  // section's id serves both as the card's id and as the boundary's.
  if (!definitions || !customer) return [];
  return buildAccountPropertySections(definitions, customer).map((section) => ({
    id: section.id,
    content: guard(section.id, customer, <AccountPropertySectionCard section={section} />),
  }));
}
